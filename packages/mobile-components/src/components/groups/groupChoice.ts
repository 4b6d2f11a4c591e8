import type { Design } from '@meridane/core/design/records';
import { updateFilter } from '@meridane/core/filters/actions';
import { getFilters } from '@meridane/core/filters/selectors';
import type { UserGroupRecord } from '@meridane/core/groups/records';
import type { FilterKey } from '@meridane/core/state/slices/appContextNatif';
import { useAppDispatch, useAppSelector } from '../state/hooks';

/** What all choosers of a group take. */
export interface GroupChoice {
  /** In the order of display. */
  readonly groups: readonly UserGroupRecord[];
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
}

/** The id of the group that is chosen in a set of filters, and the way to choose another one or none. */
export function useGroupFilter(filterKey: FilterKey) {
  const dispatch = useAppDispatch();
  const groupId = useAppSelector((state) => getFilters(state, filterKey).groupId);
  const choose = (value: string | null) => dispatch(updateFilter({ filterKey, filter: 'groupId', value }));
  return [groupId, choose] as const;
}
