/*
 * Adds up what a lesson can give: the points of its chapters and, unless only questions count,
 * those for completing it.
 */
import { memo } from '../../common/memo';
import { sumOf } from '../../common/sum';
import type { LessonRecord } from '../records';
import { getPoints } from './chapterQuizzes';

const DEFAULT_COMPLETION_POINTS = 10;

type MaybeLesson = Pick<LessonRecord, 'chapters' | 'points'> | null | undefined;

/**
 * Points of 0 count as unset, too, and give the default of 10.
 */
export const pointsForCompletingLesson = (lesson: MaybeLesson): number =>
  lesson?.points || DEFAULT_COMPLETION_POINTS;

/** The most that the lesson can give, or its questions alone. */
export const totalScore = memo(
  (lesson: MaybeLesson, questionsOnly?: boolean): number =>
    sumOf(lesson?.chapters, (chapter) => getPoints(chapter, questionsOnly)) +
    (questionsOnly ? 0 : pointsForCompletingLesson(lesson)),
);
