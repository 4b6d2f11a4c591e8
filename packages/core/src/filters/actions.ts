import { selectCategory } from '../categories/selectors';
import { RESET_FILTERS, TOGGLE_SEARCH, UPDATE_FILTER } from '../state/appActionTypes';
import type { FilterKey, FilterName, FilterSet } from '../state/slices/appContextNatif';
import type { Thunk } from '../state/store';
import { getFilters } from './selectors';

/** One filter of a list, with a value of its own kind. */
export type FilterUpdate = {
  readonly [Name in FilterName]: {
    readonly filterKey: FilterKey;
    readonly filter: Name;
    readonly value: FilterSet[Name];
  };
}[FilterName];

/** Sets a filter of a list. Category and sub-category follow each other. */
export const updateFilter =
  ({ filterKey, filter, value }: FilterUpdate): Thunk =>
  (dispatch, getState) => {
    const set = (name: FilterName, next: FilterSet[FilterName]) =>
      dispatch({ type: UPDATE_FILTER, filterKey, filter: name, value: next });
    const current = getFilters(getState(), filterKey);
    if (filter === 'subCategoryId' && value && value !== current.subCategoryId) {
      const parentId = selectCategory(getState(), value)?._parentIds?.[0];
      if (parentId) set('categoryId', parentId);
    }
    if (filter === 'categoryId' && value !== current.categoryId) set('subCategoryId', null);
    set(filter, value);
  };

interface FiltersToReset {
  readonly filterKey: FilterKey;
  readonly exclude?: readonly FilterName[];
}

export const resetFilters =
  ({ filterKey, exclude }: FiltersToReset): Thunk =>
  (dispatch) => {
    dispatch({ type: RESET_FILTERS, filterKey, exclude });
  };

export const hideSearch = () => ({ type: TOGGLE_SEARCH, display: false }) as const;

export const toggleSearch = (): Thunk => (dispatch, getState) => {
  dispatch({ type: TOGGLE_SEARCH, display: !getState().appContextNatif.showSearch });
};
