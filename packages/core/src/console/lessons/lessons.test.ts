/*
 * Checks the filters, lists, selectors and discussions against one small set of five lessons, a to
 * e. Most expectations are strings of joined ids, such as 'cdba', which show at once what is kept
 * and, for the lists, in what order. The filters run on the plain list and on the same lessons
 * keyed by id, while the selectors read a state built around the keyed ones. Changing one of the
 * five lessons therefore shifts expectations in several tests.
 */
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { type Collection, keyBy, mapValues, valuesOf } from '../../common/collection';
import type { LessonRecord } from '../../lessons/records';
import type { Identified } from '../ids';
import { contentCreator } from '../rights/profiles';
import { actingUnder, stateWith } from '../testing';
import { nbDicussions, selectComments } from './discussions';
import * as filters from './filters';
import * as lists from './lists';
import type { LessonFilterSet } from './records';
import * as selectors from './selectors';

/**
 * The gaps matter as much as the values: c and d have no `categories` field while e has an empty
 * list, so both forms of "no category" are covered.
 */
const list: readonly LessonRecord[] = [
  {
    _id: 'a',
    title: 'Tools',
    status: 'online',
    creationDate: '2024',
    categories: ['c1'],
    _accessingUserGroupIds: ['g1'],
    _creatorId: 'member',
    type: 'live',
  },
  {
    _id: 'b',
    title: 'roses',
    status: 'online',
    creationDate: '2025',
    categories: ['c1', 'c2'],
    _accessingTrackIds: ['t1'],
    _creatorGroupId: 'low',
  },
  {
    _id: 'c',
    title: 'Été',
    status: 'saved',
    creationDate: '2023',
    _accessingTrackIds: ['t2'],
    _accessingUserGroupIds: ['g2'],
    _creatorGroupId: 'top',
  },
  {
    _id: 'd',
    title: 'Ladders',
    status: 'online',
    creationDate: '2026',
    requireOwnerValidation: true,
    forumDisable: true,
    _creatorId: 'member',
  },
  { _id: 'e', title: 'Gone', status: 'deleted', categories: [], bookmarked: true },
];
const byId = keyBy(list, '_id');

const idsOf = (records: Collection<Identified>): string =>
  valuesOf(records)
    .map(({ _id }) => _id)
    .join('');
const chosen = (...ids: string[]) => ids.map((_id) => ({ _id }));
/**
 * Track t1 belongs to g1, so lesson b reaches g1 through its track although it names no group
 * itself.
 */
const tracks = [{ _id: 't1', _userGroupIds: ['g1'] }, { _id: 't2' }];
/**
 * The second member has no user id and must not let in lessons without a creator, such as b.
 */
const members = [{ auth: { userId: 'member' } }, { auth: {} }];

type Filter = (lessons: Collection<LessonRecord>) => Collection<LessonRecord>;

