import { createSelector } from 'reselect';
import { getCategories } from '../categories/selectors';
import { filterValues, keyBy, lookUp, mapValues } from '../common/collection';
import { memo, memoLast } from '../common/memo';
import type { LessonSessionRecord } from '../liveSessions/records';
import type { ActiveLesson } from '../progress/records';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import {
  isRecordAchieved,
  type JoinedLesson,
  joinCategory,
  joinProgress,
  type LessonWithCategory,
} from './joinedLesson';
import { getRecordFinder } from './learnerRecords';
import { hasFeaturedLessons } from './lists/featured';
import { countOpenLessonsByTrack } from './lists/filters';
import { type LearnerLists, type ListSources, learnerLists } from './lists/learnerLists';
import type { LessonRecord, StoredChapters } from './records';

export const getPrivateLessons = (state: RootState): ById<LessonRecord> =>
  state.lessonsPrivate.lessonsPrivate;
export const getCatalogLessons = (state: RootState): ById<LessonRecord> => state.lessonsCatalog.lessons;
export const getExternalLessons = (state: RootState): ById<LessonRecord> => state.lessonsExternal.lessons;

const getChapters = (state: RootState): ById<StoredChapters> => state.lessonsChapters.chapters;
const getIntegrationType = (state: RootState) => state.appContext.integrationType;
const getChosenGroup = (state: RootState) => state.appContextNatif.userGroupId;

const getStoredRecords = (state: RootState): ById<ActiveLesson> => state.lessonsActive.lessonsActive;
const getQueuedRecords = (state: RootState): ById<ActiveLesson> => state.lessonsActive.lessonsActiveTemp;

/** The lists of the lessons that a selector gives, as they are after each change of the state. */
function selectLists<S extends LessonRecord, L extends JoinedLesson>(
  getLessons: (state: RootState) => readonly S[],
  toLists: (sources: ListSources<S>) => LearnerLists<L>,
): (state: RootState) => LearnerLists<L> {
  return createSelector(
    [getLessons, getChapters, getStoredRecords, getQueuedRecords, getIntegrationType],
    (lessons, chapters, stored, queued, integrationType) =>
      toLists({ lessons, chapters, stored, queued, integrationType }),
  );
}

// All lessons

/** Each lesson once: the learner's own copy before the external one, and that before the catalogue's. */
const getKnownLessons = createSelector(
  [getCatalogLessons, getExternalLessons, getPrivateLessons],
  (catalog, external, own): readonly LessonRecord[] => Object.values({ ...catalog, ...external, ...own }),
);

/** Those that the learner has started carry the learner's record and their chapters. */
const getLists = selectLists(
  getKnownLessons,
  learnerLists((lesson, record, chapters) => (record ? joinProgress(lesson, record, chapters) : lesson)),
);

/** The lessons that the learner may see, also those opened by a code. All that screens list or count is among them. */
export const getVisibleLessons = (state: RootState): readonly JoinedLesson[] => getLists(state).available;
/**
 * What cards of tracks show. To be compared by its entries: who holds the lessons in place of the counts draws again at
 * each answer, and keeps a whole earlier list of lessons in memory.
 */
export const getOpenLessonsByTrack = (state: RootState): ById<number> =>
  countOpenLessonsByTrack(getVisibleLessons(state));
/** Started and not finished, whether the learner may still see them or not. */
export const getAllOngoingLessons = (state: RootState): readonly JoinedLesson[] => getLists(state).ongoing;
export const getAllAchievedLessons = (state: RootState): readonly JoinedLesson[] => getLists(state).achieved;

/** `getVisibleLessons` without those that a code has opened. */
export const getAllAvailableLessons = createSelector(
  [getVisibleLessons],
  (lessons): readonly JoinedLesson[] => lessons.filter(({ visibilityMode }) => visibilityMode !== 'code'),
);

/** All lessons. Only those of `getAllAvailableLessons` carry record and chapters. */
export const getAllLessons = createSelector(
  [getKnownLessons, getAllAvailableLessons],
  (known, available): readonly JoinedLesson[] => {
    const joined = new Map(available.map((lesson) => [lesson._id, lesson]));
    return known.map((lesson) => joined.get(lesson._id) ?? lesson);
  },
);

// One lesson

const sourcesOf = (state: RootState): readonly ById<LessonRecord>[] => [
  getPrivateLessons(state),
  getExternalLessons(state),
  getCatalogLessons(state),
];

export const isLessonKnown = (state: RootState, lessonId: string): boolean =>
  sourcesOf(state).some((lessons) => lookUp(lessons, lessonId));

const joinOne = (state: RootState, lesson: LessonRecord | undefined): LessonWithCategory | undefined =>
  lesson &&
  joinCategory(
    joinProgress(lesson, getRecordFinder(state)(lesson._id), getChapters(state)[lesson._id]),
    getCategories(state),
  );

/** With all that belongs to it, whether the learner may see it or not; it takes as long with 2,000 lessons as with 20. */
export function getLessonFromId(
  state: RootState,
  lessonId: string | null | undefined,
): LessonWithCategory | undefined {
  if (!lessonId) return undefined;
  const source = sourcesOf(state).find((lessons) => lookUp(lessons, lessonId));
  return joinOne(state, lookUp(source, lessonId));
}

