import {
  getWidgetCarouselBlocList,
  isLiveModuleEnabled,
  isRankingActive,
  isRecommendedTracksEnabled,
  isTipsModuleEnabled,
  isWidgetAuthorSmallActive,
  isWidgetGlobalStatsSmallActive,
  isWidgetLessonCarouselActive,
  isWidgetLessonFeaturedActive,
  isWidgetLiveSessionActive,
  isWidgetRankingSmallActive,
  isWidgetTracksActive,
} from '../design/switches';
import { hasFeaturedAvailableLessons } from '../lessons/selectors';
import { countListedLiveSessions, hasAvailablesLiveSessions } from '../liveSessions/selectors';
import type { RootState } from '../state/rootState';
import { hasTips } from '../tips/selectors';

/** When the grid of a large screen has a place for a widget. A phone's column goes by the switches alone. */
export type Condition = (state: RootState) => boolean;

export const hasLiveSessionWidget: Condition = (state) =>
  isWidgetLiveSessionActive(state) && isLiveModuleEnabled(state);

export const canShowLiveSessionWidget: Condition = (state) =>
  hasLiveSessionWidget(state) && (hasAvailablesLiveSessions(state) || countListedLiveSessions(state) > 0);

export const canShowLessonFeaturedWidget: Condition = (state) =>
  isWidgetLessonFeaturedActive(state) && hasFeaturedAvailableLessons(state);

export const canShowLessonTabsViewerWidget: Condition = (state) =>
  isWidgetLessonCarouselActive(state) && !!getWidgetCarouselBlocList(state)?.length;

export const canShowTipsHorizontalScrollWidget: Condition = (state) =>
  isTipsModuleEnabled(state) && hasTips(state);

export const canShowRankingSmallWidget: Condition = (state) =>
  isWidgetRankingSmallActive(state) && isRankingActive(state);

export const canShowTipsSmallColumnWidget: Condition = isTipsModuleEnabled;
export const canShowTrackLargeListWidget: Condition = isWidgetTracksActive;
export const canShowAuthorSmallWidget: Condition = isWidgetAuthorSmallActive;
export const canShowGlobalStatsSmallWidget: Condition = isWidgetGlobalStatsSmallActive;
export const canShowTrackRecommendationsWidget: Condition = isRecommendedTracksEnabled;
