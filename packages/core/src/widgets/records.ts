import type { WIDGETS } from '../design/records';
import type { AuthorRecord } from '../users/peopleRecords';

export interface GlobalStatsWidgetData {
  readonly nbrOfConnectedUsers?: number;
  readonly nbrOfTips?: number;
  readonly nbrOfLessons?: number;
}

/** In rank order. */
export type RankingWidgetData = readonly { readonly name: string; readonly score?: number }[];

/** What the server sends for the home widgets that ask for data of their own. */
export interface WidgetData {
  readonly [WIDGETS.GLOBAL_STATS_SMALL]: GlobalStatsWidgetData;
  readonly [WIDGETS.RANKING_SMALL]: RankingWidgetData;
  readonly [WIDGETS.AUTHOR_SMALL]: readonly AuthorRecord[];
}
export type FetchedWidget = keyof WidgetData;
