import type { CategoryRecord } from '../categories/records';
import { selectCategory } from '../categories/selectors';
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

/** The narrowest category that a list's filters name. */
export function getChosenCategoryId(state: RootState, filterKey: FilterKey): string | undefined {
  const { subCategoryId, categoryId } = getFilters(state, filterKey);
  return subCategoryId || categoryId || undefined;
}

/** Null also when that category no longer exists. */
export const selectChosenCategory = (state: RootState, filterKey: FilterKey): CategoryRecord | null =>
  selectCategory(state, getChosenCategoryId(state, filterKey));
