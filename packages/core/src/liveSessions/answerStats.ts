/*
 * Turns the server's counts for a live question into numbers to display. Each percentage getter
 * picks its own count and hands it to percentage, which divides by the participants counted for
 * that question. Missing counts are read as 0.
 */
import type { ChoiceValue } from '../quizzes/records';
import type { LiveAnswerStats } from './records';

export const getStatsForQuestion = (
  answerStats: readonly LiveAnswerStats[] | null | undefined,
  questionId: string | null | undefined,
): LiveAnswerStats | undefined => answerStats?.find(({ _questionId }) => _questionId === questionId);

export const getTotalNumberOfAnswers = (stats: LiveAnswerStats): number | undefined => stats.nbParticipants;

/**
 * Strict comparison keeps the number 0 and the string '0' apart, so a value must have the type
 * used in the stats.
 */
export const getNbAnswerForValue = (stats: LiveAnswerStats, value: ChoiceValue | undefined): number =>
  stats.values?.find(({ val }) => val === value)?.nb ?? 0;

export const getNbCorrectAnswers = (stats: LiveAnswerStats): number => stats.nbCorrectAnswers ?? 0;

export const getNbIncorrectAnswers = (stats: LiveAnswerStats): number => stats.nbIncorrectAnswers ?? 0;

/** 0 while nobody has answered. */
function percentage(stats: LiveAnswerStats, count: number): number {
  const total = getTotalNumberOfAnswers(stats);
  // Shares are rounded one by one and need not add up to 100: three answers with 1 of 3 each give
  // 33, together 99.
  return total ? Math.round((count / total) * 100) : 0;
}

export const getPercentageCorrectAnswers = (stats: LiveAnswerStats): number =>
  percentage(stats, getNbCorrectAnswers(stats));

export const getPercentageIncorrectAnswers = (stats: LiveAnswerStats): number =>
  percentage(stats, getNbIncorrectAnswers(stats));

export const getPercentagePerAnswer = (stats: LiveAnswerStats, value: ChoiceValue | undefined): number =>
  percentage(stats, getNbAnswerForValue(stats, value));
