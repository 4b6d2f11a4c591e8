/*
 * Defines the steps of both kinds of tip as plain data: which page, which check, which icon and
 * which label. The header and the indicator work from these lists alone, by position and by name.
 */
import type { TranslationKey } from '@meridane/core/i18n/translate';
import {
  tipHasAllRequiredNotionData,
  tipHasAllRequiredQuizzData,
  tipHasAllRequiredVideoMetaData,
} from '@meridane/core/tips/publication';
import type { TipRecord } from '@meridane/core/tips/records';
import type { IconComponent } from '../../../components/icons/iconProps';
import { ArticleIcon, QuestionsIcon, VideoIcon } from '../../../components/icons/icons';

/**
 * Names must be unique within a list, since they serve as React keys and are looked up by the
 * first match.
 */
export type StepName = 'TipsEditHome' | 'TipsEditQuizz' | 'TipsEditContent' | 'content' | 'quizz';

export interface EditorStep {
  /** The route of its page. */
  readonly stepName: StepName;
  /** Whether it is complete. */
  readonly validator: (tip: TipRecord) => boolean;
  readonly Icon: IconComponent;
  /** What a screen reader calls it. */
  readonly label: TranslationKey;
}

/**
 * Both kinds of tip share this check, icon and label; only the route name differs, and each list
 * adds its own.
 */
const QUESTION = {
  validator: tipHasAllRequiredQuizzData,
  Icon: QuestionsIcon,
  label: 'global-user:createQuestion.questionTitle.placeholder',
} as const;

const CONTENT = {
  validator: tipHasAllRequiredNotionData,
  Icon: ArticleIcon,
  label: 'global-user:tipsEdit.content.content',
} as const;

/**
 * The order is the order of work: a step opens once the one before it is complete, and the last
 * carries the publish button.
 */
export const VIDEO_STEPS: readonly EditorStep[] = [
  {
    stepName: 'TipsEditHome',
    validator: tipHasAllRequiredVideoMetaData,
    Icon: VideoIcon,
    label: 'global-user:tipsEdit.videoActionBar.video',
  },
  { stepName: 'TipsEditQuizz', ...QUESTION },
  { stepName: 'TipsEditContent', ...CONTENT },
];

/**
 * Here the content comes first, so the question waits for it; in a video tip the content waits for
 * the question.
 */
export const INFORMATION_STEPS: readonly EditorStep[] = [
  { stepName: 'content', ...CONTENT },
  { stepName: 'quizz', ...QUESTION },
];
