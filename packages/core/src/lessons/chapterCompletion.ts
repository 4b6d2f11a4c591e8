/*
 * Judges one chapter against the learner's run: whether it is read, completed or succeeded, and
 * how many answers are right. Completion asks whether everything is answered and read, success
 * whether the share of right answers reaches a threshold, so either can hold without the other.
 * The success rules build on the count of right answers per quiz, and fall back on the SCORM
 * package or the reading where a chapter asks nothing. The functions only read their arguments,
 * and both chapter and run may be missing.
 */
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

/** What these rules read of the learner's run. */
export type ChapterProgress = Pick<
  ActiveLesson,
  'answers' | 'entryQuizzAnswers' | 'drawQuestions' | 'viewedContent' | 'scormTrackings'
>;
type MaybeProgress = ChapterProgress | null | undefined;

/** The share that makes a success where a lesson or chapter names none. */
export const DEFAULT_SUCCESS_THRESHOLD = 0.5;

/** Whether there is anything to read. */
export function chapterHasAnyContent(chapter: MaybeChapter): boolean {
  // A page type that needs text has content only with both a name and a text. A standard page with
  // a title and an empty text therefore has nothing to read, and does not hold up completion.
  if (!chapter?.type) return false;
  return pageTypeOf(chapter).text !== 'needed' || (!!chapter.name && !!chapter.content);
}

export function hasReadContent(chapter: MaybeChapter, run: MaybeProgress): boolean {
  // An unfinished SCORM package is not read, even if the run has an entry for its chapter.
  if (!chapter || !run || (isScorm(chapter) && !isScormCompleted(chapter, run))) return false;
  // The entry alone decides; its own flag is not looked at.
  return !!run.viewedContent?.some(({ _chapterId }) => _chapterId === chapter._id);
}

/**
 * A quiz that does not exist counts as completed, even without a run.
 */
export const isEntryQuizzCompleted = (chapter: MaybeChapter, run: MaybeProgress): boolean =>
  !chapter?.entryQuizz || isQuizzCompleted(chapter.entryQuizz, run);

export const isEndQuizzCompleted = (chapter: MaybeChapter, run: MaybeProgress): boolean =>
  !chapter?.quizz || isQuizzCompleted(chapter.quizz, run);

/** Everything is answered, rightly or not, and everything is read. */
export const isChapterCompleted = (chapter: MaybeChapter, run: MaybeProgress): boolean =>
  (!chapterHasEndQuizz(chapter) || isEndQuizzCompleted(chapter, run)) &&
  (!chapterHasEntryQuizz(chapter) || isEntryQuizzCompleted(chapter, run)) &&
  (!isScorm(chapter) || isScormCompleted(chapter, run)) &&
  (!chapterHasAnyContent(chapter) || hasReadContent(chapter, run));

export const memoIsChapterCompleted = memo(isChapterCompleted);

/**
 * Counts answers, not questions, and only those to questions that this quiz asks. With the end
 * quiz asking b, c and d, right answers to b, a and x and a wrong one to c give 1: a and x are not
 * found among its questions.
 */
export function nbCorrectAnswersByQuizzName(
  quizName: QuizName,
  chapter: MaybeChapter,
  run: MaybeProgress,
): number {
  const questions = askableQuestions(chapter?.[quizName]);
  return answersTo(quizName, run).filter((answer) => {
    const question = questions.find(({ _id }) => _id === answer._questionId);
    return isQuestionAnswered(answer) && isAnswerValid(question, answer);
  }).length;
}

export const nbCorrectAnswers = (chapter: MaybeChapter, run: MaybeProgress): number =>
  nbCorrectAnswersByQuizzName(QUIZZ_NAMES.BEFORE, chapter, run) +
  nbCorrectAnswersByQuizzName(QUIZZ_NAMES.AFTER, chapter, run);

/**
 * Right or wrong, an answer counts if its question belongs to the chapter, whichever quiz it was
 * given in. A question answered in both quizzes therefore counts twice.
 */
export const nbAnswers = (chapter: MaybeChapter, run: MaybeProgress): number =>
  [QUIZZ_NAMES.BEFORE, QUIZZ_NAMES.AFTER]
    .flatMap((quizName) => answersTo(quizName, run))
    .filter((answer) => inChapter(chapter, answer)).length;

/**
 * A threshold of 0 is treated like a missing one and becomes 0.5.
 */
const successThreshold = (chapter: MaybeChapter): number =>
  chapter?.validationThreshold || DEFAULT_SUCCESS_THRESHOLD;

/** Enough right answers; a chapter without questions is succeeded when its package or its reading is. */
export function isChapterSuccess(chapter: MaybeChapter, run: MaybeProgress): boolean {
  // The run is needed for the number too, because a quiz may draw only some of its questions. With
  // 2 drawn out of 4 and one of them right the share is 1 / 2, which reaches 0.5 but not 0.6.
  const questions = nbQuestions(chapter, run);
  // Both quizzes are taken together, and open questions weigh like wrong answers. The check for
  // questions also keeps the division from having 0 below.
  if (questions > 0) return reaches(nbCorrectAnswers(chapter, run) / questions, successThreshold(chapter));
  return isScorm(chapter) ? isScormSuccess(chapter, run) : hasReadContent(chapter, run);
}

export const memoIsChapterSuccess = memo(isChapterSuccess);

/** Every question answered right; without questions, the content read. */
export const isChapterCompleteSUccess = (chapter: MaybeChapter, run: MaybeProgress): boolean =>
  nbQuestions(chapter, run) > 0
    ? isQuizzValid(chapter?.entryQuizz, run) && isQuizzValid(chapter?.quizz, run)
    : hasReadContent(chapter, run);

/**
 * Compares two counts, so an entry quiz with no questions and no right answers passes as 0 === 0.
 */
export const isChapterEntryQuizzCompleteSuccess = (chapter: MaybeChapter, run: MaybeProgress): boolean =>
  nbCorrectAnswersByQuizzName(QUIZZ_NAMES.BEFORE, chapter, run) === nbEntryQuizzQuestions(chapter, run);

export const isChapterEndQuizzCompleteSuccess = (chapter: MaybeChapter, run: MaybeProgress): boolean =>
  nbCorrectAnswersByQuizzName(QUIZZ_NAMES.AFTER, chapter, run) === nbEndQuizzQuestions(chapter, run);

export const isChapterEntryQuizzSuccess = (chapter: MaybeChapter, run: MaybeProgress): boolean =>
  reaches(
    nbCorrectAnswersByQuizzName(QUIZZ_NAMES.BEFORE, chapter, run) / nbEntryQuizzQuestions(chapter, run),
    successThreshold(chapter),
  );

/**
 * Measures the end quiz alone against the threshold of the whole chapter. With the one entry
 * question right and 1 of 3 end questions right, this share is 0.33 and fails at 0.5, while
 * isChapterSuccess sees 2 / 4 and passes.
 */
export const isChapterEndQuizzSuccess = (chapter: MaybeChapter, run: MaybeProgress): boolean =>
  reaches(
    nbCorrectAnswersByQuizzName(QUIZZ_NAMES.AFTER, chapter, run) / nbEndQuizzQuestions(chapter, run),
    successThreshold(chapter),
  );
