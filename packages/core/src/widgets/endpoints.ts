import { endpoint, path } from '../requests/endpoint';
import type { AuthorRecord } from '../users/peopleRecords';
import type { GlobalStatsWidgetData, RankingWidgetData } from './records';

export const fetchGlobalStatsSmallWidgetDataUrl = () =>
  endpoint<GlobalStatsWidgetData>('GET', path`{user}/widgets/global-stats-small`);

export const fetchRankingSmallWidgetDataUrl = () =>
  endpoint<RankingWidgetData>('GET', path`{user}/widgets/ranking-small`);

export const fetchAuthorSmallWidgetDataUrl = () =>
  endpoint<readonly AuthorRecord[]>('GET', path`{user}/widgets/author-small`);
