import {
  createDefaultChoices,
  createDefaultChoicesSatisfaction,
  createDefaultGapFill,
  createSwipeCardsChoice,
  createTrueFalseChoice,
} from '../authoring/factories';
import {
  type AnswersReport,
  reportOnCards,
  reportOnChoices,
  reportOnGaps,
  reportOnLevels,
  reportOnNames,
  reportOnTruth,
  reportOnZones,
} from '../authoring/quality/answersReport';
import {
  type AnswerRule,
  isAnswerValidGapFill,
  isAnswerValidImageMap,
  isAnswerValidOrder,
  isAnswerValidSimple,
  isAnswerValidSwipeCards,
  isExactSelection,
} from './answerRules';
import { getGaps, getOrderedGaps, withMatchingGaps } from './gapFill';
import { selectChoices, selectQuestionImage, validChoices } from './question';
import { type AnswerContents, QUESTION_TYPES, type QuestionRecord, type QuestionType } from './records';

/** The forms in which people write questions on the phone, each named after the type that its button chooses. */
export type WritingForm = 'simple' | 'truefalse';

/** All that the app knows of a type of question, but for how it looks. */
export interface QuestionTypeRules {
  /** Judges an answer. A question that asks for an opinion is not judged. */
  readonly isRight: AnswerRule;
  /** Whether it asks for an opinion although its quiz is no survey. */
  readonly asksForOpinion: (question: QuestionRecord) => boolean;
  /** Whether there is something to answer with. */
  readonly canBePlayed: (question: QuestionRecord) => boolean;
  /** Several choices can be taken at once: what they bring in a self-evaluation adds up. */
  readonly takesSeveral: boolean;
  /** It stays when its quiz becomes a survey. */
  readonly suitsSurveys: boolean;

  /** False for a type that asks by its cards or its text. */
  readonly needsTitle: boolean;
  /** What its author is told beside what holds for every question. */
  readonly report: AnswersReport;
  /** Null for a type that only the management console offers. */
  readonly writtenAs: WritingForm | null;

  /** In the console: what a question starts with when it gets this type. A scale takes the names of its levels. */
  readonly begin: (question: QuestionRecord, names: readonly string[]) => AnswerContents;
  /** Whether its author has filled in what only this type has; learners get no empty question. */
  readonly isFilled: (question: QuestionRecord) => boolean;
  /** The question as it is saved. */
  readonly tidy: (question: QuestionRecord) => QuestionRecord;
}

const hasChoices = (question: QuestionRecord): boolean => selectChoices(question).length > 0;

/** Keeps what the author has written, but not which of it was right. */
function beginWithNames(question: QuestionRecord): AnswerContents {
  const written = selectChoices(question).map((choice) => ({ ...choice, good: false }));
  const choices = createDefaultChoices().map((choice, place) => ({ ...written[place], ...choice }));
  return { choices: [...choices, ...written.slice(choices.length)] };
}

/** A gap in the text without words could never be filled. */
function hasGapsToFill(question: QuestionRecord): boolean {
  const gaps = getOrderedGaps(question).filter((gap) => gap !== null);
  return gaps.length > 0 && gaps.every(({ choices }) => choices?.length);
}

/** What the types have in common that hold all of their answer in `choices`. */
const WITH_CHOICES = {
  asksForOpinion: () => false,
  canBePlayed: hasChoices,
  needsTitle: true,
  isFilled: () => false,
  tidy: (question: QuestionRecord) => question,
} as const;

const SCALE: QuestionTypeRules = {
  ...WITH_CHOICES,
  isRight: isExactSelection,
  asksForOpinion: (question) => validChoices(question).length === 0,
  // On a single level there is nowhere to slide to.
  canBePlayed: (question) => selectChoices(question).length > 1,
  takesSeveral: false,
  suitsSurveys: false,
  report: reportOnLevels,
  writtenAs: null,
  begin: (_, names) => ({ choices: createDefaultChoicesSatisfaction(names) }),
};

