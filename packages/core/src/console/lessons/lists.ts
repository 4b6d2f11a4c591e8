/*
 * Derives lists of lessons from the state: by status, by the member's choice and by group. Most
 * start from `sortedLessons`, so deleted lessons are gone and the title order lasts through the
 * filters; `selectLessonsFromGroupsAndCategories` reads the stored map instead and keeps deleted
 * ones. What depends on the state alone is a reselect selector, while choices pass through a chain
 * of remembered filters. Callers should therefore hold on to their choice objects, as a new one
 * makes its link and those after it compute again.
 */
import { createSelector } from 'reselect';
import { type Collection, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { compareText } from '../../common/order';
import { groupByUserGroups } from '../../lessons/lists/grouping';
import { sortLessonsByTitle } from '../../lessons/lists/order';
import type { LessonRecord } from '../../lessons/records';
import type { ById } from '../../state/status';
import { type Identified, idsOf, isSameId, type Maybe } from '../ids';
import { creatorGroup, memberUserId } from '../rights/account';
import { canAccessForumOnLesson } from '../rights/animation';
import { getAnimationRights } from '../rights/animationSelectors';
import type { GivenAuthorisation } from '../rights/records';
import type { ConsoleState } from '../state';
import type { MemberTrackRecord } from '../tracks/records';
import {
  filterLessonsFromCategories,
  filterLessonsFromGroups,
  filterLessonsFromMembers,
  filterLessonsFromTracks,
  filterLessonsWithText,
  isOnline,
} from './filters';
import { selectLessons } from './selectors';

type List = readonly LessonRecord[];
type Chosen = Maybe<Collection<Identified>>;
type Members = Maybe<Collection<GivenAuthorisation>>;

// By status

/** By title, without the deleted ones. */
export const sortedLessons = createSelector(
  [selectLessons],
  (lessons): List => sortLessonsByTitle(lessons).filter(({ status }) => status !== 'deleted'),
);

/** In the order in which they are stored. */
export const sortedOnlineLessons = createSelector(
  [selectLessons],
  (lessons): List => valuesOf(lessons).filter(isOnline),
);

/**
 * Filtering keeps the title order, so the lists made here need no sort of their own.
 */
const sortedWhere = (isKept: (lesson: LessonRecord) => boolean) =>
  createSelector([sortedLessons], (lessons): List => lessons.filter(isKept));

export const sortedLessonsToBeValidatedByAdmin = sortedWhere(
  (lesson) => isOnline(lesson) && !!lesson.requireOwnerValidation,
);
/**
 * Takes any status but deleted, whereas the next list also wants the lesson online.
 */
export const sortedLessonsWithoutLessonToValidate = sortedWhere((lesson) => !lesson.requireOwnerValidation);
export const getSortedAvailableOnlineLessons = sortedWhere(
  (lesson) => isOnline(lesson) && !lesson.requireOwnerValidation,
);

/**
 * `isSameId` never matches two missing ids, so without a member id the list is empty instead of
 * holding the lessons that have no creator.
 */
export const getOwnLessonsThatNeedValidation = createSelector(
  [sortedLessonsToBeValidatedByAdmin, memberUserId],
  (lessons, memberId): List => lessons.filter(({ _creatorId }) => isSameId(_creatorId, memberId)),
);

// By what the member has chosen: each link of a chain remembers its own result

export const selectLessonsFromGroupsAndCategories = (
  state: ConsoleState,
  categories?: Chosen,
  groups?: Chosen,
): ById<LessonRecord> =>
  filterLessonsFromGroups(filterLessonsFromCategories(selectLessons(state), categories), groups);

/**
 * Kept apart from the member's choice, so that choosing another category or group does not repeat
 * the access check for each lesson.
 */
const withOpenForum = createSelector(
  [sortedLessons, getAnimationRights, creatorGroup, memberUserId],
  (lessons, rights, group, memberId): List =>
    lessons.filter(
      (lesson) =>
        isOnline(lesson) && !lesson.forumDisable && canAccessForumOnLesson(rights, group, memberId, lesson),
    ),
);

/** The tracks narrow nothing here: they are further ways in which a lesson reaches a group. */
export const selectLessonsFromForum = (
  state: ConsoleState,
  categories?: Chosen,
  groups?: Chosen,
  tracks?: Maybe<Collection<MemberTrackRecord>>,
): List =>
  filterLessonsFromGroups(filterLessonsFromCategories(withOpenForum(state), categories), groups, tracks);

/**
 * `filterLessonsFromMembers` remembers nothing itself; without this wrapper the sort and the
 * search after it would get a new list at each call.
 */
const madeBy = memo((lessons: List, members: Members): List => filterLessonsFromMembers(lessons, members));

/**
 * Sorts a copy, because the list it gets may be another selector's remembered result. Sorting is
 * stable, so lessons that compare as equal by date stay in title order.
 */
const oldestFirst = memo(
  (lessons: List): List => [...lessons].sort((a, b) => compareText(a.creationDate, b.creationDate)),
);

type Choice = [categories?: Chosen, groups?: Chosen, tracks?: Chosen, members?: Members];

/**
 * A lesson must pass all four choices. The groups are matched without the tracks here, so a lesson
 * that reaches g1 only through a track is left out, unlike in `selectLessonsFromForum`.
 */
function chosenLessons(state: ConsoleState, ...[categories, groups, tracks, members]: Choice): List {
  const inTracks = filterLessonsFromTracks(sortedLessons(state), tracks);
  return madeBy(filterLessonsFromGroups(filterLessonsFromCategories(inTracks, categories), groups), members);
}

/**
 * The result stays in the title order of `sortedLessons`; the tracks only filter.
 */
export const selectLessonsFromGroupsAndCategoriesAndMembersAndSortByTracks = (
  state: ConsoleState,
  ...[categories, groups, tracks, members, search]: [...Choice, search?: Maybe<string>]
): List => filterLessonsWithText(chosenLessons(state, categories, groups, tracks, members), search);

/**
 * The search comes after the sort, so that a new text reuses the sorted list.
 */
export const selectLessonsFromGroupsAndCategoriesAndMembersAndSortByDate = (
  state: ConsoleState,
  ...[categories, groups, tracks, members, search]: [...Choice, search?: Maybe<string>]
): List =>
  filterLessonsWithText(oldestFirst(chosenLessons(state, categories, groups, tracks, members)), search);

/**
 * Choosing groups can only shorten the list of groups to show: with g1 and g3 shown and g1 chosen,
 * g1 remains, and a chosen group that is not among those shown is not added.
 */
const shownAmong = memo((shown: Chosen, chosen: Chosen): Chosen => {
  const ids = idsOf(chosen);
  return ids.size > 0 ? valuesOf(shown).filter(({ _id }) => ids.has(_id)) : shown;
});

/** By the id of each group to show; "default" has the lessons that no group receives. */
export const selectLessonsFromGroupsAndCategoriesAndMembersAndSortByGroups = (
  state: ConsoleState,
  ...[categories, groups, tracks, members, groupsToShow]: [...Choice, groupsToShow?: Chosen]
): ById<List> =>
  groupByUserGroups(
    oldestFirst(chosenLessons(state, categories, groups, tracks, members)),
    shownAmong(groupsToShow, groups),
  );
