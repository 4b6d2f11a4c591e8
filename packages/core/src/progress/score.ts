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
import { isFinished } from './attempts';
import type { ActiveLesson } from './records';

export const SUPERFAST_DELAY_MS = 10_000;
export const SUPERFAST_BONUS = 2;
export const FAST_DELAY_MS = 15_000;
export const FAST_BONUS = 1;
/** When the bar that shows the time of a question has run out. */
export const READ_DELAY_MS = 30_000;

type MaybeRecord = ActiveLesson | null | undefined;
type ScoredLesson = Pick<LessonRecord, 'chapters' | 'points' | 'useExternalResults' | 'validationThreshold'>;

/** What a fast answer brings on top, in a live session or to a question with a time limit. */
export function getBonusForQuestion(
  question: QuestionRecord,
  record: MaybeRecord,
  inEntryQuizz = false,
): number {
  if (!question.maxDelay && !record?._lessonSessionId) return 0;
  const answer = findAnswer(inEntryQuizz ? record?.entryQuizzAnswers : record?.answers, question._id);
  if (!answer?.endTimeStamp || answer.startTimeStamp === undefined || isQuestionNeutral(question)) return 0;
  const time = answer.endTimeStamp - answer.startTimeStamp;
  if (time < SUPERFAST_DELAY_MS) return SUPERFAST_BONUS;
  return time < FAST_DELAY_MS ? FAST_BONUS : 0;
}

export const getBasePointsForQuestion = (
  question: QuestionRecord,
  record: MaybeRecord,
  inEntryQuizz = false,
): number => (isQuestionAnswerValid(question, record) ? getPoints(question, inEntryQuizz) : 0);

export function getPointsForQuestion(
  question: QuestionRecord,
  record: MaybeRecord,
  inEntryQuizz = false,
): number {
  const points = getBasePointsForQuestion(question, record, inEntryQuizz);
  return points && points + getBonusForQuestion(question, record, inEntryQuizz);
}

export const getPointsForQuizz = (
  quiz: QuizRecord | null | undefined,
  record: MaybeRecord,
  inEntryQuizz = false,
): number =>
  (isQuizzValid(quiz, record) ? baseQuizzPoints(quiz) : 0) +
  sumOf(askableQuestions(quiz), (question) => getPointsForQuestion(question, record, inEntryQuizz));

export const getChapterPoints = (chapter: ChapterRecord, record: MaybeRecord, quizOnly = false): number =>
  (!quizOnly && isChapterSuccess(chapter, record) ? chapterSuccessPoints(chapter) : 0) +
  (chapterHasEntryQuizz(chapter) ? getPointsForQuizz(chapter.entryQuizz, record, true) : 0) +
  (chapterHasEndQuizz(chapter) ? getPointsForQuizz(chapter.quizz, record) : 0);

export const getChaptersPoints = (
  lesson: ScoredLesson | null | undefined,
  record: MaybeRecord,
  quizOnly = false,
): number => sumOf(lesson?.chapters, (chapter) => getChapterPoints(chapter, record, quizOnly));

/** The learner's points in a lesson, or those for its questions alone. */
export const pointsWon = memo(
  (lesson: ScoredLesson | null | undefined, record: MaybeRecord, quizOnly?: boolean): number => {
    if (lesson?.useExternalResults) return record?.score ?? 0;
    const completion = !quizOnly && isFinished(record) ? pointsForCompletingLesson(lesson) : 0;
    return getChaptersPoints(lesson, record, quizOnly) + completion;
  },
);

/** The most that the answers given so far can have brought. */
export const currentMaxScore = (record: MaybeRecord): number =>
  5 * (record?.entryQuizzAnswers?.length ?? 0) +
  10 * (record?.answers?.length ?? 0) +
  (isFinished(record) ? 10 : 0);

export const isPerfectScore = (record: MaybeRecord): boolean =>
  isFinished(record) && !!record?.score && record.score === currentMaxScore(record);

/** Enough chapters are succeeded, measured by those that have a quiz. */
export const isLessonSucceeded = memo(
  (record: MaybeRecord, lesson: ScoredLesson | null | undefined): boolean => {
    if (lesson?.useExternalResults) return isFinished(record);
    if (!lesson?.chapters?.length) return !!record?.stats?.success;
    const succeeded = getNbChapterSucceeded(lesson, record);
    // Without any quiz one chapter that was read is enough.
    if (succeeded === 0) return false;
    return reaches(
      succeeded / getNbChapterWithQuizz(lesson),
      lesson.validationThreshold || DEFAULT_SUCCESS_THRESHOLD,
    );
  },
);

/** In percent. */
export const getSuccessRate = (lesson: ScoredLesson | null | undefined, record: MaybeRecord): number =>
  lesson?.chapters?.length ? (getNbChapterSucceeded(lesson, record) / lesson.chapters.length) * 100 : 0;

/** Without a record, the one that the lesson brings along counts. */
export const isAchieved = (
  lesson: Pick<JoinedLesson, 'lessonActive'> | null | undefined,
  record: MaybeRecord = lesson?.lessonActive,
): boolean => !!lesson && isFinished(record);
