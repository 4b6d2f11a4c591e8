/*
 * Answers with yes or no whether lessons, chapters, quizzes and questions can be published, and
 * adds direct checks on flash cards, slides, gaps and the general details of a lesson. The first
 * group reduces a quality report to one answer: a single ERROR item makes it false. The direct
 * checks read the record itself and give no reason for a refusal.
 */
import type { ChapterRecord, FlashCard, LessonRecord, Slide } from '../lessons/records';
import type { ChoiceRecord, Gap, QuestionRecord, QuizName } from '../quizzes/records';
import { getChapterQualityReport } from './quality/chapterReport';
import { getLessonQualityReport } from './quality/lessonReport';
import { getQuestionQualityReport } from './quality/questionReport';
import { getQuizzQualityReport } from './quality/quizReport';
import type { QualityReport } from './quality/report';

// Whether content can be published; warnings do not stand in the way

const isClean = (report: QualityReport): boolean => report.every(({ status }) => status !== 'ERROR');

export const isLessonValid = (lesson: LessonRecord): boolean => isClean(getLessonQualityReport(lesson));

/** With the flag without its content pages and quizzes. */
export const isChapterValid = (chapter: ChapterRecord, chapterIndex?: number, pageOnly?: boolean): boolean =>
  isClean(getChapterQualityReport(chapter, chapterIndex, ['chapters'], pageOnly));

/**
 * Covers the questions as well, so an error in one of them makes the whole quiz invalid.
 */
export const isQuizzValid = (chapter: ChapterRecord, chapterIndex: number, quizName: QuizName): boolean =>
  isClean(getQuizzQualityReport(chapter, quizName, ['chapters', chapterIndex]));

/**
 * No quiz is handed on, so the rules of the question's type judge without one.
 */
export const isQuestionValid = (question: QuestionRecord, questionIndex?: number): boolean =>
  isClean(getQuestionQualityReport(question, questionIndex, ['questions']));

type MaybeChoices = readonly ChoiceRecord[] | null | undefined;

/**
 * A missing or empty list passes, because there is no choice without a name in it.
 */
export const quizzAnswersValid = (choices: MaybeChoices): boolean =>
  (choices ?? []).every(({ name }) => !!name);

export const quizzAnswersImagesValid = (choices: MaybeChoices): boolean =>
  (choices ?? []).every(({ icons }) => !!icons?.length);

/** The first right choice, if there is one. */
export const quizzHasCorrectAnswer = (choices: MaybeChoices): ChoiceRecord | undefined =>
  choices?.find(({ good }) => good);

export const LessonValidators = {
  isLessonValid,
  isChapterValid,
  isQuizzValid,
  isQuestionValid,
  isQuestionChoicesValid: quizzAnswersValid,
} as const;

/** Shorter texts say nothing. */
const isLongEnough = (text: string | undefined): boolean => (text?.length ?? 0) > 5;

/**
 * Both sides need at least six characters of text; images do not make up for it.
 */
export const isFlashCardValid = ({ frontContent, backContent }: FlashCard): boolean =>
  isLongEnough(frontContent?.text) && isLongEnough(backContent?.text);

/**
 * The length is asked first because `every` alone would accept an empty list.
 */
export const areFlashCardValids = (cards: readonly FlashCard[]): boolean =>
  cards.length > 0 && cards.every(isFlashCardValid);

/**
 * One icon is enough, even where the text is missing or too short.
 */
export const isSlideValid = ({ value, icons }: Slide): boolean => isLongEnough(value) || !!icons?.length;

export const generalInfosCompleted = (lesson: LessonRecord): boolean =>
  !!lesson.title &&
  !!lesson.level &&
  !!lesson.summary &&
  (!!lesson._accessingUserGroupIds?.length || !!lesson._accessingTrackIds?.length) &&
  !!lesson.category &&
  !!lesson.visibility;

/**
 * A single choice fails even when it is right; a right and a wrong one, both with labels, pass.
 */
export const isGapValid = ({ tag, type, choices }: Gap): boolean =>
  !!tag &&
  !!type &&
  !!choices &&
  choices.length > 1 &&
  choices.some(({ good }) => good) &&
  choices.every(({ label }) => label);
