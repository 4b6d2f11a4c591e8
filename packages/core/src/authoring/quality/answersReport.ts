/*
 * Gathers the findings on a question's answers, with one exported function per way of answering.
 * The checks are built once, with their limits, when the module loads; only the diagnostic check
 * is built per call, since it depends on the quiz around the question. Each function returns one
 * flat list whose order is that of the calls, with valid items left in. Paths grow from the one
 * the caller hands in, so each item points to its place in the larger record.
 */
import { truthChoices } from '../../quizzes/question';
import type { QuestionRecord, QuizRecord } from '../../quizzes/records';
import {
  buildQuestionChoicesCheck,
  buildQuestionDiagnosticCheck,
  buildQuestionGapFillGapChoiceLabelCheck,
  buildQuestionGapFillGapChoicesCheck,
  buildQuestionGapFillGapsCheck,
  buildQuestionGapFillTextCheck,
  buildQuestionImageMapChoicesCheck,
  buildQuestionImageMapImageCheck,
  buildQuestionLevelsCheck,
  buildQuestionSwipeCardCardsCheck,
  buildQuestionSwipeCardChoicesCheck,
  buildQuestionTrueFalseWithImageCheck,
  getQuestionChoiceQualityReport,
  getQuestionSwipeCardCardQualityReport,
  getQuestionSwipeCardChoiceQualityReport,
} from './questionChecks';
import type { QualityPath, QualityReport } from './report';

// What a question needs to be answered, by the way in which that is done

export type AnswersReport = (
  question: QuestionRecord,
  path: QualityPath,
  quiz: QuizRecord | null | undefined,
) => QualityReport;

const checkChoices = buildQuestionChoicesCheck({ minItemCount: 2 });
const checkLevels = buildQuestionLevelsCheck({ minItemCount: 2 });
const checkTrueFalseImage = buildQuestionTrueFalseWithImageCheck();
const checkMapImage = buildQuestionImageMapImageCheck();
const checkZones = buildQuestionImageMapChoicesCheck({ minItemCount: 1 });
const checkCards = buildQuestionSwipeCardCardsCheck({ minItemCount: 1 });
const checkSides = buildQuestionSwipeCardChoicesCheck({ minItemCount: 2 });
const checkGapText = buildQuestionGapFillTextCheck({ maxLength: 300 });
const checkGaps = buildQuestionGapFillGapsCheck({ minItemCount: 1 });
const checkGapChoices = buildQuestionGapFillGapChoicesCheck({ minItemCount: 2, maxItemCount: 6 });
const checkGapLabel = buildQuestionGapFillGapChoiceLabelCheck({ maxLength: 40 });

/**
 * The quiz goes to the builder, not to the check it returns, hence the new check on each call.
 * Without a diagnostic quiz the result is a single valid item.
 */
const checkDiagnostic: AnswersReport = (question, path, quiz) =>
  buildQuestionDiagnosticCheck({ quiz })(question, path);

/** Names or pictures, whichever of them are right. */
export const reportOnNames: AnswersReport = ({ choices, contentType }, path) =>
  (choices ?? []).flatMap((choice, i) =>
    getQuestionChoiceQualityReport(choice, i, contentType, [...path, 'choices']),
  );

/**
 * The path of the choices comes up at least twice here, from the count and from the diagnostic
 * check, so a path is no unique key for an item.
 */
export const reportOnChoices: AnswersReport = (question, path, quiz) => [
  checkChoices(question, path),
  ...reportOnNames(question, path, quiz),
  ...checkDiagnostic(question, path, quiz),
];

export const reportOnLevels: AnswersReport = (question, path, quiz) => [
  checkLevels(question, path),
  ...reportOnNames(question, path, quiz),
  ...checkDiagnostic(question, path, quiz),
];

/**
 * Only the count check sees the choices that truthChoices derives. They go into a copy, so the
 * question stays as it is and the diagnostic check still reads the stored ones.
 */
export const reportOnTruth: AnswersReport = (question, path, quiz) => [
  checkChoices({ ...question, choices: truthChoices(question) }, path),
  ...(question.contentType === 'image' ? [checkTrueFalseImage(question, path)] : []),
  ...checkDiagnostic(question, path, quiz),
];

export const reportOnZones: AnswersReport = (question, path) => [
  checkMapImage(question, path),
  checkZones(question, path),
];

/**
 * The diagnostic item falls between the cards and the sides. It reads the question's own choices,
 * not those under swipeCards.
 */
export const reportOnCards: AnswersReport = (question, path, quiz) => [
  checkCards(question, path),
  checkSides(question, path),
  ...(question.swipeCards?.cards ?? []).flatMap((card, i) =>
    getQuestionSwipeCardCardQualityReport(card, i, [...path, 'swipeCards', 'cards']),
  ),
  ...checkDiagnostic(question, path, quiz),
  ...(question.swipeCards?.choices ?? []).flatMap((side, i) =>
    getQuestionSwipeCardChoiceQualityReport(side, i, [...path, 'swipeCards', 'choices']),
  ),
];

export const reportOnGaps: AnswersReport = (question, path) => [
  checkGapText(question, path),
  checkGaps(question, path),
  ...(question.gapFill?.gaps ?? []).flatMap((gap, i) => {
    // For the first gap this ends in gapFill, gaps, 0; its second word is then judged at choices,
    // 1 below that.
    const gapPath = [...path, 'gapFill', 'gaps', i];
    return [
      checkGapChoices(gap, gapPath),
      ...(gap.choices ?? []).map((word, k) => checkGapLabel(word, [...gapPath, 'choices', k])),
    ];
  }),
];
