/*
 * Works out which lessons a timed challenge can still offer. The available lessons are narrowed by
 * achievement, by objective and by whether the learner's records let them be started, and what is
 * left is sorted by rank.
 */
import { memo } from '../common/memo';
import type { RootState } from '../state/rootState';
import type { JoinedLesson } from './joinedLesson';
import { getRecordFinder } from './learnerRecords';
import { filterAchieved, filterAllowedForObjective } from './lists/filters';
import { sortLessonsByRank } from './lists/order';
import { lessonDataSelector } from './selectors';
import { canBeStarted, type FindRecord } from './visibility';

/**
 * The finder is passed in instead of being looked up here, so that memo gets it among the
 * arguments the result depends on.
 */
const filterStartable = memo((lessons: readonly JoinedLesson[], findRecord: FindRecord) =>
  lessons.filter((lesson) => canBeStarted(lesson, findRecord)),
);

/** What a challenge against the clock can still offer, in the order in which it does. */
export const getRemainingLessons = (state: RootState): readonly JoinedLesson[] =>
  sortLessonsByRank(
    filterStartable(
      filterAllowedForObjective(filterAchieved(lessonDataSelector(state).lessonsAvailable)),
      getRecordFinder(state),
    ),
  );
