import type { RootState } from '../state/rootState';
import type { FilterKey, FilterSet } from '../state/slices/appContextNatif';

const NO_FILTERS: FilterSet = {};

export const getMergeTokenValue = (state: RootState): string | null => state.appContextNatif.mergeToken;

export const isAppActive = (state: RootState): boolean => state.appContextNatif.appState === 'active';
/** The screen was touched a short while ago. */
export const isUserActive = (state: RootState): boolean => state.appContextNatif.userIsActive;
export const isUsingMedia = (state: RootState): boolean => state.appContextNatif.usingMedia;

export const getFilters = (state: RootState, filterKey: FilterKey): FilterSet =>
  state.appContextNatif.filters[filterKey] ?? NO_FILTERS;

/** How many filters of a list hold a value; an empty list is one. */
export const getNbFilters = (state: RootState, filterKey: FilterKey): number =>
  Object.values(getFilters(state, filterKey)).filter(Boolean).length;

export const hasSomeFilters = (state: RootState, filterKey: FilterKey): boolean =>
  getNbFilters(state, filterKey) > 0;

/** The app runs inside another system's page. */
export const hasIntegrationType = (state: RootState): boolean =>
  typeof state.appContext.integrationType === 'string';