describe('a filter', () => {
  // The children are a map at the first level and a list at the second, so both kinds have to be
  // walked to reach low, the group of lesson b.
  const top = { _id: 'top', children: { mid: { _id: 'mid', children: chosen('low') } } };

  // Of these cases, 'ETE' has to find "Été", so neither case nor accents may count in a text
  // search.
  it.each<[string, Filter, string]>([
    ['categories', (l) => filters.filterLessonsFromCategories(l, chosen('c2', 'c9')), 'b'],
    ['groups', (l) => filters.filterLessonsFromGroups(l, chosen('g1')), 'a'],
    ['groups through tracks', (l) => filters.filterLessonsFromGroups(l, chosen('g1'), tracks), 'ab'],
    ['tracks', (l) => filters.filterLessonsFromTracks(l, tracks), 'bc'],
    ['one track', (l) => filters.filterLessonsFromTrackId(l, 't2'), 'c'],
    ['members', (l) => filters.filterLessonsFromMembers(l, members), 'ad'],
    ['text', (l) => filters.filterLessonsWithText(l, 'ETE'), 'c'],
    ['a creator group', (l) => filters.filterFromCreatorGroup(l, top), 'bce'],
    ['no creator group', (l) => filters.filterFromCreatorGroup(l, { _id: 'none' }), 'ade'],
    ['the group that stands for none', (l) => filters.filterFromCreatorGroup(l, { _id: 'none' }, top), 'c'],
    [
      'the right to edit',
      (l) => filters.lessonsWithEditionRights(l, contentCreator.editionRights, 'member'),
      'ad',
    ],
  ])('by %s gives the kind of collection that it got', (_, filter, expected) => {
    // `includes` looks for the id within a string, so this works only while each id is a single
    // letter. The order of the letters has no meaning here, as the lessons are taken in the order
    // of the list.
    const kept = list.filter(({ _id }) => expected.includes(_id));
    expect(filter(list)).toEqual(kept);
    expect(filter(byId)).toEqual(keyBy(kept, '_id'));
  });

  it('gives the very collection when nothing is chosen', () => {
    const unchanged = [
      filters.filterLessonsFromCategories(byId, []),
      filters.filterLessonsFromGroups(byId, [], tracks),
      filters.filterLessonsFromTracks(byId),
      filters.filterLessonsFromMembers(byId, []),
      filters.filterLessonsFromTrackId(byId),
      filters.filterLessonWithFilters(byId, {}),
      filters.filterFromCreatorGroup(byId),
    ];
    // `toBe` asks for the same object; an equal copy would fail.
    for (const result of unchanged) expect(result).toBe(byId);
    // The exception: an empty map comes back as an empty list.
    expect(filters.filterLessonsFromTracks({})).toEqual([]);
  });

  // In the third row a passes because it has no track and b because of t1; d and e have no track
  // either but fail on c1.
  it.each<[LessonFilterSet, string]>([
    [{ textSearch: '', tracks: [], status: [] }, 'abcde'],
    [{ tracks: ['none'] }, 'ade'],
    [{ tracks: ['none', 't1'], categories: ['c1'] }, 'ab'],
    [{ categories: ['none'], status: ['saved', 'deleted'] }, 'ce'],
    [{ authors: ['member'], textSearch: 'lad' }, 'd'],
    [{ types: ['live'] }, 'a'],
  ])('with the set %j keeps %s', (set, expected) => {
    expect(idsOf(filters.filterLessonWithFilters(list, set))).toBe(expected);
  });
});

