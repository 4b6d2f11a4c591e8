import type { Design } from '@meridane/core/design/records';
import type { LiveAnswerStats } from '@meridane/core/liveSessions/records';
import { NO_REPLY } from '@meridane/core/quizzes/answers';
import type { AnswerValue, ChoiceValue, QuestionRecord, QuizAnswer } from '@meridane/core/quizzes/records';
import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** What an input reports: choices, or items of its own making. */
export type Selection = readonly { readonly value?: ChoiceValue | null }[];

export const NO_SELECTION: Selection = [];

/** A selection as an answer keeps it. */
export const selectionValues = (selection: Selection): AnswerValue[] =>
  selection.map(({ value }) => value ?? null);

/** What an answer was given with; nothing when the time ran out. */
export const selectionOf = (answer: QuizAnswer | null | undefined): Selection =>
  (answer?.values ?? [])
    .map((given) => (typeof given === 'object' ? { value: given?.value ?? null } : { value: given }))
    .filter(({ value }) => !NO_REPLY.includes(value));

export interface InputProps {
  readonly question: QuestionRecord;
  readonly design: Design;
  /** With `withValidation`, the holder validates the items of this very call. */
  readonly onChoiceSelected: (items: Selection, options?: { readonly withValidation?: boolean }) => void;
  /** An input that keeps a state of its own begins with them: a question can come back with its answer. */
  readonly selectedChoices: Selection;
  /** The question is the one on screen. */
  readonly isActiveIndex: boolean;
  readonly hideInstruction?: boolean;
  /** The bottom bar lies over the input's foot. */
  readonly hasBottomBar?: boolean;
  readonly questionIsAnswered?: boolean;
  readonly isFullScreen?: boolean;
  /** The feedback covers the input. */
  readonly feedbackIsVisible?: boolean;
}

/** Sounds in the question's title play only while nothing stands between it and the learner. */
export const isInView = ({ isActiveIndex, feedbackIsVisible }: InputProps): boolean =>
  isActiveIndex && !feedbackIsVisible;

export interface FeedbackProps {
  readonly question: QuestionRecord;
  /** None for a presenter, and for a participant who did not answer. */
  readonly answer?: QuizAnswer | null;
  readonly design: Design;
  readonly onNext?: () => void;
  readonly isActiveIndex?: boolean;
  /** For both faces of the card. */
  readonly innerStyle?: StyleProp<ViewStyle>;
  readonly disableAnimations?: boolean;
  readonly hideFeedbackNextButton?: boolean;
}

export interface LiveFeedbackProps extends FeedbackProps {
  readonly questionStats: LiveAnswerStats;
}

/** All that one type of question brings along. */
export interface QuestionTypeModule {
  readonly Input: ComponentType<InputProps>;
  readonly Feedback: ComponentType<FeedbackProps>;
  /** Takes the place of the card when a room's answers are known; null where the card stays. */
  readonly LiveFeedback: ComponentType<LiveFeedbackProps> | null;
  /** The input ends the question by itself: there is no button to confirm. */
  readonly validatesItself: boolean;
}
