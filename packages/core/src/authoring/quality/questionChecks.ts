/*
 * Holds the checks for questions and for their choices, cards, sides and gaps. Most are builders:
 * called with limits they give a check, which takes a subject and its path and returns one item
 * with the verdict. The three functions at the end pick the right check for a single choice, card
 * or side, put the index on the path and wrap the item in a list so that callers can flatten it.
 * The diagnostic check stands apart, as it takes a quiz and may return two items.
 */
import type {
  ChoiceRecord,
  Gap,
  GapWord,
  QuestionRecord,
  QuizRecord,
  SwipeCard,
  SwipeSide,
} from '../../quizzes/records';
import {
  at,
  type Check,
  checkOn,
  error,
  judgeList,
  judgeText,
  type ListLimits,
  type QualityItem,
  type QualityPath,
  type QualityReport,
  type TextLimits,
  VALID,
  type Verdict,
} from './report';

const check = checkOn('QUESTION');

/**
 * Asking for no more than this lets the same check serve questions, choices and cards.
 */
interface WithIcons {
  readonly icons?: readonly unknown[];
}
const checkOnIcons = () =>
  check(['icons'], ({ icons }: WithIcons) => judgeList(icons, { minItemCount: 1 }, 'error.undefined'));

// Any question

export const buildQuestionTitleCheck = check(['title'], ({ title }: QuestionRecord, limits: TextLimits) =>
  judgeText(title, limits),
);

/**
 * An empty explanation passes unless it is compulsory, but one that has been written is judged
 * either way: a single letter is too short even where none was needed.
 */
export const buildQuestionExplanationCheck = check(
  ['explanation'],
  ({ explanation, explanationIsCompulsory }: QuestionRecord, limits: TextLimits) =>
    explanation || explanationIsCompulsory ? judgeText(explanation, limits) : VALID,
);

/** In a self-evaluation no choice is right: each speaks for a theme. */
const asksForDiagnostic = ({ choices }: QuestionRecord): boolean =>
  !!choices?.[0]?.diagnosticInfos?.[0]?._themeId && !choices.some(({ good }) => good);

export const buildQuestionChoicesCheck = check(
  ['choices'],
  (question: QuestionRecord, { minItemCount }: ListLimits): Verdict => {
    // Null and unset choices are treated as an empty list, so they end in notEnough.
    const choices = question.choices ?? [];
    if (choices.length < minItemCount) return error('error.notEnough');
    // The count goes first: a lone right choice is still too few. After that a survey or a choice
    // of themes passes without any right choice.
    return question.survey || asksForDiagnostic(question) || choices.some(({ good }) => good)
      ? VALID
      : error('error.question.notEnoughGoodChoice');
  },
);

/** On a scale none of the levels need be right. */
export const buildQuestionLevelsCheck = check(
  ['choices'],
  ({ choices }: QuestionRecord, limits: ListLimits) => judgeList(choices, limits, 'error.notEnough'),
);

/** Always found valid in the end: a choice without a theme comes as an item of its own before that. */
export const buildQuestionDiagnosticCheck =
  ({ quiz }: { readonly quiz?: QuizRecord | null }): Check<QuestionRecord, QualityReport> =>
  ({ choices }, parentPath) => {
    const found = { path: [...parentPath, 'choices'], editType: 'QUESTION' } as const;
    // Only the first info of each choice is read. In any other quiz, or without one, the list
    // stays empty, nothing is found below and the single valid item is returned.
    const infos =
      quiz?.type === 'diagnostic' ? (choices ?? []).map((choice) => choice.diagnosticInfos?.[0]) : [];
    // The points are tested by type because 0 is a proper value that a plain truth test would take
    // as absent.
    const incomplete = infos.findIndex((info) => !info?._themeId || typeof info.points !== 'number');
    // The first incomplete choice alone decides. With a theme but no points at index 0 and no
    // theme at index 1, the index found is 0, which has its theme, so no error is added.
    const lacksTheme = incomplete !== -1 && !infos[incomplete]?._themeId;
    const valid: QualityItem = { ...found, ...VALID };
    return lacksTheme ? [{ ...found, ...error('error.question.noThemeForDiagnostic') }, valid] : [valid];
  };

// Choices

export const buildQuestionChoiceNameCheck = check(['name'], ({ name }: ChoiceRecord, limits: TextLimits) =>
  judgeText(name, limits),
);
export const buildQuestionImageChoiceIconCheck = checkOnIcons();

// Pictures

