import type { ComponentType } from 'react';
import { AutoRankingWidget } from './AutoRankingWidget';
import { CapsulePublishedWidget, RecommendedCapsulesWidget } from './capsuleWidgets';
import { MemorizationSuggestionWidget } from './MemorizationSuggestionWidget';
import { QuestionOfTheDayWidget } from './QuestionOfTheDayWidget';
import { TipsNewsPublishedWidget, TipsPublishedWidget } from './tipWidgets';
import type { FeedWidgetProps } from './WidgetCard';

/** The registry of the feed's cards, by type of action: one line for a new one. Any other type shows nothing. */
export const ACTIONS_WIDGET_DATA: Readonly<
  Partial<Record<string, { readonly Component: ComponentType<FeedWidgetProps> }>>
> = {
  'auto-ranking': { Component: AutoRankingWidget },
  'auto-top-capsule': { Component: QuestionOfTheDayWidget },
  'auto-question-of-the-day': { Component: QuestionOfTheDayWidget },
  'activity-capsule-published': { Component: CapsulePublishedWidget },
  'activity-tips-published': { Component: TipsPublishedWidget },
  'auto-memorization-suggestion': { Component: MemorizationSuggestionWidget },
  'auto-recommanded-capsules': { Component: RecommendedCapsulesWidget },
  'activity-tips-news-published': { Component: TipsNewsPublishedWidget },
};
