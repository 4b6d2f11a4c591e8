import { isQuestionType } from '@meridane/core/quizzes/questionTypes';
import type { QuestionRecord, QuestionType } from '@meridane/core/quizzes/records';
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
import { EvaluationInput, SatisfactionInput } from './scales/scaleInputs';
import { SwipeCardsFeedback } from './swipeCards/SwipeCardsFeedback';
import { SwipeCardsInput } from './swipeCards/SwipeCardsInput';
import { TrueFalseFeedback } from './trueFalse/TrueFalseFeedback';
import { TrueFalseInput } from './trueFalse/TrueFalseInput';

const MODULES: Readonly<Record<QuestionType, QuestionTypeModule>> = {
  simple: {
    Input: SimpleChoiceInput,
    Feedback: SimpleFeedback,
    LiveFeedback: SimpleLiveFeedback,
    validatesItself: false,
  },
  multiple: {
    Input: MultipleChoiceInput,
    Feedback: MultipleFeedback,
    LiveFeedback: MultipleLiveFeedback,
    validatesItself: false,
  },
  truefalse: {
    Input: TrueFalseInput,
    Feedback: TrueFalseFeedback,
    LiveFeedback: TrueFalseLiveFeedback,
    validatesItself: true,
  },
  swipecards: {
    Input: SwipeCardsInput,
    Feedback: SwipeCardsFeedback,
    LiveFeedback: null,
    validatesItself: true,
  },
  order: { Input: OrderInput, Feedback: OrderFeedback, LiveFeedback: null, validatesItself: false },
  'image-map': {
    Input: ImageMapInput,
    Feedback: ImageMapFeedback,
    LiveFeedback: null,
    validatesItself: true,
  },
  'gap-fill': { Input: GapFill, Feedback: GapFillFeedback, LiveFeedback: null, validatesItself: false },
  satisfaction: {
    Input: SatisfactionInput,
    Feedback: SimpleFeedback,
    LiveFeedback: null,
    validatesItself: false,
  },
  evaluation: {
    Input: EvaluationInput,
    Feedback: SimpleFeedback,
    LiveFeedback: null,
    validatesItself: false,
  },
};

/** Nothing for a type that this version of the app doesn't know. */
export const moduleOf = ({ type }: QuestionRecord): QuestionTypeModule | undefined =>
  isQuestionType(type) ? MODULES[type] : undefined;

/** Such a question needs no button to confirm it. */
export const validatesItself = (question: QuestionRecord): boolean => !!moduleOf(question)?.validatesItself;
