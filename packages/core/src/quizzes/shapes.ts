/*
 * Describes, as plain data, which fields a quiz and a learner's answers hold and what kind of
 * value each takes. The shapes build on one another: VALUE goes into choices, cards and gaps,
 * these go into QUESTION, and QUESTION into QUIZ, so each constant must stand above those that use
 * it. ANSWERS stands apart, since answers point to their question by id and are no part of the
 * quiz.
 */
import { IMAGES } from '../common/imageShapes';
import { needed, oneOf, orEmpty, type ShapeOf, translated } from '../common/shape';
import type {
  ChoiceRecord,
  ChoiceValue,
  GapFill,
  QuestionRecord,
  QuizAnswer,
  QuizRecord,
  SwipeCards,
} from './records';

const VALUE: ShapeOf<ChoiceValue> = oneOf('number', 'text');

const CHOICE: ShapeOf<ChoiceRecord> = {
  name: translated('text'),
  icons: translated(IMAGES),
  label: translated('text'),
  value: VALUE,
  good: 'flag',
  diagnosticInfos: [{ _id: 'text', _themeId: 'text', _axisId: 'text', points: 'number' }],
  position: {
    left: needed('number'),
    top: needed('number'),
    width: needed('number'),
    height: needed('number'),
  },
};

const SWIPE_CARDS: ShapeOf<SwipeCards> = {
  choices: [{ label: translated('text'), value: VALUE }],
  cards: [{ name: translated('text'), icons: translated(IMAGES), contentType: 'text', choice: VALUE }],
};

const GAP_FILL: ShapeOf<GapFill> = {
  text: translated('text'),
  gaps: [{ tag: VALUE, type: 'text', choices: [{ label: translated('text'), value: VALUE, good: 'flag' }] }],
};

/**
 * `type` is any text here, so a question whose type is unknown still fits; `rulesOf` then gives it
 * the rules of UNKNOWN.
 */
const QUESTION: ShapeOf<QuestionRecord> = {
  _id: 'text',
  type: 'text',
  title: translated('text'),
  icons: translated(IMAGES),
  explanation: translated('text'),
  explanationDraftRawContent: translated('anything'),
  titleDraftRawContent: 'anything',
  contentType: 'text',
  choices: [CHOICE],
  swipeCards: SWIPE_CARDS,
  gapFill: GAP_FILL,
  survey: 'flag',
  points: 'number',
  explanationIsCompulsory: 'flag',
  allowedAttempt: 'number',
  maxDelay: 'number',
};

export const QUIZ: ShapeOf<QuizRecord> = {
  type: 'text',
  questions: [QUESTION],
  random: 'flag',
  questionNumber: 'number',
  lifeNumber: 'number',
  points: 'number',
  isPositioningQuiz: 'flag',
  diagnostic: {
    themes: [{ _id: 'text', name: translated('text'), description: translated('text') }],
    axes: [{ _id: 'text', name: 'text' }],
  },
};

/**
 * The values are left open because one list may mix numbers, texts, records that carry a value,
 * and null for a marker without a gap.
 */
export const ANSWERS: ShapeOf<readonly QuizAnswer[]> = [
  {
    _questionId: needed('text'),
    values: orEmpty(['anything']),
    startTimeStamp: 'number',
    endTimeStamp: 'number',
  },
];
