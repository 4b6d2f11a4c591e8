/*
 * Reads lessons, their originals and changes, bookmarks and the catalog from `memberLesson` in the
 * state, and counts them. While parts of that state are absent, shared empty values stand in;
 * being the same object each time, they do not make the selectors built on them compute again.
 * Bookmarks live apart from the member's lessons, get their marks here and are added to the others
 * in the two totals at the end.
 */
import { createSelector } from 'reselect';
import { type Collection, filterValues, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { compareText } from '../../common/order';
import type { LessonRecord, Lessons } from '../../lessons/records';
import type { ById } from '../../state/status';
import { EMPTY_LIST, EMPTY_MAP } from '../empty';
import { isSameId, type Maybe } from '../ids';
import type { GivenAuthorisation } from '../rights/records';
import type { ConsoleState } from '../state';
import { isOnline } from './filters';
import type { BookmarkedLesson, CatalogEntry, LessonModification } from './records';

export const selectLessons = (state: ConsoleState): ById<LessonRecord> =>
  state.memberLesson?.lessons ?? EMPTY_MAP;

/**
 * A missing external id finds nothing, not the lessons that lack one, since `isSameId` never
 * matches two missing ids.
 */
export const selectLessonsForExternalId = createSelector(
  [selectLessons, (_: ConsoleState, externalId: Maybe<string>) => externalId],
  (lessons, externalId) => filterValues(lessons, ({ _externalId }) => isSameId(_externalId, externalId)),
);

/** Those of the members who have made a lesson. */
export const memberHasLesson = createSelector(
  [selectLessons, (_: ConsoleState, members: Maybe<Collection<GivenAuthorisation>>) => members],
  (lessons, members): readonly GivenAuthorisation[] => {
    // Lessons without a creator put undefined into this set, so the filter below first makes sure
    // that the member has a user id.
    const creatorIds = new Set(valuesOf(lessons).map(({ _creatorId }) => _creatorId));
    return valuesOf(members).filter(({ auth }) => !!auth?.userId && creatorIds.has(auth.userId));
  },
);

// A lesson that is being edited

/** As the server last stored it. */
export const selectOriginalLesson = (state: ConsoleState, lessonId: string): LessonRecord | undefined =>
  state.memberLesson?.originalLessons?.[lessonId] ?? selectLessons(state)[lessonId];

/**
 * Gives undefined when nothing is recorded for the lesson. The type is left open, so the caller
 * has to check what it gets.
 */
export const getConnectedUsersFromLesson = (state: ConsoleState, lessonId: string): unknown =>
  state.memberLesson?.connectedUsers?.[lessonId];

type Modifications = ById<readonly LessonModification[]>;

export const selectLessonModifications = (state: ConsoleState): Modifications =>
  state.memberLesson?.modifications ?? EMPTY_MAP;

/** The newest first. */
export const lessonModifications = memo(
  (modifications: Maybe<Modifications>, lessonId: string): readonly LessonModification[] =>
    [...(modifications?.[lessonId] ?? [])].sort((a, b) => compareText(b.updatedAt, a.updatedAt)),
);

// Lessons of other accounts

const isSaved = ({ status }: LessonRecord): boolean => status === 'saved';

/**
 * The marks go on copies, which leaves the state untouched, and they override what the record
 * itself says. Of an online, a saved and a draft bookmark the first two remain; one without a
 * status would stay as well.
 */
export const getBookmarkedCapsules = createSelector(
  [(state: ConsoleState) => state.memberLesson?.bookmarkedCapsules?.data],
  (lessons): readonly BookmarkedLesson[] =>
    valuesOf(lessons)
      .filter(({ status }) => status !== 'deleted' && status !== 'draft')
      .map((lesson) => ({ ...lesson, bookmarked: true, locked: true })),
);

/**
 * Builds on the marked copies, so its lessons are locked too.
 */
export const getBookmarkedCapsulesOnline = createSelector([getBookmarkedCapsules], (lessons) =>
  lessons.filter(isOnline),
);
export const getBookmarkedCapsulesSaved = createSelector([getBookmarkedCapsules], (lessons) =>
  lessons.filter(isSaved),
);

export const selectHiearchieCatalogCapsules = (state: ConsoleState): readonly CatalogEntry[] =>
  state.memberLesson?.hierarchieCatalog ?? EMPTY_LIST;

/** Each department of the catalog under its own name. */
export const selectDistinctCreatorGroupFromCatalogCapsules = createSelector(
  [selectHiearchieCatalogCapsules],
  (entries): ById<string> =>
    Object.fromEntries(entries.flatMap(({ department }) => (department ? [[department, department]] : []))),
);

// Counts

export const getNbLessonInProgress = memo(
  (lessons: Lessons<LessonRecord>): number => valuesOf(lessons).filter(isSaved).length,
);
export const getNbLessonOnline = memo(
  (lessons: Lessons<LessonRecord>): number => valuesOf(lessons).filter(isOnline).length,
);

/**
 * The two collections are added without comparing ids, so a lesson present in both counts twice.
 * With one saved lesson and one saved bookmark the result is 2.
 */
export const getNbrOfAllLessonsInProgress = (state: ConsoleState): number =>
  getNbLessonInProgress(selectLessons(state)) + getBookmarkedCapsulesSaved(state).length;

/**
 * Drafts and deleted lessons add nothing on either side, as only the status "online" counts.
 */
export const getNbrOfAllLessonsOnline = (state: ConsoleState): number =>
  getNbLessonOnline(selectLessons(state)) + getBookmarkedCapsulesOnline(state).length;