export const QUESTION_RULES: Readonly<Record<QuestionType, QuestionTypeRules>> = {
  simple: {
    ...WITH_CHOICES,
    isRight: isAnswerValidSimple,
    takesSeveral: false,
    suitsSurveys: true,
    report: reportOnChoices,
    writtenAs: 'simple',
    begin: beginWithNames,
  },
  multiple: {
    ...WITH_CHOICES,
    isRight: isExactSelection,
    takesSeveral: true,
    suitsSurveys: true,
    report: reportOnChoices,
    writtenAs: 'simple',
    begin: beginWithNames,
  },
  truefalse: {
    ...WITH_CHOICES,
    isRight: isExactSelection,
    takesSeveral: false,
    suitsSurveys: true,
    report: reportOnTruth,
    writtenAs: 'truefalse',
    begin: () => ({ choices: createTrueFalseChoice() }),
  },
  swipecards: {
    isRight: isAnswerValidSwipeCards,
    asksForOpinion: () => false,
    canBePlayed: ({ swipeCards }) => !!swipeCards?.cards?.length,
    takesSeveral: false,
    suitsSurveys: false,
    needsTitle: false,
    report: reportOnCards,
    writtenAs: null,
    begin: () => ({ choices: [], swipeCards: createSwipeCardsChoice() }),
    isFilled: ({ swipeCards }) => !!swipeCards?.choices?.some(({ label }) => label),
    tidy: (question) => question,
  },
  order: {
    ...WITH_CHOICES,
    isRight: isAnswerValidOrder,
    takesSeveral: false,
    suitsSurveys: false,
    report: reportOnNames,
    writtenAs: null,
    begin: beginWithNames,
  },
  'image-map': {
    ...WITH_CHOICES,
    isRight: isAnswerValidImageMap,
    canBePlayed: (question) => hasChoices(question) && !!selectQuestionImage(question),
    takesSeveral: false,
    suitsSurveys: false,
    report: reportOnZones,
    writtenAs: null,
    begin: () => ({ choices: [] }),
  },
  'gap-fill': {
    isRight: isAnswerValidGapFill,
    asksForOpinion: () => false,
    canBePlayed: hasGapsToFill,
    takesSeveral: false,
    suitsSurveys: false,
    needsTitle: false,
    report: reportOnGaps,
    writtenAs: null,
    begin: () => ({ choices: [], gapFill: createDefaultGapFill() }),
    isFilled: (question) => {
      const gaps = getGaps(question);
      return gaps.length > 0 && gaps.every(({ choices }) => choices?.length);
    },
    tidy: withMatchingGaps,
  },
  satisfaction: SCALE,
  evaluation: SCALE,
};

/** For a question without a type, as its author begins it, and for a type that only a newer version knows. */
const UNKNOWN: QuestionTypeRules = {
  ...WITH_CHOICES,
  isRight: isExactSelection,
  takesSeveral: false,
  suitsSurveys: false,
  report: reportOnChoices,
  writtenAs: null,
  begin: () => ({}),
};

export const isQuestionType = (type: string | undefined): type is QuestionType =>
  !!type && Object.hasOwn(QUESTION_RULES, type);

export const rulesOf = ({ type }: QuestionRecord): QuestionTypeRules =>
  isQuestionType(type) ? QUESTION_RULES[type] : UNKNOWN;

/** Whether a learner can answer it in this version of the app. An answer is kept under the question's id. */
export const canBeAnswered = (question: QuestionRecord): boolean =>
  !!question._id && isQuestionType(question.type) && rulesOf(question).canBePlayed(question);

const ALL_TYPES = Object.values(QUESTION_TYPES);

/** The types that stay when a quiz becomes a survey. */
export const ALLOWED_SURVEY_QUESTIONS: readonly QuestionType[] = ALL_TYPES.filter(
  (type) => QUESTION_RULES[type].suitsSurveys,
);

/** The types that have a button where a question is written on the phone. */
export const WRITING_FORMS: readonly WritingForm[] = [
  ...new Set(ALL_TYPES.flatMap((type) => QUESTION_RULES[type].writtenAs ?? [])),
];
