import { createSelector } from 'reselect';
import type { CategoryRecord } from '../categories/records';
import { filterValues, mapValues, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import type { LessonSessionRecord } from '../liveSessions/records';
import type { ActiveLesson } from '../progress/records';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import { hasFeaturedLessons } from './featured';
import {
  isRecordAchieved,
  type JoinedLesson,
  type LessonWithCategory,
  withCategory,
  withChapters,
  withRecord,
} from './joinedLesson';
import { getRecordFinder } from './learnerRecords';
import type { LessonRecord, StoredChapters } from './records';
import { mayBeSeen } from './visibility';

export const getPrivateLessons = (state: RootState): ById<LessonRecord> =>
  state.lessonsPrivate.lessonsPrivate;
export const getCatalogLessons = (state: RootState): ById<LessonRecord> => state.lessonsCatalog.lessons;
export const getExternalLessons = (state: RootState): ById<LessonRecord> => state.lessonsExternal.lessons;

const getChapters = (state: RootState): ById<StoredChapters> => state.lessonsChapters.chapters;
const getCategories = (state: RootState): ById<CategoryRecord> => state.categories.categories;
const getIntegrationType = (state: RootState) => state.appContext.integrationType;
const getChosenGroup = (state: RootState) => state.appContextNatif.userGroupId;

/** A list that comes out equal stays the same object, so that what shows it is not drawn again. */
const keepEqual = {
  memoizeOptions: {
    resultEqualityCheck: (before: readonly unknown[], after: readonly unknown[]): boolean =>
      before.length === after.length && before.every((entry, i) => entry === after[i]),
  },
};

function joinCategory<L extends JoinedLesson>(lesson: L, categories: ById<CategoryRecord>) {
  const { category } = lesson;
  return withCategory(lesson, typeof category === 'string' ? categories[category] : category);
}

function joinProgress(
  lesson: LessonRecord,
  record: ActiveLesson | undefined,
  chapters: StoredChapters | undefined,
): JoinedLesson {
  const whole = chapters ? withChapters(lesson, chapters) : lesson;
  return record ? withRecord(whole, record) : whole;
}

// All lessons

/** Each lesson once: the learner's own copy before the external one, and that before the catalogue's. */
const getKnownLessons = createSelector(
  [getCatalogLessons, getExternalLessons, getPrivateLessons],
  (catalog, external, own): readonly LessonRecord[] => Object.values({ ...catalog, ...external, ...own }),
);

const getLists = createSelector(
  [getKnownLessons, getChapters, getRecordFinder, getIntegrationType],
  (lessons, chapters, findRecord, integrationType) => {
    const all: JoinedLesson[] = [];
    const available: JoinedLesson[] = [];
    const ongoing: JoinedLesson[] = [];
    const achieved: JoinedLesson[] = [];
    for (const lesson of lessons) {
      const record = findRecord(lesson._id);
      const isVisible = mayBeSeen(lesson, findRecord, integrationType);
      const joined = record && isVisible ? joinProgress(lesson, record, chapters[lesson._id]) : lesson;
      all.push(joined);
      if (isVisible) available.push(joined);
      if (record) (isRecordAchieved(record) ? achieved : ongoing).push(joined);
    }
    return { all, available, ongoing, achieved };
  },
);

/** Those that the learner may see and has started carry the learner's record and their chapters. */
export const getAllLessons = (state: RootState): readonly JoinedLesson[] => getLists(state).all;

export const getAllAvailableLessons = createSelector(
  [getLists],
  ({ available }): readonly JoinedLesson[] => available,
  keepEqual,
);

/** Started and not finished, whether the learner may still see them or not. */
export const getAllOngoingLessons = createSelector(
  [getLists],
  ({ ongoing }): readonly JoinedLesson[] => ongoing,
  keepEqual,
);

export const getAllAchievedLessons = createSelector(
  [getLists],
  ({ achieved }): readonly JoinedLesson[] => achieved,
  keepEqual,
);

// One lesson, in a time that does not depend on how many there are

const joinOne = (state: RootState, lesson: LessonRecord | undefined): LessonWithCategory | undefined =>
  lesson &&
  joinCategory(
    joinProgress(lesson, getRecordFinder(state)(lesson._id), getChapters(state)[lesson._id]),
    getCategories(state),
  );

export function getLessonFromId(
  state: RootState,
  lessonId: string | null | undefined,
): LessonWithCategory | undefined {
  if (!lessonId) return undefined;
  const sources = [getPrivateLessons(state), getExternalLessons(state), getCatalogLessons(state)];
  return joinOne(state, sources.find((lessons) => lessons[lessonId])?.[lessonId]);
}

export const getPrivateLessonFromId = (
  state: RootState,
  lessonId: string | null | undefined,
): LessonWithCategory | undefined =>
  lessonId ? joinOne(state, getPrivateLessons(state)[lessonId]) : undefined;

type LessonOfSession = Pick<LessonSessionRecord, '_lessonId'> | null | undefined;

export const lessonFromSession = (
  state: RootState,
  session: LessonOfSession,
): LessonWithCategory | undefined => getLessonFromId(state, session?._lessonId);

export const getLessonFromSession = <L extends LessonRecord>(
  lessons: ById<L> | null | undefined,
  session: LessonOfSession,
): L | undefined => (session ? lessons?.[session._lessonId] : undefined);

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

/** Those of the chosen group; all when none is chosen. */
export const lessonsPrivateForGroup = createSelector(
  [lessonsPrivateSelector, getChosenGroup],
  (lessons, groupId): ById<LessonWithCategory> =>
    groupId ? filterValues(lessons, ({ _accessingUserGroupIds: ids }) => !!ids?.includes(groupId)) : lessons,
);

const joinRecordAlone = memo(
  (lesson: LessonWithCategory, record: ActiveLesson): LessonWithCategory => ({
    ...lesson,
    lessonActive: record,
    ...(isRecordAchieved(record) && { lessonAchieved: record }),
  }),
);

const listOf = memo((lessons: ById<LessonWithCategory>) => valuesOf(lessons));

const getPrivateLists = createSelector(
  [(state: RootState) => listOf(lessonsPrivateForGroup(state)), getRecordFinder, getIntegrationType],
  (privateLessons, findRecord, integrationType) => {
    const lessons: LessonWithCategory[] = [];
    const lessonsAvailable: LessonWithCategory[] = [];
    const lessonsActive: LessonWithCategory[] = [];
    const lessonsAchieved: LessonWithCategory[] = [];
    for (const shell of privateLessons) {
      const record = findRecord(shell._id);
      const lesson = record ? joinRecordAlone(shell, record) : shell;
      lessons.push(lesson);
      if (mayBeSeen(lesson, findRecord, integrationType)) lessonsAvailable.push(lesson);
      if (record) (isRecordAchieved(record) ? lessonsAchieved : lessonsActive).push(lesson);
    }
    return { lessons, lessonsAvailable, lessonsActive, lessonsAchieved };
  },
);

type PrivateList = keyof ReturnType<typeof getPrivateLists>;

/** Making an object of 2,000 keys takes longer than finding what goes into it, so it is made when it is read. */
const byId = memo((lessons: readonly LessonWithCategory[]): ById<LessonWithCategory> => {
  const entries: Record<string, LessonWithCategory> = {};
  for (const lesson of lessons) entries[lesson._id] = lesson;
  return entries;
});

const privateList = (list: PrivateList) =>
  createSelector([getPrivateLists], (lists): readonly LessonWithCategory[] => lists[list], keepEqual);

/**
 * The private lessons by id: all, those that the learner may see, those in progress and those achieved. Their chapters
 * lie apart, see `getLessonFromId`.
 */
export const lessonDataSelector = createSelector(
  [
    privateList('lessons'),
    privateList('lessonsAvailable'),
    privateList('lessonsActive'),
    privateList('lessonsAchieved'),
  ],
  (lessons, available, active, achieved): Readonly<Record<PrivateList, ById<LessonWithCategory>>> => ({
    get lessons() {
      return byId(lessons);
    },
    get lessonsAvailable() {
      return byId(available);
    },
    get lessonsActive() {
      return byId(active);
    },
    get lessonsAchieved() {
      return byId(achieved);
    },
  }),
);

export const unAchievedLessonSelector = createSelector(
  [(state: RootState) => lessonDataSelector(state).lessons],
  (lessons): ById<LessonWithCategory> => filterValues(lessons, ({ lessonAchieved }) => !lessonAchieved),
);

export const hasAvailableLessons = (state: RootState): boolean =>
  Object.keys(lessonDataSelector(state).lessonsAvailable).length > 0;

export const hasFeaturedAvailableLessons = (state: RootState): boolean =>
  hasFeaturedLessons(lessonDataSelector(state).lessonsAvailable);
