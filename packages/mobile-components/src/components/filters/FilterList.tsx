/*
 * Draws filter options as `FilterItem` rows of a `FlatList`, with a header row for all values if
 * it has a label. The choice is the caller's: `activeValue` decides which row is selected, and a
 * press comes back through `onFilterChange`. Props are spread before the data, keys and header,
 * which therefore can't be replaced from outside.
 */
import { FlatList, type FlatListProps, StyleSheet } from 'react-native';
import { colors } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import type { IconComponent } from '../icons/iconProps';
import { FilterItem, type FilterItemProps } from './FilterItem';
import { type FilterOption, type FilterValue, isSameFilter } from './filterOptions';

export interface FilterListProps
  extends Pick<FilterItemProps, 'design'>,
    Omit<FlatListProps<FilterOption>, 'data' | 'renderItem' | 'keyExtractor'> {
  /** In the order of display. */
  readonly filters: readonly FilterOption[];
  readonly activeValue?: FilterValue | null;
  /** Gets nothing when the chosen value, or the row for all, is pressed. */
  readonly onFilterChange: (value: FilterValue | null) => void;
  /** Names a first row that stands for all values. */
  readonly selectAllLabel?: string;
  readonly selectAllIcon?: IconComponent;
}

/** The values of a filter, one below the other. */
export function FilterList({
  filters,
  activeValue,
  onFilterChange,
  selectAllLabel,
  selectAllIcon,
  design,
  ...props
}: FilterListProps) {
  const t = useTranslation();
  // An empty string or an empty list counts as no filter, like null: the row for all is then the
  // selected one.
  const isFiltered = !!activeValue?.length;
  // May be `false`, which becomes null below. Without options this row is left out too.
  const all = !!selectAllLabel && filters.length > 0 && (
    <FilterItem
      value={null}
      label={selectAllLabel}
      Icon={selectAllIcon}
      nbFilters={filters.length}
      isSelected={!isFiltered}
      onPress={onFilterChange}
      design={design}
      style={styles.row}
      textStyle={isFiltered && styles.grey}
    />
  );
  // `extraData` tells the list that its rows depend on the choice and not just on `data`. Keys are
  // the values as text: `['a', 'b']` gives "a,b", so no two options may read the same.
  return (
    <FlatList
      bounces={false}
      overScrollMode="never"
      {...props}
      data={filters}
      extraData={activeValue}
      keyExtractor={({ value }) => String(value)}
      ListHeaderComponent={all || null}
      renderItem={({ item: { value, label, labelKey, Icon } }) => (
        <FilterItem
          value={value}
          label={label || (labelKey && t(labelKey))}
          Icon={Icon}
          isSelected={isSameFilter(value, activeValue)}
          onPress={onFilterChange}
          design={design}
          style={styles.row}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({ row: { marginVertical: 3 }, grey: { color: colors.calmDark } });
