import { createSelector } from 'reselect';
import { filterValues, mapValues } from '../common/collection';
import { memo } from '../common/memo';
import type { ActiveLesson } from '../progress/records';
import { allActiveLessons } from '../progress/selectors';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import { isRecordAchieved } from './joinedLesson';
import type { FindRecord } from './visibility';

const withAnswerLists = memo(
  (record: ActiveLesson): ActiveLesson => ({
    ...record,
    answers: record.answers ?? [],
    entryQuizzAnswers: record.entryQuizzAnswers ?? [],
  }),
);

/** What is kept apart is not empty but unknown; and after years that is most of all records, which a start would copy. */
const complete = (record: ActiveLesson): ActiveLesson =>
  record.isKeptApart || (record.answers && record.entryQuizzAnswers) ? record : withAnswerLists(record);

const completeAll = memo(
  (records: ById<ActiveLesson>): ById<ActiveLesson> =>
    mapValues(
      filterValues(records, ({ _lessonId }) => !!_lessonId),
      complete,
    ),
);

/** The learner's records by lesson, ready to be read: each has its lists of answers. */
export const activeLessonSelector = ({ lessonsActive }: RootState): ById<ActiveLesson> =>
  // The stored records are many and rarely change, the queued ones are few.
  allActiveLessons({
    lessonsActive: completeAll(lessonsActive.lessonsActive),
    lessonsActiveTemp: completeAll(lessonsActive.lessonsActiveTemp),
  });

/** Finds records without a map of all: making one at each answer would take longer the more lessons there are. */
export const recordFinder = memo(
  (stored: ById<ActiveLesson>, queued: ById<ActiveLesson>): FindRecord =>
    (lessonId) => {
      // Looking for a key that is missing takes long, and the queue lacks most.
      const record = (Object.hasOwn(queued, lessonId) ? queued : stored)[lessonId];
      return record?._lessonId ? complete(record) : undefined;
    },
);

export const getRecordFinder = ({ lessonsActive }: RootState): FindRecord =>
  recordFinder(lessonsActive.lessonsActive, lessonsActive.lessonsActiveTemp);

export const achievedLessonSelector = createSelector([activeLessonSelector], (records) =>
  filterValues(records, isRecordAchieved),
);
