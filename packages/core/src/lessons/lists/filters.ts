/*
 * Narrows lists of lessons by progress, author, group, track, category, text, type and media,
 * mostly through memoised functions that leave their input as it is. Tracks and categories share
 * an index: `placesBy` notes where in the list the lessons of each id stand, and `lessonsUnder`
 * turns those places back into lessons. One track, group or category gives its lessons by rank,
 * while several tracks or categories keep the order of the list. For categories, types, media tags
 * and search text, an empty choice means no restriction, not an empty result.
 */
import { filedUnder } from '../../categories/categories';
import type { CategoryRecord } from '../../categories/records';
import { lookUp, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import type { ActiveLesson } from '../../progress/records';
import { searchIn } from '../../recordTexts/search';
import type { ById } from '../../state/status';
import { isRecordAchieved, type JoinedLesson } from '../joinedLesson';
import type { LessonRecord, Lessons } from '../records';
import { isBattle } from '../traits';
import { isLessonVisible } from '../visibility';
import { inOrderOfRank } from './order';
import { getLessonsInSubTrack } from './trackPlacement';

type Maybe<T> = T | null | undefined;
type Records = ById<ActiveLesson>;

// By what the learner has done

/** Those that the learner may see. */
export const filterAvailableLessons = memo(
  <L extends JoinedLesson>(
    lessons: Lessons<L>,
    records: Maybe<Records>,
    integrationType?: Parameters<typeof isLessonVisible>[2],
  ): readonly L[] | null =>
    lessons ? valuesOf(lessons).filter((lesson) => isLessonVisible(lesson, records, integrationType)) : null,
);

/**
 * Makes a filter that looks up each lesson's record by the lesson's `_id`. Missing lessons give
 * null, which keeps them apart from a list in which nothing matches.
 */
const withRecordThat = (isWanted: (record: ActiveLesson) => boolean) =>
  memo(<L extends LessonRecord>(lessons: Lessons<L>, records: Maybe<Records>): readonly L[] | null =>
    lessons
      ? valuesOf(lessons).filter(({ _id }) => {
          // Without records, or without one for this lesson, the lesson is dropped whatever
          // `isWanted` says. A lesson that was never started is therefore neither ongoing nor
          // achieved.
          const record = records?.[_id];
          return !!record && isWanted(record);
        })
      : null,
  );

/**
 * The exact opposite of the achieved test, so a lesson with a record is in one of the two lists
 * and not in both.
 */
export const filterOngoingLessons = withRecordThat((record) => !isRecordAchieved(record));
export const filterAchievedLessons = withRecordThat(isRecordAchieved);

/** Those that are still to be achieved. */
export const filterAchieved = memo(<L extends JoinedLesson>(lessons: Lessons<L>): readonly L[] =>
  valuesOf(lessons).filter(({ lessonAchieved }) => !lessonAchieved),
);

/**
 * Reads the flag that was joined to the lesson, so it needs no records, unlike
 * `filterAchievedLessons`.
 */
export const getAchievedLessonsInLessons = memo(<L extends JoinedLesson>(lessons: Lessons<L>): readonly L[] =>
  valuesOf(lessons).filter(({ lessonAchieved }) => lessonAchieved),
);
export const getCompletedLessons = getAchievedLessonsInLessons;

/** Battles can't be part of a challenge that the learner sets for a day. */
export const filterAllowedForObjective = memo(<L extends LessonRecord>(lessons: Lessons<L>): readonly L[] =>
  valuesOf(lessons).filter((lesson) => !isBattle(lesson)),
);

// By author, group and track

export const filterFromCreatorId = memo(
  <L extends LessonRecord>(lessons: Lessons<L>, userId: string): readonly L[] =>
    valuesOf(lessons).filter(({ author }) => author?.user === userId || author?._userId === userId),
);

/**
 * A lesson without a list of groups is left out, as the optional call gives undefined. What is
 * left is put in order of rank.
 */
export const filterFromGroup = memo(
  <L extends LessonRecord>(lessons: Lessons<L>, groupId: string): readonly L[] =>
    inOrderOfRank(
      valuesOf(lessons).filter(({ _accessingUserGroupIds }) => _accessingUserGroupIds?.includes(groupId)),
    ),
);

/**
 * From an id to places in the list, in rising order. If the first lesson is in track 's' and the
 * second in 's' and 't', then 's' has [0, 1] and 't' has [1].
 */
type Places = ReadonlyMap<string, readonly number[]>;

/** One pass for all tracks or categories, of which a screen shows many at once: where in the list their lessons stand. */
const placesBy = (idsOf: (lesson: LessonRecord) => Maybe<readonly string[]>) =>
  memo((lessons: Lessons<LessonRecord>): Places => {
    const places = new Map<string, number[]>();
    for (const [place, lesson] of valuesOf(lessons).entries()) {
      for (const id of idsOf(lesson) ?? []) {
        // An id that a lesson names twice gets the same place twice; the set in `lessonsUnder`
        // makes that one again.
        const known = places.get(id);
        if (known) known.push(place);
        else places.set(id, [place]);
      }
    }
    return places;
  });

/**
 * Each index has a memo of its own, so reading by track and by category in turn doesn't push the
 * other index out.
 */
const byTrack = placesBy(({ _accessingTrackIds }) => _accessingTrackIds);
const byCategory = placesBy(({ categories }) => categories);

/** The lessons that stand under one of the ids, each once and in the list's order. */
function lessonsUnder<L extends LessonRecord>(
  ids: readonly string[],
  placesOf: (lessons: Lessons<L>) => Places,
  lessons: Lessons<L>,
): readonly L[] {
  // Must list the lessons in the same order as `placesBy` did, since the places are plain
  // positions in it.
  const list = valuesOf(lessons);
  // An id without lessons adds nothing, and a lesson under several ids is kept once. The places
  // come id by id, so they are not in order yet: 't' with [1] and then 's' with [0, 1] give 1, 0.
  const places = new Set(ids.flatMap((id) => placesOf(lessons).get(id) ?? []));
  // The comparison by number is needed because a plain sort compares as text and would put 10
  // before 9.
  return [...places].sort((a, b) => a - b).map((place) => list[place]);
}

/**
 * Sorted by rank, unlike `filterFromTracks`, which keeps the list's order even for a single id.
 */
export const filterFromTrack = memo(
  <L extends LessonRecord>(lessons: Lessons<L>, trackId: string): readonly L[] =>
    inOrderOfRank(lessonsUnder([trackId], byTrack, lessons)),
);

/** How many lessons of each track are not achieved yet. A track without lessons has no entry. */
export const countOpenLessonsByTrack = memo((lessons: Lessons<JoinedLesson>): ById<number> => {
  const isOpen = ({ lessonAchieved }: JoinedLesson) => !lessonAchieved;
  // The ids come from the index and not from the open lessons, so a track whose lessons are all
  // achieved has the entry 0. A lesson in two tracks counts in both.
  return Object.fromEntries(
    Array.from(byTrack(lessons).keys(), (trackId) => [
      trackId,
      lessonsUnder([trackId], byTrack, lessons).filter(isOpen).length,
    ]),
  );
});

const fromTracks = memo(<L extends LessonRecord>(lessons: Lessons<L>, trackIds: readonly string[]) =>
  lessonsUnder(trackIds, byTrack, lessons),
);

interface OfTracks<L> {
  readonly lessons: Lessons<L>;
  readonly tracksIds: Maybe<readonly string[]>;
}
/**
 * One shared list, so that calls without ids hand `fromTracks` the same argument each time instead
 * of a new empty array.
 */
const NO_IDS: readonly string[] = [];

/**
 * Takes the object apart before the memo, as callers may build a new object for each call while
 * the lessons and ids in it stay the same. Missing ids give no lessons, not all of them.
 */
export const filterFromTracks = <L extends LessonRecord>({ lessons, tracksIds }: OfTracks<L>): readonly L[] =>
  fromTracks(lessons, tracksIds ?? NO_IDS);
export const selectLessonsFromTracks = filterFromTracks;

export const selectLessonsFromGroup = <L extends LessonRecord>({
  lessons,
  groupId,
}: {
  readonly lessons: Lessons<L>;
  readonly groupId: string;
}): readonly L[] => filterFromGroup(lessons, groupId);

export const selectLessonsFromTrack = <L extends LessonRecord>({
  lessons,
  trackId,
}: {
  readonly lessons: Lessons<L>;
  readonly trackId: string;
}): readonly L[] => filterFromTrack(lessons, trackId);

export const filterFromSubTrack = <L extends LessonRecord>(
  lessons: Lessons<L>,
  subTrack: { readonly _id: string },
): readonly L[] => getLessonsInSubTrack(lessons, subTrack._id);

// By category

/** The lessons of one category by rank; all as they come when none is given. */
export const filterFromCategory = memo(
  <L extends LessonRecord>(lessons: Lessons<L>, categoryId: Maybe<string>, limit?: number): readonly L[] =>
    categoryId
      ? inOrderOfRank(lessonsUnder([categoryId], byCategory, lessons)).slice(0, limit)
      : valuesOf(lessons),
);

/**
 * A lesson in several of the categories comes once. No ids, or an empty list of them, lets every
 * lesson through.
 */
export const filterFromOneOfCategories = memo(
  <L extends LessonRecord>(lessons: Lessons<L>, categoryIds: Maybe<readonly string[]>): readonly L[] =>
    categoryIds?.length ? lessonsUnder(categoryIds, byCategory, lessons) : valuesOf(lessons),
);

/** The lessons of a category, and with the flag those of its sub-categories too. */
export const getLessonsFromCategory = memo(
  <L extends LessonRecord>(
    lessons: Lessons<L>,
    category: Maybe<CategoryRecord>,
    withSubCategories?: boolean,
  ): readonly L[] =>
    category && withSubCategories && category._childIds?.length
      ? filterFromOneOfCategories(lessons, filedUnder(category, true))
      : filterFromCategory(lessons, category?._id),
);

/** The sub-categories of a category that a lesson is in; null when there can be none. */
export const getSubcategoriesOfCategoryInLesson = memo(
  (
    lesson: Maybe<LessonRecord>,
    categories: Maybe<ById<CategoryRecord>>,
    categoryId: Maybe<string>,
  ): readonly CategoryRecord[] | null => {
    const childIds = categoryId && lookUp(categories, categoryId)?._childIds;
    // Null says that there is nothing to look for: the category has no sub-categories or the
    // lesson has no categories. When both have some but share none, the result is an empty list
    // instead.
    if (!categories || !childIds?.length || !lesson?.categories?.length) return null;
    // Keeps the order in which the lesson names its categories. An id that is a child but has no
    // record is dropped by the empty array in the last step.
    return lesson.categories
      .filter((id) => childIds.includes(id))
      .flatMap((id) => lookUp(categories, id) ?? []);
  },
);

// By text, type and media

const titleHolds = searchIn('title');
/**
 * Asked only of a lesson without a `title`: one whose `title` lacks the text is not found through
 * its `lessonTitle`.
 */
const lessonTitleHolds = searchIn('lessonTitle');

/** Whether a lesson's title holds the text, in any language. */
export const matchSearchValue = (lesson: Maybe<LessonRecord>, searchText: Maybe<string>): boolean =>
  !searchText ||
  (!!lesson && (titleHolds(lesson, searchText) || (!lesson.title && lessonTitleHolds(lesson, searchText))));

/**
 * The limit is applied after the search, so it counts matches and not lessons looked at. Without a
 * limit the slice keeps them all, and a limit of 0 gives none.
 */
export const filterLessonByCategoriesAndTextSearch = memo(
  <L extends LessonRecord>(
    lessons: Lessons<L>,
    searchText: Maybe<string>,
    categoryIds?: Maybe<readonly string[]>,
    limit?: number,
  ): readonly L[] =>
    filterFromOneOfCategories(lessons, categoryIds)
      .filter((lesson) => matchSearchValue(lesson, searchText))
      .slice(0, limit),
);

/**
 * Once types are chosen, a lesson without a type is left out.
 */
export const filterLessonsByTypes = memo(
  <L extends LessonRecord>(lessons: Lessons<L>, types: Maybe<readonly string[]>): readonly L[] =>
    types?.length ? valuesOf(lessons).filter(({ type }) => type && types.includes(type)) : valuesOf(lessons),
);

/**
 * One shared tag is enough; a lesson needn't have every chosen tag. One without tags is left out
 * as soon as any is chosen.
 */
export const filterLessonsByMediaTags = memo(
  <L extends LessonRecord>(lessons: Lessons<L>, mediaTags: Maybe<readonly string[]>): readonly L[] =>
    mediaTags?.length
      ? valuesOf(lessons).filter((lesson) => lesson.mediaTags?.some((tag) => mediaTags.includes(tag)))
      : valuesOf(lessons),
);
