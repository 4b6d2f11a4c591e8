import { createSelector } from 'reselect';
import type { CategoryRecord } from '../categories/records';
import { getCategories, hasCategories } from '../categories/selectors';
import { lookUp } from '../common/collection';
import { getFilters } from '../filters/selectors';
import type { RootState } from '../state/rootState';
import type { FilterKey } from '../state/slices/appContextNatif';
import type { ById, LoadStatus } from '../state/status';
import { getTipCategories as categoriesOf } from './display';
import {
  filterTips,
  getVideoTips,
  groupTipsByRootCategory,
  sortTipsBySocialFilter,
  type TipsOfCategory,
} from './lists';
import { EMPTY_MOODS_METRICS, onlyMood } from './moods';
import type { TipMoods, TipRecord, TipsMetricAction } from './records';

/** The published tips, by `cid`. */
export const getTips = ({ tips }: RootState): ById<TipRecord> => tips.tips;

export const getTip = (state: RootState, tipId: string | null | undefined): TipRecord | undefined =>
  lookUp(getTips(state), tipId);

export const hasTips = (state: RootState): boolean => Object.keys(getTips(state)).length > 0;
/** Where the requests for the tips stand, and for the categories that lists show them by, while there is none. */
export const getMissingTipsStatus = (state: RootState): LoadStatus => {
  if (!hasTips(state)) return state.tips.status;
  return hasCategories(state) ? null : state.categories.status;
};
export const isLoadingTips = ({ tips }: RootState): boolean => !!tips.tipsLoading;
export const hasFetchTips = ({ tips }: RootState): boolean => !!tips.hasFetchTips;

/** The video tips, the newest first. */
export const getTipsListSortByDate = (state: RootState): readonly TipRecord[] => getVideoTips(getTips(state));
/** By date too, in spite of its name: `getMostViewedTips` sorts by views. */
export const getTipsListSortByViews = getTipsListSortByDate;

export const getTipsListByCategories = (state: RootState): readonly TipsOfCategory[] =>
  groupTipsByRootCategory(getTips(state), getCategories(state));

export function getFilteredTips(state: RootState, filterKey: FilterKey): readonly TipRecord[] {
  const filter = getFilters(state, filterKey);
  return sortTipsBySocialFilter(filterTips(getTips(state), getCategories(state), filter), filter.social);
}

export const getTipCategories = (
  state: RootState,
  tip: TipRecord | null | undefined,
): readonly CategoryRecord[] => categoriesOf(getCategories(state), tip);

/** The learner's moods on a tip: what was pressed last counts, whether the server knows it or not. */
export function getTipsUserMetrics(
  { tipsMetrics }: RootState,
  tipId: string | null | undefined,
): TipMoods | null {
  if (!tipId) return null;
  const latest = lookUp(tipsMetrics.actions, tipId)?.at(-1);
  if (latest) return latest.type === 'ADD_MOOD' ? onlyMood(latest.moodType) : EMPTY_MOODS_METRICS;
  return lookUp(tipsMetrics.metrics, tipId) ?? EMPTY_MOODS_METRICS;
}

/** Every change of mood that waits to be sent, in the order in which to send them. */
export const getTipsMetricsActionsList = createSelector(
  [({ tipsMetrics }: RootState) => tipsMetrics.actions],
  (actions): readonly TipsMetricAction[] => Object.values(actions).flat(),
);