export const getPrivateLessonFromId = (
  state: RootState,
  lessonId: string | null | undefined,
): LessonWithCategory | undefined => joinOne(state, lookUp(getPrivateLessons(state), lessonId));

type LessonOfSession = Pick<LessonSessionRecord, '_lessonId'> | null | undefined;

export const lessonFromSession = (
  state: RootState,
  session: LessonOfSession,
): LessonWithCategory | undefined => getLessonFromId(state, session?._lessonId);

export const getLessonFromSession = <L extends LessonRecord>(
  lessons: ById<L> | null | undefined,
  session: LessonOfSession,
): L | undefined => lookUp(lessons, session?._lessonId);

// Private lessons

export const lessonsPrivateSelector = createSelector(
  [getPrivateLessons, getCategories],
  (lessons, categories): ById<LessonWithCategory> =>
    mapValues(lessons, (lesson) => joinCategory(lesson, categories)),
);

export interface LessonWithStoredChapters extends Omit<LessonRecord, 'chapters'> {
  readonly chapters: StoredChapters;
}

const NO_CHAPTERS: StoredChapters = [];
const withStoredChapters = memo(
  (lesson: LessonRecord, chapters: StoredChapters): LessonWithStoredChapters => ({ ...lesson, chapters }),
);

/** With their chapters as they are stored: by id or as a list, in any order. */
export const getPrivateLessonsWithChapters = createSelector(
  [getPrivateLessons, getChapters],
  (lessons, chapters): ById<LessonWithStoredChapters> =>
    mapValues(lessons, (lesson, id) => withStoredChapters(lesson, chapters[id] ?? NO_CHAPTERS)),
);

const isForGroup = ({ _accessingUserGroupIds: ids }: LessonRecord, groupId: string): boolean =>
  !!ids?.includes(groupId);

/** Those of the chosen group; all when none is chosen. */
export const lessonsPrivateForGroup = createSelector(
  [lessonsPrivateSelector, getChosenGroup],
  (lessons, groupId): ById<LessonWithCategory> =>
    groupId ? filterValues(lessons, (lesson) => isForGroup(lesson, groupId)) : lessons,
);

/** Whether there is any of these, without making their lists. */
export const hasPrivateLessons = createSelector(
  [getPrivateLessons, getChosenGroup],
  (lessons, groupId): boolean =>
    Object.values(lessons).some((lesson) => !groupId || isForGroup(lesson, groupId)),
);

const joinRecordAlone = memoLast(
  (lesson: LessonWithCategory, record: ActiveLesson): LessonWithCategory => ({
    ...lesson,
    lessonActive: record,
    ...(isRecordAchieved(record) && { lessonAchieved: record }),
  }),
);

const getPrivateLists = selectLists(
  createSelector([lessonsPrivateForGroup], (lessons) => Object.values(lessons)),
  learnerLists((lesson, record) => (record ? joinRecordAlone(lesson, record) : lesson)),
);

/** The size of `lessonsAchieved`, without making that object. */
export const getNumberOfAchievedLessons = (state: RootState): number =>
  getPrivateLists(state).achieved.length;

/** Made when it is read: with 2,000 lessons, making the object takes longer than finding what goes into it. */
const byId = memo(
  (lessons: readonly LessonWithCategory[]): ById<LessonWithCategory> => keyBy(lessons, '_id'),
);

export interface LessonData {
  readonly lessons: ById<LessonWithCategory>;
  /** Those that the learner may see. */
  readonly lessonsAvailable: ById<LessonWithCategory>;
  /** Started and not finished. */
  readonly lessonsActive: ById<LessonWithCategory>;
  readonly lessonsAchieved: ById<LessonWithCategory>;
}

/** The private lessons by id. Their chapters lie apart, see `getLessonFromId`. */
export const lessonDataSelector = createSelector(
  [getPrivateLists],
  ({ all, available, ongoing, achieved }): LessonData => ({
    get lessons() {
      return byId(all);
    },
    get lessonsAvailable() {
      return byId(available);
    },
    get lessonsActive() {
      return byId(ongoing);
    },
    get lessonsAchieved() {
      return byId(achieved);
    },
  }),
);

/** Also those that the learner may not see. */
export const unAchievedLessonSelector = createSelector(
  [(state: RootState) => getPrivateLists(state).all],
  (lessons): readonly LessonWithCategory[] => lessons.filter(({ lessonAchieved }) => !lessonAchieved),
);

/** `lessonsAvailable` as a list, which costs nothing to make. */
export const getAvailablePrivateLessons = (state: RootState): readonly LessonWithCategory[] =>
  getPrivateLists(state).available;
/** `lessonsAchieved` as a list. */
export const getAchievedPrivateLessons = (state: RootState): readonly LessonWithCategory[] =>
  getPrivateLists(state).achieved;

/** The same lessons as `getVisibleLessons` has them: with the chapters that a status circle needs. */
export const getPrivateLessonsWithProgress = createSelector(
  [getAvailablePrivateLessons, getVisibleLessons],
  (own, all): readonly JoinedLesson[] => {
    const joined = new Map(all.map((lesson) => [lesson._id, lesson]));
    return own.map((lesson) => joined.get(lesson._id) ?? lesson);
  },
);

export const hasAvailableLessons = (state: RootState): boolean => getPrivateLists(state).available.length > 0;

export const hasFeaturedAvailableLessons = (state: RootState): boolean =>
  hasFeaturedLessons(getPrivateLists(state).available);
