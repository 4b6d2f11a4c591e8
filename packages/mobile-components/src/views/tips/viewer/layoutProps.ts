import type { Design } from '@meridane/core/design/records';
import type { AnswerValue } from '@meridane/core/quizzes/records';
import type { ActiveTipsRecord, Mood, TipMoods, TipRecord } from '@meridane/core/tips/records';

/** What the viewer gives either of its layouts. The handlers stay the same. */
export interface LayoutProps {
  readonly design: Design;
  readonly tip: TipRecord;
  readonly record: ActiveTipsRecord;
  readonly tipsUserMetrics: TipMoods | null;
  readonly pageIndex: number;
  readonly initialIndex: number;
  /** The only way to another page. It does nothing for one that is not open to the learner. */
  readonly changePage: (index: number) => void;
  readonly onClose: () => void;
  readonly onMoodPress: (mood: Mood) => void;
  readonly onValidateQuestionAnswer: (questionId: string, values: readonly AnswerValue[]) => void;
}

/** A video that was stopped has not been seen to its end. */
export type OnVideoEnd = (end: { readonly stopPressed?: boolean }) => void;
