import { resetFilters, updateFilter } from '@meridane/core/filters/actions';
import { getFilters } from '@meridane/core/filters/selectors';
import type { MAIN_FILTERS_DATA } from '@meridane/core/lessons/lists/filterVocabulary';
import type { FilterKey } from '@meridane/core/state/slices/appContextNatif';
import type { FilterValue } from '../../../components/filters/filterOptions';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';

/** The fields of a filter set that people choose from lists. */
export type ChosenFilter = keyof typeof MAIN_FILTERS_DATA;

/** The filters of one list, and the means to change them. */
export function useFilterSet(filterKey: FilterKey) {
  const dispatch = useAppDispatch();
  const filters = useAppSelector((state) => getFilters(state, filterKey));
  const setFilter = (filter: ChosenFilter, value: FilterValue | null) =>
    dispatch(
      updateFilter(
        filter === 'types'
          ? { filterKey, filter, value: typeof value === 'string' ? [value] : value }
          : { filterKey, filter, value: typeof value === 'string' ? value : null },
      ),
    );
  return { filters, setFilter, reset: () => dispatch(resetFilters({ filterKey })) };
}
