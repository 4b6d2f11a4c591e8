import { canShowLoader } from '../common/loader';
import { WIDGETS } from '../design/records';
import { isCatalogModuleEnabled } from '../design/switches';
import { hasFetchAllLessons, hasFetchMainLessons, isLoadingAnyLessons } from '../lessons/loading';
import { getVisibleLessons } from '../lessons/selectors';
import type { RootState } from '../state/rootState';
import type { FetchedWidget } from './records';

export const getGlobalStatsSmallWidgetData = ({ widgets }: RootState) => widgets.globalStatsSmall.data;
export const getRankingSmallWidgetData = ({ widgets }: RootState) => widgets.rankingSmall.data;
export const getAuthorSmallWidgetData = ({ widgets }: RootState) => widgets.authorSmall.data;

/** Skeletons show only as long as there is nothing else to show. */
const isLoading =
  (name: FetchedWidget) =>
  ({ widgets }: RootState): boolean => {
    const { data, hasFetchData, loading } = widgets[name];
    return canShowLoader({ data, hasFetch: hasFetchData, isLoading: loading });
  };

export const isGlobalStatsSmallWidgetLoading = isLoading(WIDGETS.GLOBAL_STATS_SMALL);
export const isRankingSmallWidgetLoading = isLoading(WIDGETS.RANKING_SMALL);
export const isAuthorSmallWidgetLoading = isLoading(WIDGETS.AUTHOR_SMALL);

/** A catalogue that is switched off is never fetched: nothing waits for it. */
export const isLessonTabsViewerLoading = (state: RootState): boolean =>
  getVisibleLessons(state).length === 0 &&
  canShowLoader({
    data: undefined,
    hasFetch: isCatalogModuleEnabled(state) ? hasFetchAllLessons(state) : hasFetchMainLessons(state),
    isLoading: isLoadingAnyLessons(state),
  });
