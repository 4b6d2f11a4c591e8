/*
 * Turns the answers of a run into points and judges whether the lesson is succeeded. Points add up
 * from below: a question's worth and its bonus go into the quiz, quizzes into the chapter,
 * chapters into the lesson, and a finished run adds its share. `quizOnly` is handed down to leave
 * out what is not earned in a quiz; `inEntryQuizz` selects the worth of a question and the list in
 * which its timed answer is looked up. A missing run counts as one without answers.
 */
import { memo } from '../common/memo';
import { sumOf } from '../common/sum';
import { reaches } from '../common/threshold';
import { DEFAULT_SUCCESS_THRESHOLD, isChapterSuccess } from '../lessons/chapterCompletion';
import { getNbChapterSucceeded } from '../lessons/completion';
import {
  chapterHasEndQuizz,
  chapterHasEntryQuizz,
  chapterSuccessPoints,
} from '../lessons/content/chapterQuizzes';
import { getNbChapterWithQuizz } from '../lessons/content/lessonQuizzes';
import { pointsForCompletingLesson } from '../lessons/content/points';
import type { JoinedLesson } from '../lessons/joinedLesson';
import type { ChapterRecord, LessonRecord } from '../lessons/records';
import { findAnswer, isQuestionAnswerValid } from '../quizzes/answers';
import { askableQuestions, baseQuizzPoints, isQuizzValid } from '../quizzes/quiz';
import type { QuestionRecord, QuizRecord } from '../quizzes/records';
import { getPoints, isQuestionNeutral } from '../quizzes/validation';
import type { ActiveLesson } from './records';
import { isFinished } from './traits';

/**
 * The limits are exclusive: 9_999 ms bring 2 points, 10_000 bring 1 and 15_000 none.
 */
export const SUPERFAST_DELAY_MS = 10_000;
export const SUPERFAST_BONUS = 2;
export const FAST_DELAY_MS = 15_000;
export const FAST_BONUS = 1;
/** When the bar that shows the time of a question has run out. */
export const READ_DELAY_MS = 30_000;

type MaybeRun = ActiveLesson | null | undefined;
type ScoredLesson = Pick<LessonRecord, 'chapters' | 'points' | 'useExternalResults' | 'validationThreshold'>;

/** What a fast answer brings on top, in a live session or to a question with a time limit. */
export function getBonusForQuestion(question: QuestionRecord, run: MaybeRun, inEntryQuizz = false): number {
  if (!question.maxDelay && !run?._lessonSessionId) return 0;
  const answer = findAnswer(inEntryQuizz ? run?.entryQuizzAnswers : run?.answers, question._id);
  // A question that was shown but not answered has a start and no end. The start is compared with
  // undefined because 0 is a valid one.
  if (!answer?.endTimeStamp || answer.startTimeStamp === undefined || isQuestionNeutral(question)) return 0;
  const time = answer.endTimeStamp - answer.startTimeStamp;
  if (time < SUPERFAST_DELAY_MS) return SUPERFAST_BONUS;
  return time < FAST_DELAY_MS ? FAST_BONUS : 0;
}

export const getBasePointsForQuestion = (
  question: QuestionRecord,
  run: MaybeRun,
  inEntryQuizz = false,
): number => (isQuestionAnswerValid(question, run) ? getPoints(question, inEntryQuizz) : 0);

export function getPointsForQuestion(question: QuestionRecord, run: MaybeRun, inEntryQuizz = false): number {
  const points = getBasePointsForQuestion(question, run, inEntryQuizz);
  // The bonus does not ask whether the answer is right, so the check for 0 keeps a fast wrong one
  // from scoring. A right answer worth 10 that took 12_000 ms brings 11.
  return points && points + getBonusForQuestion(question, run, inEntryQuizz);
}

/**
 * The quiz's own points need the whole quiz to be valid, while its questions count one by one:
 * with one of two wrong, the other still scores.
 */
export const getPointsForQuizz = (
  quiz: QuizRecord | null | undefined,
  run: MaybeRun,
  inEntryQuizz = false,
): number =>
  (isQuizzValid(quiz, run) ? baseQuizzPoints(quiz) : 0) +
  sumOf(askableQuestions(quiz), (question) => getPointsForQuestion(question, run, inEntryQuizz));

export const getChapterPoints = (chapter: ChapterRecord, run: MaybeRun, quizOnly = false): number =>
  (!quizOnly && isChapterSuccess(chapter, run) ? chapterSuccessPoints(chapter) : 0) +
  (chapterHasEntryQuizz(chapter) ? getPointsForQuizz(chapter.entryQuizz, run, true) : 0) +
  (chapterHasEndQuizz(chapter) ? getPointsForQuizz(chapter.quizz, run) : 0);

export const getChaptersPoints = (
  lesson: ScoredLesson | null | undefined,
  run: MaybeRun,
  quizOnly = false,
): number => sumOf(lesson?.chapters, (chapter) => getChapterPoints(chapter, run, quizOnly));

/** The learner's points in a lesson, or those for its questions alone. */
export const pointsWon = memo(
  (lesson: ScoredLesson | null | undefined, run: MaybeRun, quizOnly?: boolean): number => {
    // The score is taken as it stands, even when only the questions are asked for.
    if (lesson?.useExternalResults) return run?.score ?? 0;
    const completion = !quizOnly && isFinished(run) ? pointsForCompletingLesson(lesson) : 0;
    return getChaptersPoints(lesson, run, quizOnly) + completion;
  },
);

/** The most that the answers given so far can have brought. */
export const currentMaxScore = (run: MaybeRun): number =>
  5 * (run?.entryQuizzAnswers?.length ?? 0) + 10 * (run?.answers?.length ?? 0) + (isFinished(run) ? 10 : 0);

/**
 * Needs the exact sum: one entry answer and three others in a finished run make 5 + 30 + 10 = 45.
 * A score that is missing or 0 does not qualify.
 */
export const isPerfectScore = (run: MaybeRun): boolean =>
  isFinished(run) && !!run?.score && run.score === currentMaxScore(run);

/** Enough chapters are succeeded, measured by those that have a quiz. */
export const isLessonSucceeded = memo((run: MaybeRun, lesson: ScoredLesson | null | undefined): boolean => {
  if (lesson?.useExternalResults) return isFinished(run);
  // Without chapters to count, the run's own stats decide.
  if (!lesson?.chapters?.length) return !!run?.stats?.success;
  const succeeded = getNbChapterSucceeded(lesson, run);
  // Without any quiz one chapter that was read is enough.
  if (succeeded === 0) return false;
  // Without a quiz the divisor is 0, and one success gives Infinity, above any finite threshold;
  // the return above keeps out 0 / 0, which is NaN. A threshold of 0 counts as not set and gives
  // way to the default.
  return reaches(
    succeeded / getNbChapterWithQuizz(lesson),
    lesson.validationThreshold || DEFAULT_SUCCESS_THRESHOLD,
  );
});

/** In percent. */
export const getSuccessRate = (lesson: ScoredLesson | null | undefined, run: MaybeRun): number =>
  lesson?.chapters?.length ? (getNbChapterSucceeded(lesson, run) / lesson.chapters.length) * 100 : 0;

/** Without a run, the one that the lesson brings along counts. */
export const isAchieved = (
  lesson: Pick<JoinedLesson, 'lessonActive'> | null | undefined,
  run: MaybeRun = lesson?.lessonActive,
): boolean => !!lesson && isFinished(run);