export const buildQuestionTrueFalseWithImageCheck = checkOnIcons();
export const buildQuestionImageMapImageCheck = checkOnIcons();
/**
 * Only the number of zones matters here; none has to be marked as right.
 */
export const buildQuestionImageMapChoicesCheck = check(
  ['choices'],
  ({ choices }: QuestionRecord, limits: ListLimits) => judgeList(choices, limits, 'error.notEnough'),
);

// Swipe cards

export const buildQuestionSwipeCardCardsCheck = check(
  ['swipeCards', 'cards'],
  ({ swipeCards }: QuestionRecord, limits: ListLimits) =>
    judgeList(swipeCards?.cards, limits, 'error.notEnough'),
);
export const buildQuestionSwipeCardChoicesCheck = check(
  ['swipeCards', 'choices'],
  ({ swipeCards }: QuestionRecord, limits: ListLimits) =>
    judgeList(swipeCards?.choices, limits, 'error.notEnough'),
);
export const buildQuestionSwipeCardCardIconsCheck = checkOnIcons();
export const buildQuestionSwipeCardCardNameCheck = check(
  ['name'],
  ({ name }: SwipeCard, limits: TextLimits) => judgeText(name, limits),
);
export const buildQuestionSwipeCardChoiceLabelCheck = check(
  ['label'],
  ({ label }: SwipeSide, limits: TextLimits) => judgeText(label, limits),
);

// Gaps in a text

export const buildQuestionGapFillTextCheck = check(
  ['gapFill', 'text'],
  ({ gapFill }: QuestionRecord, limits: TextLimits) => judgeText(gapFill?.text, limits),
);
/**
 * Unset gaps and an empty list get different codes: undefined for the first, notEnough for the
 * second.
 */
export const buildQuestionGapFillGapsCheck = check(
  ['gapFill', 'gaps'],
  ({ gapFill }: QuestionRecord, limits: ListLimits) =>
    gapFill?.gaps ? judgeList(gapFill.gaps, limits, 'error.notEnough') : error('error.undefined'),
);

export const buildQuestionGapFillGapChoicesCheck = check(
  ['choices'],
  ({ choices }: Gap, limits: ListLimits & { readonly maxItemCount: number }): Verdict => {
    // The order sets the code: unset choices are undefined, an empty list has no right word, one
    // right word alone is notEnough, and 7 words with a right one among them are tooMuch when 6 is
    // the most.
    if (!choices) return error('error.undefined');
    if (!choices.some(({ good }) => good)) return error('error.question.notEnoughGoodChoice');
    return choices.length > limits.maxItemCount
      ? error('error.tooMuch')
      : judgeList(choices, limits, 'error.notEnough');
  },
);
export const buildQuestionGapFillGapChoiceLabelCheck = check(
  ['label'],
  ({ label }: GapWord, limits: TextLimits) => judgeText(label, limits),
);

// One choice, card or side

const ONE_LINE: TextLimits = { maxLength: 60 };

/**
 * Built once at load and shared by all calls, these have to stand below the const builders they
 * use.
 */
const checkChoiceName = buildQuestionChoiceNameCheck(ONE_LINE);
const checkChoiceIcon = buildQuestionImageChoiceIconCheck();
const checkCardIcons = buildQuestionSwipeCardCardIconsCheck();
const checkCardName = buildQuestionSwipeCardCardNameCheck(ONE_LINE);
const checkSideLabel = buildQuestionSwipeCardChoiceLabelCheck(ONE_LINE);

const IMAGE = 'image';

/** A choice shows its picture or its name, as the question wants it. */
export const getQuestionChoiceQualityReport = (
  choice: ChoiceRecord,
  index?: number | null,
  contentType?: string | null,
  parentPath: QualityPath = [],
): QualityReport => [
  (contentType === IMAGE ? checkChoiceIcon : checkChoiceName)(choice, at(parentPath, index)),
];

/**
 * A card carries its own contentType, so cards of both kinds can be mixed in one question, whereas
 * a choice is judged by the type passed in for it.
 */
export const getQuestionSwipeCardCardQualityReport = (
  card: SwipeCard,
  index?: number | null,
  parentPath: QualityPath = [],
): QualityReport => [
  (card.contentType === IMAGE ? checkCardIcons : checkCardName)(card, at(parentPath, index)),
];

export const getQuestionSwipeCardChoiceQualityReport = (
  choice: SwipeSide,
  index?: number | null,
  parentPath: QualityPath = [],
): QualityReport => [checkSideLabel(choice, at(parentPath, index))];
