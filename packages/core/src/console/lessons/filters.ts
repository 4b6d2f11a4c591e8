/*
 * Narrows collections of lessons by categories, groups, tracks, creators, text, a set of criteria
 * or a creator group. Most filters reduce the choice to a set of ids and hand a test on a single
 * lesson to `keep`. An empty choice means no restriction, not an empty result. The remembered
 * filters are meant to be chained: an unchanged collection passed on lets the next one find its
 * earlier result again.
 */
import { type Collection, filterCollection, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { matchSearchValue } from '../../lessons/lists/filters';
import type { LessonRecord } from '../../lessons/records';
import type { CreatorGroupRecord } from '../creatorGroups/records';
import { getCreatorGroupAllChildren } from '../creatorGroups/tree';
import { EMPTY_LIST } from '../empty';
import { holdsOneOf, type Identified, idsOf, isSameId, type Maybe } from '../ids';
import { hasLessonEditionRights } from '../rights/edition';
import type { AccessingAccountRecord, EditionRights, GivenAuthorisation } from '../rights/records';
import type { MemberTrackRecord } from '../tracks/records';
import { filterFromGroups } from '../tracks/tracks';
import type { LessonFilterSet } from './records';

// Each filter gives a collection of the kind that it got, and with nothing to filter by the very same one

type Lessons = Collection<LessonRecord>;
type Chosen = Maybe<Collection<Identified>>;

/**
 * Reserved id: in a filter set and as the id of a creator group it means belonging to none.
 */
const NONE = 'none';

const keep = <C extends Lessons>(lessons: C, isKept: (lesson: LessonRecord) => boolean): C =>
  filterCollection<LessonRecord, C>(lessons, isKept);

export const isOnline = (record: Maybe<{ readonly status?: string }>): boolean => record?.status === 'online';

export const lessonHasCategory = (lesson: Maybe<LessonRecord>, categoryId: Maybe<string>): boolean =>
  !!categoryId && !!lesson?.categories?.includes(categoryId);

export const lessonIsInTrack = (lesson: Maybe<LessonRecord>, track: Maybe<Identified>): boolean =>
  !!track && !!lesson?._accessingTrackIds?.includes(track._id);

export const isMemberInCreators = (lesson: Maybe<LessonRecord>, userId: Maybe<string>): boolean =>
  !!userId && !!lesson?._creatorId?.includes(userId);

export const filterLessonsFromCategories = memo(<C extends Lessons>(lessons: C, categories?: Chosen): C => {
  // One shared category is enough: with c2 and c9 chosen, a lesson in c1 and c2 stays.
  const ids = idsOf(categories);
  return ids.size > 0 ? keep(lessons, (lesson) => holdsOneOf(lesson.categories, ids)) : lessons;
});

/** A lesson reaches a group directly, or through one of the given tracks. */
export const filterLessonsFromGroups = memo(
  <C extends Lessons>(lessons: C, groups?: Chosen, tracks?: Maybe<Collection<MemberTrackRecord>>): C => {
    const groupIds = idsOf(groups);
    if (groupIds.size === 0) return lessons;
    // The tracks that are given to the chosen groups. If t1 belongs to g1, choosing g1 also keeps
    // a lesson that has only t1. Without tracks this set is empty and only the direct groups
    // count.
    const trackIds = idsOf(tracks && filterFromGroups(tracks, groups));
    return keep(
      lessons,
      (lesson) =>
        holdsOneOf(lesson._accessingUserGroupIds, groupIds) ||
        holdsOneOf(lesson._accessingTrackIds, trackIds),
    );
  },
);

export const filterLessonsFromTracks = memo(
  <C extends Lessons>(lessons: Maybe<C>, tracks?: Chosen): C | readonly never[] => {
    // An empty collection comes back as the shared empty list even if it was a map, so `{}` gives
    // `[]`.
    if (!lessons || valuesOf<LessonRecord>(lessons).length === 0) return EMPTY_LIST;
    const ids = idsOf(tracks);
    return ids.size > 0 ? keep(lessons, (lesson) => holdsOneOf(lesson._accessingTrackIds, ids)) : lessons;
  },
);

export const filterLessonsFromTrackId = <C extends Lessons>(lessons: C, trackId?: Maybe<string>): C =>
  trackId ? keep(lessons, (lesson) => lessonIsInTrack(lesson, { _id: trackId })) : lessons;

export function filterLessonsFromMembers<C extends Lessons>(
  lessons: C,
  members?: Maybe<Collection<GivenAuthorisation>>,
): C {
  // A member without a user id puts undefined into the set. The set then still counts as a choice,
  // and the check on `_creatorId` keeps lessons without a creator from matching that undefined.
  const userIds = new Set(valuesOf(members).map(({ auth }) => auth?.userId));
  return userIds.size > 0
    ? keep(lessons, ({ _creatorId }) => !!_creatorId && userIds.has(_creatorId))
    : lessons;
}

export const filterLessonsWithText = memo(
  <C extends Lessons>(lessons: C, text?: Maybe<string>): C =>
    text ? keep(lessons, (lesson) => matchSearchValue(lesson, text)) : lessons,
);

/**
 * An empty or missing list accepts every value, even a missing one; a list with entries refuses a
 * missing value.
 */
const isAmong = (wanted: Maybe<readonly string[]>, value: Maybe<string>): boolean =>
  !wanted?.length || (!!value && wanted.includes(value));

/**
 * One matching id is enough, and a lesson without ids is tested as "none". So `['none', 't1']`
 * accepts a lesson in t1 and one in no track, while `['t1']` refuses the latter.
 */
const isFiledUnder = (wanted: Maybe<readonly string[]>, ids: Maybe<readonly string[]>): boolean =>
  ids?.length ? ids.some((id) => isAmong(wanted, id)) : isAmong(wanted, NONE);

export const filterLessonWithFilters = memo(
  <C extends Lessons>(lessons: C, filters?: Maybe<LessonFilterSet>): C => {
    // A set such as `{ textSearch: '', tracks: [] }` has keys and so goes on to `keep`, where its
    // empty criteria let each lesson pass.
    if (!filters || Object.keys(filters).length === 0) return lessons;
    return keep(
      lessons,
      (lesson) =>
        matchSearchValue(lesson, filters.textSearch) &&
        isFiledUnder(filters.tracks, lesson._accessingTrackIds) &&
        isFiledUnder(filters.categories, lesson.categories) &&
        isAmong(filters.authors, lesson._creatorId) &&
        isAmong(filters.status, lesson.status) &&
        isAmong(filters.types, lesson.type),
    );
  },
);

/**
 * The lessons of a group and of all groups below it, and the bookmarks that belong to none. The group "none" stands
 * for `groupForNone` alone, or for no group at all.
 */
export function filterFromCreatorGroup<C extends Lessons>(
  lessons: C,
  group?: Maybe<CreatorGroupRecord>,
  groupForNone?: Maybe<Identified>,
): C {
  if (!group) return lessons;
  // Here a lesson's bookmark plays no part, and `groupForNone` matches its own id only: lessons in
  // the groups below it are left out.
  if (group._id === NONE) {
    return keep(lessons, ({ _creatorGroupId }) =>
      groupForNone ? isSameId(_creatorGroupId, groupForNone._id) : !_creatorGroupId,
    );
  }
  // The group's own id joins those of the tree: for top, with mid below it and low below mid, the
  // set is top, mid and low.
  const ids = idsOf([group, ...getCreatorGroupAllChildren(group)]);
  // A bookmark that has a creator group is judged by that group; the flag decides only when there
  // is none.
  return keep(lessons, ({ _creatorGroupId, bookmarked }) =>
    _creatorGroupId ? ids.has(_creatorGroupId) : !!bookmarked,
  );
}

/**
 * Missing rights do not give the collection back unchanged, as an empty choice does above:
 * `hasLessonEditionRights` decides for each lesson.
 */
export const lessonsWithEditionRights = memo(
  <C extends Lessons>(
    lessons: C,
    editionRights: Maybe<EditionRights>,
    memberId?: Maybe<string>,
    accessingAccount?: Maybe<AccessingAccountRecord>,
  ): C =>
    keep(lessons, (lesson) => hasLessonEditionRights({ editionRights, lesson, memberId, accessingAccount })),
);
