/*
 * Maps widget names to the component that draws them and the condition under which they show, once
 * for a phone's single column and once for the grid of larger screens. The column's order comes
 * from its table, while the grid's order comes from a separate list of rows that refers to widgets
 * by name. Some names lead to different components in the two tables: lessonTabsViewer is a
 * carousel in the column and a tabbed viewer in the grid. The types tie the tables and rows
 * together, so a widget that is left out shows up when compiling.
 */
import { isTabletteMode } from '@meridane/core/context/layout';
import type { Widget } from '@meridane/core/design/records';
import {
  isRecommendedTracksEnabled,
  isTipsModuleEnabled,
  isWidgetAuthorSmallActive,
  isWidgetGlobalStatsSmallActive,
  isWidgetLessonCarouselActive,
  isWidgetLessonFeaturedActive,
  isWidgetRankingSmallActive,
  isWidgetTracksActive,
} from '@meridane/core/design/switches';
import {
  type Condition,
  canShowAuthorSmallWidget,
  canShowGlobalStatsSmallWidget,
  canShowLessonFeaturedWidget,
  canShowLessonTabsViewerWidget,
  canShowLiveSessionWidget,
  canShowRankingSmallWidget,
  canShowTipsHorizontalScrollWidget,
  canShowTipsSmallColumnWidget,
  canShowTrackLargeListWidget,
  canShowTrackRecommendationsWidget,
  hasLiveSessionWidget,
} from '@meridane/core/widgets/conditions';
import type { ComponentType } from 'react';
import { AuthorSmallWidget } from '../widgets/AuthorSmallWidget';
import { FeaturedLessonsWidget } from '../widgets/FeaturedLessonsWidget';
import { GlobalStatsSmallWidget } from '../widgets/GlobalStatsSmallWidget';
import { LessonCarouselWidget } from '../widgets/LessonCarouselWidget';
import { LessonTabsViewerWidget } from '../widgets/LessonTabsViewerWidget';
import { LiveSessionsWidget } from '../widgets/LiveSessionsWidget';
import { OngoingLessonsWidget } from '../widgets/OngoingLessonsWidget';
import { RankingSmallWidget } from '../widgets/RankingSmallWidget';
import { RecommendedTracksLargeWidget, RecommendedTracksWidget } from '../widgets/RecommendedTracksWidget';
import { TipsHorizontalScrollWidget, TipsSmallColumnWidget } from '../widgets/tipsWidgets';
import { TrackLargeListWidget, TrackListWidget } from '../widgets/trackLists';
import type { WideWidgetProps } from '../widgets/widget';

/**
 * The condition is stored as a function and not as a result, so whoever draws the widget evaluates
 * it against the current state.
 */
interface Placing {
  readonly Component: ComponentType<WideWidgetProps>;
  readonly canShow: Condition;
}

/**
 * Only the column's entries carry this extra flag; lessonFeatured and lessonTabsViewer set it, and
 * for the others it stays undefined.
 */
interface ColumnPlacing extends Placing {
  /** It scrolls out to the window's right edge. */
  readonly reachesEdge?: boolean;
}

/**
 * Both tables are keyed by this union, so a name added to Widget needs an entry in each before the
 * code compiles, unless it is excluded here or, for the column, there.
 */
export type GridWidget = Exclude<Widget, 'catalogCategories'>;

/** The column of a phone, from the top. Its tips scroll sideways. */
const COLUMN: { readonly [Name in Exclude<GridWidget, 'tipsSmallColumns'>]: ColumnPlacing } = {
  liveSessions: { Component: LiveSessionsWidget, canShow: hasLiveSessionWidget },
  ongoingLessons: { Component: OngoingLessonsWidget, canShow: () => true },
  lessonFeatured: {
    Component: FeaturedLessonsWidget,
    canShow: isWidgetLessonFeaturedActive,
    reachesEdge: true,
  },
  lessonTabsViewer: {
    Component: LessonCarouselWidget,
    canShow: isWidgetLessonCarouselActive,
    reachesEdge: true,
  },
  tipsHorizontalScroll: { Component: TipsHorizontalScrollWidget, canShow: isTipsModuleEnabled },
  recommendedTracks: { Component: RecommendedTracksWidget, canShow: isRecommendedTracksEnabled },
  authorSmall: { Component: AuthorSmallWidget, canShow: isWidgetAuthorSmallActive },
  globalStatsSmall: { Component: GlobalStatsSmallWidget, canShow: isWidgetGlobalStatsSmallActive },
  rankingSmall: { Component: RankingSmallWidget, canShow: isWidgetRankingSmallActive },
  trackLargeList: { Component: TrackListWidget, canShow: isWidgetTracksActive },
};

