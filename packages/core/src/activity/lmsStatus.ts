/*
 * Works out of the state what an embedding platform is told: points, session status and
 * completion. getLmsData gathers the integration, the lessons and the learner’s records, getRuns
 * picks the lessons concerned and pairs them with their records, and the exported results are
 * derived from these. All are selectors, so unchanged input gives back the earlier result.
 */
import { createSelector } from 'reselect';
import { mapValues } from '../common/collection';
import { memo } from '../common/memo';
import { sumOf } from '../common/sum';
import { totalScore } from '../lessons/content/points';
import { orderChapters } from '../lessons/content/storedForm';
import { filterFromTrack } from '../lessons/lists/filters';
import type { LessonRecord } from '../lessons/records';
import { getPrivateLessonsWithChapters, type LessonWithStoredChapters } from '../lessons/selectors';
import type { ActiveLesson } from '../progress/records';
import { isLessonSucceeded, pointsWon } from '../progress/score';
import { selectAllActiveLessons } from '../progress/selectors';
import type { RootState } from '../state/rootState';

// What a learning platform that embeds one lesson or one track wants to know of the learner

const withChapters = memo(
  (lesson: LessonWithStoredChapters): LessonRecord => ({
    ...lesson,
    chapters: orderChapters(lesson.chapters),
  }),
);

const getLessons = createSelector([getPrivateLessonsWithChapters], (lessons) =>
  mapValues(lessons, withChapters),
);

export const getLmsData = createSelector(
  [
    ({ appContext }: RootState) => appContext.integrationType,
    ({ appContext }: RootState) => appContext.integrationId,
    getLessons,
    selectAllActiveLessons,
  ],
  (integrationType, integrationId = '', lessons, lessonsActive) => ({
    integrationType,
    integrationId,
    lessons,
    lessonsActive,
  }),
);

interface Run {
  /**
   * A lesson that was not begun stays in the list with its record undefined, so that it counts
   * against the learner.
   */
  readonly lesson: LessonRecord;
  readonly record: ActiveLesson | undefined;
}

/** The lessons that the platform shows, with the learner's records. */
const getRuns = createSelector(
  [getLmsData],
  ({ integrationType, integrationId, lessons, lessonsActive }): readonly Run[] => {
    // For a track the id is that of the track, so this lookup matters only to the other types. An
    // unknown id gives no runs.
    const one = lessons[integrationId];
    const shown =
      integrationType === 'sco-track' ? filterFromTrack(lessons, integrationId) : one ? [one] : [];
    return shown.map((lesson) => ({ lesson, record: lessonsActive[lesson._id] }));
  },
);

export interface ModulePoints {
  readonly raw: number;
  readonly min: number;
  readonly max: number;
}

const getType = (state: RootState) => getLmsData(state).integrationType;

const NO_POINTS: ModulePoints = { raw: 0, min: 0, max: 0 };

/** Those for the questions alone. */
export const lmsModulePoints = createSelector([getType, getRuns], (type, runs): ModulePoints => {
  if (type !== 'sco-lesson' && type !== 'sco-track') return NO_POINTS;
  // A lesson without a record adds 0 to raw but its full score to max: of two lessons worth 10,
  // one answered well gives 10 of 20.
  return {
    raw: sumOf(runs, ({ lesson, record }) => (record ? pointsWon(lesson, record, true) : 0)),
    min: 0,
    max: sumOf(runs, ({ lesson }) => totalScore(lesson, true)),
  };
});

export type SessionStatus = 'incomplete' | 'passed' | 'failed';

/**
 * A verdict needs achieved at 100 in every run, so 100 and 40 is incomplete. every holds for an
 * empty list, hence a track without lessons passes, while a sco-lesson needs a run.
 */
export const lmsGetSessionStatus = createSelector([getType, getRuns], (type, runs): SessionStatus => {
  const isShown = type === 'sco-track' || (type === 'sco-lesson' && runs.length > 0);
  if (!isShown || !runs.every(({ record }) => record?.achieved === 100)) return 'incomplete';
  return runs.every(({ lesson, record }) => isLessonSucceeded(record, lesson)) ? 'passed' : 'failed';
});

export type CompletionStatus = 'completed' | 'incomplete';

/** A lesson has to be finished; of a track's lessons, each has to be begun. */
export const lmsCompletionStatus = createSelector(
  [getLmsData, getRuns],
  ({ integrationType, integrationId, lessonsActive }, runs): CompletionStatus | undefined => {
    if (!integrationType || !integrationId) return 'incomplete';
    // A missing record and a missing achieved both count as not begun.
    const achieved = (record: ActiveLesson | undefined) => record?.achieved ?? 0;
    switch (integrationType) {
      case 'sco-track':
        // 100 and 40 is completed, 100 and a lesson without a record is not.
        return runs.every(({ record }) => achieved(record) !== 0) ? 'completed' : 'incomplete';
      case 'sco-lesson':
        // Read by id from the records, so it does not depend on the lesson itself being known.
        return achieved(lessonsActive[integrationId]) >= 100 ? 'completed' : 'incomplete';
      default:
        return undefined;
    }
  },
);
