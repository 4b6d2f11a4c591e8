/*
 * Checks the way from stored records to the lists a learner sees: who may see or open a lesson,
 * how own and catalogue lessons are joined with progress and categories, and what the group, the
 * filters and the ranks leave of them. The visibility cases hand records straight to the
 * functions, the others mostly build a state on top of initialState. The last case runs over the
 * exports of the selectors module and requires stable results, so it also covers selectors added
 * later.
 */
import { describe, expect, it } from 'vitest';
import type { IntegrationType } from '../config/records';
import type { ActiveLesson } from '../progress/records';
import { initialState, type RootState } from '../state/rootState';
import type { ById } from '../state/status';
import { getRemainingLessons } from './challenge';
import type { JoinedLesson } from './joinedLesson';
import { achievedLessonSelector, activeLessonSelector } from './learnerRecords';
import { getAllFilteredLessons, getPrivateFilteredLessons } from './lists/filteredLists';
import type { LessonRecord } from './records';
import * as selectors from './selectors';
import { searchLessonByCode } from './traits';
import {
  getCompletionActivationLessonsIds,
  isLessonVisible,
  lessonNeedCodeActivation,
  lessonNeedCompletionActivation,
} from './visibility';

const lesson = (_id: string, more: Partial<LessonRecord> = {}): LessonRecord => ({
  _id,
  title: _id,
  ...more,
});
/**
 * Keeps the order of its arguments, which the cases on sorting rely on to start from an unsorted
 * state. Of two records with one id the later wins.
 */
const byId = <T extends { readonly _id: string }>(...records: T[]): ById<T> =>
  Object.fromEntries(records.map((record) => [record._id, record]));
const after = (...ids: string[]) => ({ completion: { capsules: ids.map((_id) => ({ _id })) } });
const achieved: ActiveLesson = { _lessonId: 'a', achieved: 100 };
/** As some servers send it. */
const achievedAsText: ActiveLesson = { _lessonId: 'b', ...JSON.parse('{"achieved":"100"}') };
/**
 * A record without any achievement: the lesson was begun or its code was entered, but it does not
 * count as achieved.
 */
const record = (_lessonId: string): ActiveLesson => ({ _lessonId });

interface Parts {
  readonly own?: ById<LessonRecord>;
  readonly catalog?: ById<LessonRecord>;
  readonly stored?: ById<ActiveLesson>;
  readonly queued?: ById<ActiveLesson>;
}
/**
 * Stored and queued records go to separate maps, so a case can give the same lesson a different
 * record in each. Category k is in the state by default, which lets a lesson refer to it without
 * further setup.
 */
const stateOf = ({ own = {}, catalog = {}, stored = {}, queued = {} }: Parts): RootState => ({
  ...initialState,
  lessonsPrivate: { ...initialState.lessonsPrivate, lessonsPrivate: own },
  lessonsCatalog: { ...initialState.lessonsCatalog, lessons: catalog },
  lessonsActive: { ...initialState.lessonsActive, lessonsActive: stored, lessonsActiveTemp: queued },
  categories: { ...initialState.categories, categories: { k: { _id: 'k', name: 'Roses' } } },
});

describe('who may see a lesson', () => {
  const records = { a: achieved, b: achievedAsText, c: record('c') };
  // Called without ids it gives a condition that asks for nothing, which is met even when no
  // records are known.
  const waiting = (...ids: string[]) => ({
    visibilityMode: 'completion' as const,
    visibilityCondition: after(...ids),
  });
  // The mode "later" comes from parsed JSON because the type does not admit it. An unknown mode
  // has to hide the lesson, even with achieved records and an LMS at hand.
  it.each<
    [string, Partial<JoinedLesson>, ById<ActiveLesson> | undefined, IntegrationType | undefined, boolean]
  >([
    ['everybody', {}, undefined, undefined, true],
    ['everybody, as is said', { visibilityMode: 'always' }, undefined, undefined, true],
    ['nobody on a phone', { visibilityMode: 'lms' }, records, undefined, false],
    ['who comes from an LMS', { visibilityMode: 'lms' }, records, 'lms', true],
    ['who has the code, and has not', { visibilityMode: 'code' }, records, undefined, false],
    ['who has the code', { visibilityMode: 'code', lessonActive: achieved }, records, undefined, true],
    ['who has achieved others', waiting('a', 'b'), records, undefined, true],
    ['who has achieved others, and has not', waiting('a', 'c'), records, undefined, false],
    ['who has achieved others, and has nothing', waiting('a'), undefined, undefined, false],
    ['who has achieved none', waiting(), undefined, undefined, true],
    ['nobody yet', JSON.parse('{"visibilityMode":"later"}'), records, 'lms', false],
  ])('%s', (_, fields, known, integrationType, expected) => {
    expect(isLessonVisible({ ...lesson('l'), ...fields }, known, integrationType)).toBe(expected);
  });
});

