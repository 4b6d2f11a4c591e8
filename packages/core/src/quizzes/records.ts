import type { ImageList } from '../common/images';
import type { EditorContent, Translated } from '../recordTexts/records';

export const QUIZZ_TYPES = {
  QUESTION_LIST: 'question-list',
  LIFE: 'life',
  SURVEY: 'survey',
  DIAGNOSTIC: 'diagnostic',
} as const;
export type QuizType = (typeof QUIZZ_TYPES)[keyof typeof QUIZZ_TYPES];

/** The chapter fields that hold the quiz before the content and the one after it. */
export const QUIZZ_NAMES = { BEFORE: 'entryQuizz', AFTER: 'quizz' } as const;
export type QuizName = (typeof QUIZZ_NAMES)[keyof typeof QUIZZ_NAMES];

export const QUESTION_TYPES = {
  SIMPLE: 'simple',
  MULTIPLE: 'multiple',
  TRUEFALSE: 'truefalse',
  SWIPECARDS: 'swipecards',
  ORDER: 'order',
  IMAGE_MAP: 'image-map',
  GAP_FILL: 'gap-fill',
  SATISFACTION: 'satisfaction',
  EVALUATION: 'evaluation',
} as const;
export type QuestionType = (typeof QUESTION_TYPES)[keyof typeof QUESTION_TYPES];

/** Lives given to a quiz when it becomes a life quiz. */
export const LIFE_QUIZZ_DEFAULT_LIFE = 3;

/** Fewest questions with which a quiz can draw at random. */
export const RANDOM_MOD_MIN_QUESTIONS = 3;

/** Identifies a choice inside its question: a whole number, or a text that holds one. */
export type ChoiceValue = number | string;

/** Links a choice to a theme and an axis of a self-evaluation. */
export interface DiagnosticInfo {
  readonly _id?: string;
  readonly _themeId?: string;
  readonly _axisId?: string;
  readonly points?: number;
}

/** A zone: on the square of 3000 units laid over the picture, or in pixels of a drawn picture. */
export interface ZonePosition {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

export interface ChoiceRecord
  extends Translated<{
    readonly name?: string;
    readonly icons?: ImageList;
    /** Text of a true/false choice. */
    readonly label?: string;
  }> {
  readonly value?: ChoiceValue;
  readonly good?: boolean;
  readonly diagnosticInfos?: readonly DiagnosticInfo[];
  readonly position?: ZonePosition;
}

/** One of the two sides to which swipe cards are sent. */
export interface SwipeSide extends Translated<{ readonly label?: string }> {
  readonly value?: ChoiceValue;
}

export interface SwipeCard extends Translated<{ readonly name?: string; readonly icons?: ImageList }> {
  /** "image": the card shows its picture instead of its name. */
  readonly contentType?: string;
  /** The value of the right side. */
  readonly choice?: ChoiceValue;
}

export interface SwipeCards {
  readonly choices?: readonly SwipeSide[];
  readonly cards?: readonly SwipeCard[];
}

export interface GapWord extends Translated<{ readonly label?: string }> {
  readonly value?: ChoiceValue;
  readonly good?: boolean;
}

export interface Gap {
  /** As in the text's marker; it may be empty, and one of digits may come as a number. */
  readonly tag?: string | number;
  readonly type?: string;
  readonly choices?: readonly GapWord[];
}

export interface GapFill extends Translated<{ readonly text?: string }> {
  readonly gaps?: readonly Gap[];
}

/** What a question is answered with. Each type fills what it needs of it. */
export interface AnswerContents {
  readonly choices?: readonly ChoiceRecord[];
  readonly swipeCards?: SwipeCards;
  readonly gapFill?: GapFill;
}

export interface QuestionRecord
  extends AnswerContents,
    Translated<{
      readonly title?: string;
      readonly icons?: ImageList;
      readonly explanation?: string;
      readonly explanationDraftRawContent?: EditorContent;
    }> {
  /** Starts with "local-" when the question was made on this device. */
  readonly _id?: string;
  readonly type?: QuestionType;
  /** "image": the choices show their pictures instead of their names. */
  readonly contentType?: string;
  readonly survey?: boolean;
  readonly points?: number;
  readonly explanationIsCompulsory?: boolean;
  /** Wrong touches allowed on an image map. */
  readonly allowedAttempt?: number;
  /** Time to answer, in milliseconds. */
  readonly maxDelay?: number;
  readonly titleDraftRawContent?: EditorContent;
}

export interface DiagnosticTheme
  extends Translated<{ readonly name?: string; readonly description?: string }> {
  readonly _id?: string;
}

export interface DiagnosticAxis {
  readonly _id?: string;
  readonly name?: string;
}

export interface QuizRecord {
  readonly type?: QuizType;
  readonly questions?: readonly QuestionRecord[];
  /** Each attempt draws its questions. */
  readonly random?: boolean;
  /** How many questions are drawn. */
  readonly questionNumber?: number;
  readonly lifeNumber?: number;
  readonly points?: number;
  readonly isPositioningQuiz?: boolean;
  readonly diagnostic?: {
    readonly themes?: readonly DiagnosticTheme[];
    readonly axes?: readonly DiagnosticAxis[];
  };
}

/**
 * What an answer holds for one choice, card or gap: the choice's value, or a record that carries it. Null
 * keeps the place of a marker in a text that has no gap for it.
 */
export type AnswerValue = ChoiceValue | { readonly value?: ChoiceValue } | null;

export interface QuizAnswer {
  readonly _questionId: string;
  /** Empty while the question is shown and not answered; -1 alone when the time ran out. */
  readonly values: readonly AnswerValue[];
  /** When the question was first shown, in milliseconds. */
  readonly startTimeStamp?: number;
  /** When the answer was kept, in milliseconds. */
  readonly endTimeStamp?: number;
}
