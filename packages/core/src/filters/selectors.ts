import type { RootState } from '../state/rootState';
import type { FilterKey, FilterSet } from '../state/slices/appContextNatif';

const NO_FILTERS: FilterSet = {};

export const getFilters = (state: RootState, filterKey: FilterKey): FilterSet =>
  state.appContextNatif.filters[filterKey] ?? NO_FILTERS;

/** How many filters of a list hold a value; an empty list is one. */
export const getNbFilters = (state: RootState, filterKey: FilterKey): number =>
  Object.values(getFilters(state, filterKey)).filter(Boolean).length;

export const hasSomeFilters = (state: RootState, filterKey: FilterKey): boolean =>
  getNbFilters(state, filterKey) > 0;