it('keeps a lesson closed until its code or its conditions are there', () => {
  const locked = lesson('l', { activationMode: 'completion', activationCondition: after('a', 'b') });
  // One of two conditions is not enough: b has no record yet. The next check adds it with "100" as
  // text, which must count like the number.
  expect(lessonNeedCompletionActivation(locked, { a: achieved })).toBe(true);
  expect(lessonNeedCompletionActivation(locked, { a: achieved, b: achievedAsText })).toBe(false);
  expect(getCompletionActivationLessonsIds(locked)).toEqual(['a', 'b']);
  const coded = lesson('l', {
    activationMode: 'code',
    activationCondition: after('a'),
    barcodes: [{ value: '12', barCodeType: 'qr' }],
  });
  // The mode decides which lock applies, so the completion condition on a lesson locked by code is
  // ignored.
  expect(lessonNeedCompletionActivation(coded, {})).toBe(false);
  expect(lessonNeedCodeActivation(coded, undefined)).toBe(true);
  // The mere existence of a record opens the code lock; it need not show any progress.
  expect(lessonNeedCodeActivation(coded, record('l'))).toBe(false);
  expect(searchLessonByCode({ a: lesson('a'), l: coded }, '12')).toBe(coded);
  // The whole code must match: "1" does not find the lesson with "12". A plain list is searched
  // just like a map by id.
  expect(searchLessonByCode([coded], '1')).toBeNull();
  expect(searchLessonByCode([lesson('a', { barcodes: [{ value: '' }] })], '')).toBeNull();
});

it('offers in a sprint what could be started by hand, in the order of its ranks', () => {
  const unlocked = { activationMode: 'completion', activationCondition: after('a') } as const;
  // Three lessons remain. Lesson a is already achieved, "locked" still waits for "second", "coded"
  // has no record that would open it, and the onsite lesson is left out. "second" is stored ahead
  // of "first", so only the ranks can put them right.
  const own = byId(
    lesson('a'),
    lesson('second', { rank: 2 }),
    lesson('first', { ...unlocked, rank: 1 }),
    lesson('locked', { ...unlocked, activationCondition: after('a', 'second') }),
    lesson('coded', { activationMode: 'code' }),
    lesson('scanned', { activationMode: 'code', rank: 3 }),
    lesson('in person', { type: 'onsite' }),
  );
  const stored = { a: achieved, scanned: record('scanned') };
  expect(getRemainingLessons(stateOf({ own, stored })).map(({ _id }) => _id)).toEqual([
    'first',
    'second',
    'scanned',
  ]);
});

it('reads the queued record before the stored one, and neither without its lesson', () => {
  const queued = { a: { ...record('a'), answers: [{ _questionId: 'q', values: [1] }] } };
  // It lacks _lessonId, so the selectors must drop it although it is stored under the key of an
  // existing lesson.
  const nameless: ActiveLesson = JSON.parse('{"achieved":100}');
  const state = stateOf({
    own: byId(lesson('a'), lesson('b'), lesson('c')),
    stored: { a: achieved, b: achievedAsText, c: nameless },
    queued,
  });
  // The queued record replaces the stored one as a whole: the 100 achieved for a is gone rather
  // than merged in. Missing answer lists are filled with empty ones.
  expect(activeLessonSelector(state)).toEqual({
    a: { ...queued.a, entryQuizzAnswers: [] },
    b: { ...achievedAsText, answers: [], entryQuizzAnswers: [] },
  });
  // Neither counts as achieved here: the queued record of a has no such value, and that of b is
  // text. Both are therefore listed as ongoing.
  expect(achievedLessonSelector(state)).toEqual({});
  expect(selectors.getAllOngoingLessons(state).map(({ _id }) => _id)).toEqual(['a', 'b']);
  expect(selectors.getAllOngoingLessons(state)[0].lessonActive).toEqual(activeLessonSelector(state).a);
  expect(selectors.getLessonFromId(state, 'c')?.lessonActive).toBeUndefined();
});

it('shows a lesson opened by its code among the private ones only', () => {
  const state = stateOf({ own: byId(lesson('a', { visibilityMode: 'code' })), stored: { a: achieved } });
  // The record for a stands for the entered code, so the lesson is available here, yet the general
  // list below stays empty.
  expect(Object.keys(selectors.lessonDataSelector(state).lessonsAvailable)).toEqual(['a']);
  expect(selectors.getAllAvailableLessons(state)).toEqual([]);
  expect(selectors.getLessonFromId(state, 'a')).toMatchObject({ lessonAchieved: true });
});

