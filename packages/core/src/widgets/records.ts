import type { ImageList } from '../lang/records';

/** The widgets of the home screen. */
export const WIDGETS = {
  CATALOG_CATEGORIES: 'catalogCategories',
  LIVE_SESSIONS: 'liveSessions',
  LESSON_FEATURED: 'lessonFeatured',
  LESSON_TABS_VIEWER: 'lessonTabsViewer',
  TIPS_SMALL_COLUMN: 'tipsSmallColumns',
  TIPS_HORIZONTAL_SCROLL: 'tipsHorizontalScroll',
  TRACK_LARGE_LIST: 'trackLargeList',
  AUTHOR_SMALL: 'authorSmall',
  GLOBAL_STATS_SMALL: 'globalStatsSmall',
  RANKING_SMALL: 'rankingSmall',
  RECOMMENDED_TRACKS: 'recommendedTracks',
  ONGOING_LESSONS: 'ongoingLessons',
} as const;
export type WidgetName = (typeof WIDGETS)[keyof typeof WIDGETS];

export interface GlobalStatsWidgetData {
  readonly nbrOfConnectedUsers?: number;
  readonly nbrOfTips?: number;
  readonly nbrOfLessons?: number;
}

/** In rank order. */
export type RankingWidgetData = readonly { readonly name: string; readonly score?: number }[];

export type AuthorWidgetData = readonly {
  readonly _id: string;
  readonly firstName?: string;
  readonly lastName?: string;
  readonly email?: string;
  readonly img?: ImageList;
  readonly nbLessons?: number;
  readonly totalLessonsViews?: number;
}[];

/** What the server sends for the widgets that ask for data of their own. */
export interface WidgetData {
  readonly globalStatsSmall: GlobalStatsWidgetData;
  readonly rankingSmall: RankingWidgetData;
  readonly authorSmall: AuthorWidgetData;
}
export type FetchedWidgetName = keyof WidgetData;
