import { memo } from '../common/memo';
import { reaches } from '../common/threshold';
import type { ActiveLesson } from '../progress/records';
import { answersTo, isQuestionAnswered } from '../quizzes/answers';
import { askableQuestions, isQuizzCompleted, isQuizzValid } from '../quizzes/quiz';
import { QUIZZ_NAMES, type QuizName } from '../quizzes/records';
import { isAnswerValid } from '../quizzes/validation';
import {
  chapterHasEndQuizz,
  chapterHasEntryQuizz,
  inChapter,
  nbEndQuizzQuestions,
  nbEntryQuizzQuestions,
  nbQuestions,
} from './content/chapterQuizzes';
import { pageTypeOf } from './content/pageTypes';
import { isScorm, isScormCompleted, isScormSuccess } from './content/scorm';
import type { MaybeChapter } from './records';

/** What these rules read of the learner's record. */
export type ChapterProgress = Pick<
  ActiveLesson,
  'answers' | 'entryQuizzAnswers' | 'drawQuestions' | 'viewedContent' | 'scormTrackings'
>;
type MaybeProgress = ChapterProgress | null | undefined;

/** The share that makes a success where a lesson or chapter names none. */
export const DEFAULT_SUCCESS_THRESHOLD = 0.5;

/** Whether there is anything to read. */
export function chapterHasAnyContent(chapter: MaybeChapter): boolean {
  if (!chapter?.type) return false;
  return pageTypeOf(chapter).text !== 'needed' || (!!chapter.name && !!chapter.content);
}

export function hasReadContent(chapter: MaybeChapter, record: MaybeProgress): boolean {
  if (!chapter || !record || (isScorm(chapter) && !isScormCompleted(chapter, record))) return false;
  return !!record.viewedContent?.some(({ _chapterId }) => _chapterId === chapter._id);
}

export const isEntryQuizzCompleted = (chapter: MaybeChapter, record: MaybeProgress): boolean =>
  !chapter?.entryQuizz || isQuizzCompleted(chapter.entryQuizz, record);

export const isEndQuizzCompleted = (chapter: MaybeChapter, record: MaybeProgress): boolean =>
  !chapter?.quizz || isQuizzCompleted(chapter.quizz, record);

/** Everything is answered, rightly or not, and everything is read. */
export const isChapterCompleted = (chapter: MaybeChapter, record: MaybeProgress): boolean =>
  (!chapterHasEndQuizz(chapter) || isEndQuizzCompleted(chapter, record)) &&
  (!chapterHasEntryQuizz(chapter) || isEntryQuizzCompleted(chapter, record)) &&
  (!isScorm(chapter) || isScormCompleted(chapter, record)) &&
  (!chapterHasAnyContent(chapter) || hasReadContent(chapter, record));

export const memoIsChapterCompleted = memo(isChapterCompleted);

export function nbCorrectAnswersByQuizzName(
  quizName: QuizName,
  chapter: MaybeChapter,
  record: MaybeProgress,
): number {
  const questions = askableQuestions(chapter?.[quizName]);
  return answersTo(quizName, record).filter((answer) => {
    const question = questions.find(({ _id }) => _id === answer._questionId);
    return isQuestionAnswered(answer) && isAnswerValid(question, answer);
  }).length;
}

export const nbCorrectAnswers = (chapter: MaybeChapter, record: MaybeProgress): number =>
  nbCorrectAnswersByQuizzName(QUIZZ_NAMES.BEFORE, chapter, record) +
  nbCorrectAnswersByQuizzName(QUIZZ_NAMES.AFTER, chapter, record);

export const nbAnswers = (chapter: MaybeChapter, record: MaybeProgress): number =>
  [QUIZZ_NAMES.BEFORE, QUIZZ_NAMES.AFTER]
    .flatMap((quizName) => answersTo(quizName, record))
    .filter((answer) => inChapter(chapter, answer)).length;

const successThreshold = (chapter: MaybeChapter): number =>
  chapter?.validationThreshold || DEFAULT_SUCCESS_THRESHOLD;

/** Enough right answers; a chapter without questions is succeeded when its package or its reading is. */
export function isChapterSuccess(chapter: MaybeChapter, record: MaybeProgress): boolean {
  const questions = nbQuestions(chapter, record);
  if (questions > 0) return reaches(nbCorrectAnswers(chapter, record) / questions, successThreshold(chapter));
  return isScorm(chapter) ? isScormSuccess(chapter, record) : hasReadContent(chapter, record);
}

export const memoIsChapterSuccess = memo(isChapterSuccess);

/** Every question answered right; without questions, the content read. */
export const isChapterCompleteSUccess = (chapter: MaybeChapter, record: MaybeProgress): boolean =>
  nbQuestions(chapter, record) > 0
    ? isQuizzValid(chapter?.entryQuizz, record) && isQuizzValid(chapter?.quizz, record)
    : hasReadContent(chapter, record);

export const isChapterEntryQuizzCompleteSuccess = (chapter: MaybeChapter, record: MaybeProgress): boolean =>
  nbCorrectAnswersByQuizzName(QUIZZ_NAMES.BEFORE, chapter, record) === nbEntryQuizzQuestions(chapter, record);

export const isChapterEndQuizzCompleteSuccess = (chapter: MaybeChapter, record: MaybeProgress): boolean =>
  nbCorrectAnswersByQuizzName(QUIZZ_NAMES.AFTER, chapter, record) === nbEndQuizzQuestions(chapter, record);

export const isChapterEntryQuizzSuccess = (chapter: MaybeChapter, record: MaybeProgress): boolean =>
  reaches(
    nbCorrectAnswersByQuizzName(QUIZZ_NAMES.BEFORE, chapter, record) / nbEntryQuizzQuestions(chapter, record),
    successThreshold(chapter),
  );

export const isChapterEndQuizzSuccess = (chapter: MaybeChapter, record: MaybeProgress): boolean =>
  reaches(
    nbCorrectAnswersByQuizzName(QUIZZ_NAMES.AFTER, chapter, record) / nbEndQuizzQuestions(chapter, record),
    successThreshold(chapter),
  );