/**
 * Object.entries keeps the insertion order of these string keys, so moving an entry in the table
 * moves the widget on the phone. The key becomes a plain string called name, beside the placing's
 * own fields.
 */
export const WIDGETS_COLUMN = Object.entries(COLUMN).map(([name, placing]) => ({ name, ...placing }));

/** What the grid of a large screen can place. */
export const WIDGETS_DATA: Readonly<Record<GridWidget, Placing>> = {
  liveSessions: { Component: LiveSessionsWidget, canShow: canShowLiveSessionWidget },
  lessonFeatured: { Component: FeaturedLessonsWidget, canShow: canShowLessonFeaturedWidget },
  recommendedTracks: { Component: RecommendedTracksLargeWidget, canShow: canShowTrackRecommendationsWidget },
  lessonTabsViewer: { Component: LessonTabsViewerWidget, canShow: canShowLessonTabsViewerWidget },
  tipsSmallColumns: { Component: TipsSmallColumnWidget, canShow: canShowTipsSmallColumnWidget },
  trackLargeList: { Component: TrackLargeListWidget, canShow: canShowTrackLargeListWidget },
  tipsHorizontalScroll: { Component: TipsHorizontalScrollWidget, canShow: canShowTipsHorizontalScrollWidget },
  // A desktop has them in its sidebar.
  ongoingLessons: { Component: OngoingLessonsWidget, canShow: isTabletteMode },
  authorSmall: { Component: AuthorSmallWidget, canShow: canShowAuthorSmallWidget },
  globalStatsSmall: { Component: GlobalStatsSmallWidget, canShow: canShowGlobalStatsSmallWidget },
  rankingSmall: { Component: RankingSmallWidget, canShow: canShowRankingSmallWidget },
};

/**
 * With a ratio of 0.5, as authorSmall has, an entry claims half of its row; liveSessions has no
 * ratio and claims the full width.
 */
export interface GridEntry {
  readonly type: GridWidget;
  /** Its share of the row's width; all of it unless given. */
  readonly ratio?: number;
  /** Drawn in its place when nothing else shows in the row. */
  readonly whenAlone?: GridWidget;
}

/**
 * The combination of 'as const' and 'satisfies' checks the entries yet keeps each literal type.
 * Annotating the constant as GridEntry arrays would widen 'type' to every GridWidget, and the
 * completeness check below would then pass whatever was missing.
 */
const ROWS = [
  [{ type: 'liveSessions' }],
  [{ type: 'ongoingLessons' }],
  [{ type: 'lessonFeatured' }],
  [{ type: 'lessonTabsViewer' }],
  [{ type: 'tipsHorizontalScroll' }],
  [{ type: 'recommendedTracks' }],
  [{ type: 'authorSmall', ratio: 0.5 }],
  [{ type: 'trackLargeList' }],
] as const satisfies readonly (readonly GridEntry[])[];

/** The header of a large screen has the ranking and the figures. */
type PlacedElsewhere = 'rankingSmall' | 'globalStatsSmall' | 'tipsSmallColumns';
/**
 * Eight names have a row and three are placed elsewhere, which covers all eleven grid widgets and
 * leaves never. Without the trackLargeList row, this would be 'trackLargeList'.
 */
type WidgetsWithoutRow = Exclude<GridWidget, (typeof ROWS)[number][number]['type'] | PlacedElsewhere>;

/** The rows of the grid, from the top. While a widget has none, this doesn't compile. */
export const WIDGETS_LAYOUT: readonly (readonly GridEntry[])[] & {
  /**
   * Over never, this mapped type has no properties and asks nothing of ROWS. Over a leftover name
   * it demands a property of that name, which an array lacks, so the assignment fails and the
   * error carries this sentence.
   */
  readonly [Name in WidgetsWithoutRow]: 'lies in no row of the grid';
} = ROWS;
