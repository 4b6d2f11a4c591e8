/*
 * Sorts lessons into groups by the ids that they carry, and orders or looks up such lists.
 * `groupBy` makes the grouping functions from two rules: which ids a lesson names, and when it
 * belongs under "default". A lesson that names several of the given groups stands in each of them,
 * in the order of the input.
 */
import { type Collection, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import type { DiscussionRecord } from '../../discussions/records';
import type { LessonRecord, Lessons } from '../records';

interface Identified {
  readonly _id: string;
}
type Groups<L> = Readonly<Record<string, readonly L[]>>;

/**
 * Shared by every lookup in `getUserLessons` that finds nothing, so the caller gets the same array
 * each time.
 */
const NO_LESSONS: readonly LessonRecord[] = [];

const heldByNone = (_lesson: LessonRecord, holders: readonly string[]): boolean => holders.length === 0;

/** The lessons under the id of each group that holds them, and under "default" the others. */
const groupBy = (
  idsOf: (lesson: LessonRecord) => readonly string[] | undefined,
  isOther: (lesson: LessonRecord, holders: readonly string[]) => boolean = heldByNone,
) =>
  memo(
    <L extends LessonRecord>(
      lessons: Lessons<L>,
      groups: Collection<Identified> | null | undefined,
    ): Groups<L> => {
      // Each group starts with an empty list, so one without lessons still has its key in the
      // result.
      const grouped: Record<string, L[]> = Object.fromEntries(valuesOf(groups).map(({ _id }) => [_id, []]));
      const others: L[] = [];
      for (const lesson of valuesOf(lessons)) {
        // The set keeps a lesson that names a group twice from being added twice, and takes
        // missing ids as none. `Object.hasOwn` passes over ids that were not asked for, and names
        // that every object inherits.
        const holders = [...new Set(idsOf(lesson))].filter((id) => Object.hasOwn(grouped, id));
        for (const id of holders) grouped[id].push(lesson);
        // The rule decides apart from the holders: grouping by categories, a lesson of 'x' alone,
        // when 'x' is not among the groups, ends up nowhere.
        if (isOther(lesson, holders)) others.push(lesson);
      }
      // Written last, so the others keep this key even if a group has the id "default".
      return { ...grouped, default: others };
    },
  );

export const groupByTracks = groupBy(({ _accessingTrackIds }) => _accessingTrackIds);
export const groupByDepartment = groupBy(({ _creatorGroupId }) => (_creatorGroupId ? [_creatorGroupId] : []));

export const isLessonInOneOfCategories = (lesson: Pick<LessonRecord, 'categories'>): boolean =>
  !!lesson.categories?.length;

/** Only lessons without any category are others: one of a category that is not asked for is left out. */
export const groupByCategories = groupBy(
  ({ categories }) => categories,
  (lesson) => !isLessonInOneOfCategories(lesson),
);

export const isLessonInOneOfDepartments = (
  lesson: Pick<LessonRecord, '_creatorGroupId'>,
  creatorGroups: Collection<Identified> | null | undefined,
): boolean => valuesOf(creatorGroups).some(({ _id }) => _id === lesson._creatorGroupId);

/** Likewise by the groups of learners that a lesson is opened to. */
export const groupByUserGroups = groupBy(
  ({ _accessingUserGroupIds }) => _accessingUserGroupIds,
  ({ _accessingUserGroupIds }) => !_accessingUserGroupIds?.length,
);

/** The most discussed first. */
export const sortByNumberOfDiscussions = memo(
  <L extends LessonRecord>(
    discussions: Collection<DiscussionRecord> | null | undefined,
    lessons: Lessons<L>,
  ): readonly L[] => {
    // Discussions without a lesson are counted under undefined, which doesn't disturb the counts
    // of the lessons.
    const counts = new Map<string | undefined, number>();
    for (const { _lessonId } of valuesOf(discussions)) {
      counts.set(_lessonId, (counts.get(_lessonId) ?? 0) + 1);
    }
    // Sorts a copy, as sorting works in place and would reorder the caller's list. Lessons with
    // equal counts keep their order, and those without discussions count as 0.
    return [...valuesOf(lessons)].sort((a, b) => (counts.get(b._id) ?? 0) - (counts.get(a._id) ?? 0));
  },
);

export const getUserLessons = (
  userId: string | null | undefined,
  lessonsByUser: Groups<LessonRecord> | null | undefined,
): readonly LessonRecord[] => (userId && lessonsByUser?.[userId]) || NO_LESSONS;