it('prefers the learner’s own copy of a lesson and joins its category', () => {
  const own = lesson('a', { title: 'own', category: 'k' });
  const state = stateOf({
    own: byId(own),
    catalog: byId(lesson('a'), lesson('b', { category: 'unknown' })),
  });
  // Lesson a is in both sources but appears once, with the title of the own copy.
  expect(selectors.getAllLessons(state).map(({ title }) => title)).toEqual(['own', 'b']);
  expect(selectors.getLessonFromId(state, 'a')).toEqual({ ...own, category: { _id: 'k', name: 'Roses' } });
  // A category id that matches no record gives undefined, so readers of a joined lesson do not
  // meet a bare id.
  expect(selectors.getLessonFromId(state, 'b')?.category).toBeUndefined();
  expect(selectors.getPrivateLessonFromId(state, 'b')).toBeUndefined();
  expect(selectors.lessonFromSession(state, { _lessonId: 'a' })).toBe(selectors.getLessonFromId(state, 'a'));
});

it('keeps to the lessons of the chosen group', () => {
  const state = stateOf({ own: byId(lesson('a'), lesson('b', { _accessingUserGroupIds: ['g'] })) });
  // Without a chosen group nothing is held back. Once g is chosen, a lesson that names no groups
  // drops out too.
  expect(Object.keys(selectors.lessonDataSelector(state).lessons)).toEqual(['a', 'b']);
  const inGroup = { ...state, appContextNatif: { ...state.appContextNatif, userGroupId: 'g' } };
  expect(Object.keys(selectors.lessonDataSelector(inGroup).lessons)).toEqual(['b']);
});

it('applies the filters of a list and their order', () => {
  // Lesson c belongs to k only through the child m, so it shows whether a filter on a parent
  // reaches its children.
  const categories = { k: { _id: 'k', _childIds: ['m'] }, m: { _id: 'm' }, n: { _id: 'n' } };
  const own = byId(
    lesson('c', { categories: ['m'], type: 'digital', metrics: { view: 3 } }),
    lesson('b', { categories: ['k'], type: 'onsite', mediaTags: ['video'], metrics: { view: 9 } }),
    lesson('a', { categories: ['n'], type: 'digital' }),
  );
  const state = {
    ...stateOf({ own, stored: { a: achieved, b: record('b') } }),
    categories: { ...initialState.categories, categories },
  };
  const found = (filters: RootState['appContextNatif']['filters']['catalog']) => {
    const filtered = {
      ...state,
      appContextNatif: { ...state.appContextNatif, filters: { catalog: filters } },
    };
    const names = getAllFilteredLessons(filtered, 'catalog').map(({ _id }) => _id);
    // All lessons here are the learner's own, so both lists must agree in content and order.
    expect(getPrivateFilteredLessons(filtered, 'catalog').map(({ _id }) => _id)).toEqual(names);
    return names.join('');
  };
  // The state holds c, b, a, so this order comes from the list's sorting.
  expect(found(undefined)).toBe('abc');
  expect(found({ categoryId: 'k' })).toBe('bc');
  expect(found({ categoryId: 'k', subCategoryId: 'm' })).toBe('c');
  // A category that does not exist is ignored instead of emptying the list; the type filter still
  // applies. In the next check an empty list of types likewise restricts nothing.
  expect(found({ categoryId: 'gone', types: ['digital'] })).toBe('ac');
  expect(found({ types: [], mediaTags: ['video'] })).toBe('b');
  expect(found({ social: 'active' })).toBe('b');
  expect(found({ social: 'achieved' })).toBe('a');
  // This choice sorts and removes nothing: 9 views, then 3, then the lesson without metrics.
  expect(found({ social: 'most-viewed' })).toBe('bca');
  expect(found({ social: 'featured' })).toBe('');
});

it('gives empty lists for an empty state, and the identical object for an unchanged one', () => {
  // What remains is called with a state alone, so a selector that also takes an id receives
  // undefined and must cope with it.
  const { getLessonFromSession: _, ...ofState } = selectors;
  const state = stateOf({ own: byId(lesson('a', { category: 'k' })), stored: { a: achieved } });
  for (const [name, select] of Object.entries(ofState)) {
    const read = (from: RootState): unknown => Reflect.apply(select, undefined, [from]);
    const empty = read(initialState);
    // lessonDataSelector is exempt because its result has four keys even when empty; it is checked
    // separately below. Selectors that find nothing may return undefined.
    if (name !== 'lessonDataSelector' && empty) expect(Object.keys(empty), name).toEqual([]);
    expect(read(state), name).toBe(read(state));
    // The state object and its score slice are new, but nothing that lessons depend on has
    // changed. A selector that memoises on the whole state would fail here and make its readers
    // see a change at every action.
    expect(read({ ...state, score: { ...state.score } }), name).toBe(read(state));
  }
  expect(selectors.getLessonFromId(state, 'a')).toBe(selectors.getLessonFromId({ ...state }, 'a'));
  expect(Object.values(selectors.lessonDataSelector(initialState))).toEqual([{}, {}, {}, {}]);
  expect(getAllFilteredLessons(initialState, 'catalog')).toEqual([]);
  expect(getAllFilteredLessons(state, 'catalog')).toBe(getAllFilteredLessons({ ...state }, 'catalog'));
});
