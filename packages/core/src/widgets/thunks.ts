import { catchError, EMPTY, merge, type Observable } from 'rxjs';
import { WIDGETS } from '../design/records';
import { type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_APP_WIDGET_DATA } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import {
  fetchAuthorSmallWidgetDataUrl,
  fetchGlobalStatsSmallWidgetDataUrl,
  fetchRankingSmallWidgetDataUrl,
} from './endpoints';

type WidgetThunk = RequestThunk<typeof FETCH_APP_WIDGET_DATA>;

const { GLOBAL_STATS_SMALL, RANKING_SMALL, AUTHOR_SMALL } = WIDGETS;

export const fetchGlobalStatsSmallWidgetData = (): WidgetThunk =>
  requestThunk(fetchGlobalStatsSmallWidgetDataUrl(), FETCH_APP_WIDGET_DATA, {
    widgetName: GLOBAL_STATS_SMALL,
  });

export const fetchRankingSmallWidgetData = (): WidgetThunk =>
  requestThunk(fetchRankingSmallWidgetDataUrl(), FETCH_APP_WIDGET_DATA, { widgetName: RANKING_SMALL });

export const fetchAuthorSmallWidgetData = (): WidgetThunk =>
  requestThunk(fetchAuthorSmallWidgetDataUrl(), FETCH_APP_WIDGET_DATA, { widgetName: AUTHOR_SMALL });

export const refreshGlobalStatsSmallWidgetData = fetchGlobalStatsSmallWidgetData;
export const refreshRankingSmallWidgetData = fetchRankingSmallWidgetData;
export const refreshAuthorSmallWidgetData = fetchAuthorSmallWidgetData;

const REFRESHES = [
  [GLOBAL_STATS_SMALL, refreshGlobalStatsSmallWidgetData],
  [RANKING_SMALL, refreshRankingSmallWidgetData],
  [AUTHOR_SMALL, refreshAuthorSmallWidgetData],
] as const;

/** Asks again for the widgets that have asked before. A failure is left to their slice. */
export const refreshKnownWidgets = (): Thunk<Observable<unknown>> => (dispatch, getState) =>
  merge(
    ...REFRESHES.filter(([name]) => getState().widgets[name].hasFetchData).map(([, refresh]) =>
      dispatch(refresh()).pipe(catchError(() => EMPTY)),
    ),
  );