describe('the member’s lessons', () => {
  // One bookmark for each status; the draft z must not show up in any result.
  const bookmarks: LessonRecord[] = [
    { _id: 'x', status: 'online' },
    { _id: 'y', status: 'saved' },
    { _id: 'z', status: 'draft' },
  ];
  const memberLesson = { lessons: byId, bookmarkedCapsules: { data: bookmarks } };
  const state = actingUnder(contentCreator, { memberLesson }, { creatorGroup: { _id: 'low' } });
  const byDate = lists.selectLessonsFromGroupsAndCategoriesAndMembersAndSortByDate;
  const byTitle = lists.selectLessonsFromGroupsAndCategoriesAndMembersAndSortByTracks;
  // Made once, since results are remembered for these very objects: a new choice at each call
  // would give a new result and fail the identity check below.
  const [c1, g1] = [chosen('c1'), chosen('g1')];

  // By title the order is Été, Ladders, roses, Tools, hence 'cdba' without the deleted e. By date
  // it is 2023 to 2026, hence 'cabd'. The forum case loses d to `forumDisable` and c to its
  // status.
  it.each<[string, () => Collection<Identified>, string]>([
    ['by title', () => lists.sortedLessons(state), 'cdba'],
    ['online', () => lists.sortedOnlineLessons(state), 'abd'],
    ['to validate', () => lists.getOwnLessonsThatNeedValidation(state), 'd'],
    ['not to validate', () => lists.sortedLessonsWithoutLessonToValidate(state), 'cba'],
    ['available', () => lists.getSortedAvailableOnlineLessons(state), 'ba'],
    ['of categories and groups', () => lists.selectLessonsFromGroupsAndCategories(state, c1, g1), 'a'],
    ['with a forum in reach', () => lists.selectLessonsFromForum(state, null, g1, tracks), 'ba'],
    ['by date', () => byDate(state), 'cabd'],
    ['of members, by date', () => byDate(state, null, null, null, members), 'ad'],
    ['of members, by title', () => byTitle(state, null, null, null, members), 'da'],
    ['of tracks, searched', () => byTitle(state, null, null, tracks, null, 'ros'), 'b'],
    ['bookmarked', () => selectors.getBookmarkedCapsules(state), 'xy'],
  ])('%s, the same object each time', (_, select, expected) => {
    expect(idsOf(select())).toBe(expected);
    expect(select()).toBe(select());
  });

  it('are grouped under the groups to show', () => {
    const grouped = (groups?: Identified[]) =>
      mapValues(
        lists.selectLessonsFromGroupsAndCategoriesAndMembersAndSortByGroups(
          state,
          null,
          groups,
          null,
          null,
          chosen('g1', 'g3'),
        ),
        idsOf,
      );
    // Lesson c appears nowhere: its group g2 is not shown, and "default" takes only lessons
    // without any group.
    expect(grouped()).toEqual({ g1: 'a', g3: '', default: 'bd' });
    // Choosing g1 works twice: it leaves only lesson a, which empties "default", and it removes g3
    // from the groups to show.
    expect(grouped(g1)).toEqual({ g1: 'a', default: '' });
  });

  it('are counted with the bookmarks, which are locked', () => {
    // Online are a, b and d plus the bookmark x, which makes 4; saved are c and the bookmark y,
    // which makes 2.
    expect([
      selectors.getNbrOfAllLessonsOnline(state),
      selectors.getNbrOfAllLessonsInProgress(state),
    ]).toEqual([4, 2]);
    expect(selectors.getBookmarkedCapsulesSaved(state)).toEqual([
      { ...bookmarks[1], bookmarked: true, locked: true },
    ]);
    // The member without a user id stays out, even though some lessons have no creator.
    expect(selectors.memberHasLesson(state, members)).toEqual([members[0]]);
  });

  it('have their stored version and their changes, the newest first', () => {
    // Only a has an original here, so b falls back to its entry among the lessons.
    const editing = stateWith({ memberLesson: { lessons: byId, originalLessons: { a: { _id: 'a' } } } });
    expect(['a', 'b'].map((id) => selectors.selectOriginalLesson(editing, id))).toEqual([
      { _id: 'a' },
      byId.b,
    ]);
    // Given with the oldest first, so that a result left unsorted would fail.
    const changes = [{ updatedAt: '2024' }, { updatedAt: '2025' }];
    expect(selectors.lessonModifications({ a: changes }, 'a')).toEqual([changes[1], changes[0]]);
  });
});

describe('discussions', () => {
  it('are counted by lesson; those of no lesson belong to none', () => {
    const state = stateWith({
      memberDiscussion: { discussions: [{ _id: '1', _lessonId: 'a' }, { _id: '2' }] },
    });
    // The last 0 is the point: a discussion without a lesson must not match a missing lesson.
    expect([byId.a, byId.b, undefined].map((lesson) => nbDicussions(state, lesson))).toEqual([1, 0, 0]);
  });

  it('have their comments in order, also in the hour that repeats in autumn', () => {
    // On that day Paris sets its clocks back at 01:00 UTC, so 00:50Z reads 02:50 and the later
    // 01:10Z reads 02:10. Sorted as local texts, b would wrongly come after c and d.
    vi.stubEnv('TZ', 'Europe/Paris');
    // Registered before any expectation, so that the time zone is restored even when one fails.
    onTestFinished(() => void vi.unstubAllEnvs());
    const at = (_id: string, time: string) =>
      ({ _id, type: 'comment', creationDate: `2025-10-26T${time}Z` }) as const;
    // c and d fall within the same second and so keep the order given here, although d is 800
    // milliseconds earlier. The upvote is not a comment and drops out.
    const comments = [
      at('c', '01:10:00.900'),
      at('d', '01:10:00.100'),
      { _id: 'like', type: 'upvote' } as const,
      at('b', '00:50:00.000'),
    ];
    // a has the latest `creationDate`, but its `clientCreationDate` takes precedence and puts it
    // first.
    expect(
      idsOf(
        selectComments({
          _id: '1',
          comments: [...comments, { ...at('a', '02:00:00.000'), clientCreationDate: 1 }],
        }),
      ),
    ).toBe('abcd');
  });
});
