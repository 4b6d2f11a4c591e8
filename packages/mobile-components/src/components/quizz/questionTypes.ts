import { QUESTION_TYPES, type QuestionRecord, type QuestionType } from '@meridane/core/quizzes/records';
import { MultipleFeedback, SimpleFeedback } from './choices/choiceFeedbacks';
import { MultipleChoiceInput, SimpleChoiceInput } from './choices/choiceInputs';
import { GapFill } from './gapFill/GapFill';
import { GapFillFeedback } from './gapFill/GapFillFeedback';
import { ImageMapFeedback } from './imageMap/ImageMapFeedback';
import { ImageMapInput } from './imageMap/ImageMapInput';
import { MultipleLiveFeedback, SimpleLiveFeedback, TrueFalseLiveFeedback } from './live/liveFeedbacks';
import { OrderFeedback } from './order/OrderFeedback';
import { OrderInput } from './order/OrderInput';
import type { QuestionTypeModule } from './questionType';
import { ScaleFeedback } from './scales/ScaleFeedback';
import { EvaluationInput, SatisfactionInput } from './scales/scaleInputs';
import { SwipeCardsFeedback } from './swipeCards/SwipeCardsFeedback';
import { SwipeCardsInput } from './swipeCards/SwipeCardsInput';
import { TrueFalseFeedback } from './trueFalse/TrueFalseFeedback';
import { TrueFalseInput } from './trueFalse/TrueFalseInput';

const MODULES: Readonly<Record<QuestionType, QuestionTypeModule>> = {
  [QUESTION_TYPES.SIMPLE]: {
    Input: SimpleChoiceInput,
    Feedback: SimpleFeedback,
    LiveFeedback: SimpleLiveFeedback,
  },
  [QUESTION_TYPES.MULTIPLE]: {
    Input: MultipleChoiceInput,
    Feedback: MultipleFeedback,
    LiveFeedback: MultipleLiveFeedback,
  },
  [QUESTION_TYPES.TRUEFALSE]: {
    Input: TrueFalseInput,
    Feedback: TrueFalseFeedback,
    LiveFeedback: TrueFalseLiveFeedback,
    validatesItself: true,
  },
  [QUESTION_TYPES.GAP_FILL]: { Input: GapFill, Feedback: GapFillFeedback },
  [QUESTION_TYPES.ORDER]: { Input: OrderInput, Feedback: OrderFeedback },
  [QUESTION_TYPES.SWIPECARDS]: {
    Input: SwipeCardsInput,
    Feedback: SwipeCardsFeedback,
    validatesItself: true,
  },
  [QUESTION_TYPES.IMAGE_MAP]: { Input: ImageMapInput, Feedback: ImageMapFeedback, validatesItself: true },
  [QUESTION_TYPES.SATISFACTION]: { Input: SatisfactionInput, Feedback: ScaleFeedback },
  [QUESTION_TYPES.EVALUATION]: { Input: EvaluationInput, Feedback: ScaleFeedback },
};

/** Nothing for a type that this version of the app doesn't know. */
export const moduleOf = ({ type }: QuestionRecord): QuestionTypeModule | undefined => type && MODULES[type];

/** Such a question needs no button to confirm it. */
export const validatesItself = (question: QuestionRecord): boolean => !!moduleOf(question)?.validatesItself;
