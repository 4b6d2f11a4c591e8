/*
 * Checks the scoring on runs built by hand, without a store or a clock. `right` and `wrong` make
 * answers to questions in which 1 is the good choice, and `record` wraps them into a run. The
 * `lesson` and `run` further down give the parts of the sum different amounts (5, 10, 3, 7 and 4),
 * so a wrong total hints at the part that is missing.
 */
import { describe, expect, it } from 'vitest';
import type { LessonRecord } from '../lessons/records';
import type { QuestionRecord, QuizRecord } from '../quizzes/records';
import { nbLifeLeft } from './lives';
import type { ActiveLesson } from './records';
import {
  currentMaxScore,
  getBonusForQuestion,
  getPointsForQuestion,
  getSuccessRate,
  isAchieved,
  isLessonSucceeded,
  isPerfectScore,
  pointsWon,
} from './score';

const question = (_id: string, more: Partial<QuestionRecord> = {}): QuestionRecord => ({
  _id,
  type: 'simple',
  choices: [{ value: 1, good: true }, { value: 2 }],
  ...more,
});
const quiz = (...questions: QuestionRecord[]): QuizRecord => ({ questions });
const record = (more: Partial<ActiveLesson> = {}): ActiveLesson => ({ _lessonId: 'l', ...more });
/**
 * Without `time` the answer has no stamps and earns no bonus; the comparison with undefined lets a
 * time of 0 through.
 */
const right = (_questionId: string, time?: number) => ({
  _questionId,
  values: [1],
  ...(time !== undefined && { startTimeStamp: 1000, endTimeStamp: 1000 + time }),
});
const wrong = (_questionId: string) => ({ _questionId, values: [2] });

describe('the bonus for a fast answer', () => {
  // Values on both sides of each limit: the limit itself already belongs to the slower step.
  it.each([
    [0, 2],
    [9_999, 2],
    [10_000, 1],
    [14_999, 1],
    [15_000, 0],
  ])('of %i ms is %i', (time, bonus) => {
    const timed = question('q', { maxDelay: 30_000 });
    const answers = [right('q', time)];
    expect(getBonusForQuestion(timed, record({ answers }))).toBe(bonus);
    // A live session opens the bonus just as a time limit does; with neither, the same answer gets
    // 0.
    expect(getBonusForQuestion(question('q'), record({ answers, _lessonSessionId: 's' }))).toBe(bonus);
    expect(getBonusForQuestion(question('q'), record({ answers }))).toBe(0);
    expect(getPointsForQuestion(timed, record({ answers }))).toBe(10 + bonus);
  });

  it('comes neither with a wrong answer nor with an opinion, nor from the other quiz', () => {
    const timed = question('q', { maxDelay: 1 });
    const fast = { startTimeStamp: 0, endTimeStamp: 1 };
    const played = record({ answers: [{ ...wrong('q'), ...fast }] });
    // The reply took 1 ms but is wrong, and without base points no bonus is added.
    expect(getPointsForQuestion(timed, played)).toBe(0);
    // Looks among the entry quiz's answers, where q has none.
    expect(getBonusForQuestion(timed, played, true)).toBe(0);
    expect(getPointsForQuestion({ ...timed, survey: true }, record({ answers: [right('q', 1)] }))).toBe(0);
  });
});

const lesson: LessonRecord = {
  _id: 'l',
  chapters: [
    { _id: 'a', points: 7, entryQuizz: quiz(question('a1')), quizz: { ...quiz(question('a2')), points: 3 } },
    { _id: 'b', quizz: quiz(question('b1', { points: 4 }), question('b2')) },
    { _id: 'c', type: 'standard', name: 'Read', content: 'me' },
  ],
};
/**
 * Chapter a is all right, b is half right and c has not been read.
 */
const run = record({
  entryQuizzAnswers: [right('a1')],
  answers: [right('a2'), right('b1'), wrong('b2')],
});

it('adds up questions, complete quizzes, succeeded chapters and the end of the lesson', () => {
  // In order: a1 in the entry quiz, a2, the complete quiz of a, chapter a, and b1 with its own 4
  // points, together 29.
  expect(pointsWon(lesson, run)).toBe(5 + 10 + 3 + 7 + 4);
  expect(pointsWon(lesson, { ...run, achieved: 100 })).toBe(29 + 10);
  expect(pointsWon({ ...lesson, points: 50 }, { ...run, achieved: 100 })).toBe(29 + 50);
  // Drops the 7 for the chapter and the 10 for the end, but keeps the 3 for the complete quiz: 22.
  expect(pointsWon(lesson, { ...run, achieved: 100 }, true)).toBe(5 + 10 + 3 + 4);
  expect(pointsWon({ ...lesson, useExternalResults: true }, { ...run, score: 42 })).toBe(42);
  expect(pointsWon(lesson, undefined)).toBe(0);
});

it('judges a run by the succeeded among the chapters that have a quiz', () => {
  // One of the two chapters with a quiz succeeds, which is 0.5: enough by default, too little for
  // 0.6.
  const half = record({ answers: [right('b1'), wrong('b2')] });
  const read = record({ viewedContent: [{ _chapterId: 'c', viewd: true }] });
  const cases: [boolean, ActiveLesson, Partial<LessonRecord>][] = [
    [true, run, {}],
    [true, half, {}],
    [false, half, { validationThreshold: 0.6 }],
    [true, read, { chapters: lesson.chapters?.slice(2) }],
    [false, record(), { chapters: lesson.chapters?.slice(2) }],
    [true, record({ stats: { success: 1 } }), { chapters: [] }],
    [true, record({ achieved: 100 }), { useExternalResults: true }],
    [false, { ...run, achieved: 60 }, { useExternalResults: true }],
  ];
  for (const [succeeded, played, more] of cases) {
    expect(isLessonSucceeded(played, { ...lesson, ...more })).toBe(succeeded);
  }
  // Two of three chapters: here c counts in the divisor although it has no quiz.
  expect(getSuccessRate(lesson, run)).toBeCloseTo(66.67, 1);
  expect(getSuccessRate({}, run)).toBe(0);
});

it('knows the best score so far, and a perfect one', () => {
  const done = { ...run, achieved: 100 };
  expect(currentMaxScore(done)).toBe(5 + 3 * 10 + 10);
  expect(isPerfectScore({ ...done, score: 45 })).toBe(true);
  // 35 is the most for these four answers, but the run is not finished.
  expect(isPerfectScore({ ...run, score: 35 })).toBe(false);
  expect(isPerfectScore(record({ achieved: 100, score: 0 }))).toBe(false);
  expect(isAchieved({ lessonActive: done })).toBe(true);
  expect(isAchieved(undefined, done)).toBe(false);
});

it('counts the lives that went on any question of the same quiz', () => {
  const chapter = { quizz: { ...quiz(question('a'), question('b')), lifeNumber: 3 }, entryQuizz: quiz() };
  // Two of these replies are to questions of the end quiz, so its 3 lives become 1; `elsewhere`
  // costs nothing.
  const played = record({ archivedAnswers: [wrong('a'), wrong('b'), wrong('elsewhere')] });
  expect(nbLifeLeft(lesson, chapter, 'quizz', played)).toBe(1);
  expect(nbLifeLeft(lesson, chapter, 'entryQuizz', played)).toBe(1);
});
