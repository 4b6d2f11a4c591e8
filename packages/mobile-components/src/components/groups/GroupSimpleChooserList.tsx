/*
 * Shows groups as filter lines under a title, with a search field and a fade at the bottom when
 * there are many. The main component leaves the choice to its caller, as an id or null. A thin
 * variant connects it to a set of filters through `useGroupFilter`, whose setter takes the same
 * values and can be passed on directly.
 */
import { filterGroupsByNameSearch } from '@meridane/core/groups/groups';
import type { FilterKey } from '@meridane/core/state/slices/appContextNatif';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FADE_TO_WHITE } from '../design/colors';
import { SearchField } from '../fields/SearchField';
import { FilterList } from '../filters/FilterList';
import { useTranslation } from '../i18n/useTranslation';
import { SectionTitle } from '../text/SectionTitle';
import { type GroupChoice, useGroupFilter } from './groupChoice';

interface ListProps extends GroupChoice {
  readonly style?: StyleProp<ViewStyle>;
}

interface GroupSimpleChooserListProps extends ListProps {
  readonly selectedGroupId?: string | null;
  readonly onGroupIdChange: (groupId: string | null) => void;
}

/** More groups than these are searched for. */
const FEW = 8;
/**
 * Also the padding below the last line, so that it can be scrolled clear of the fade.
 */
const FADE_HEIGHT = 24;

/** The groups as the lines of a filter, for a sidebar. */
export function GroupSimpleChooserList({
  groups,
  design,
  selectedGroupId,
  onGroupIdChange,
  style,
}: GroupSimpleChooserListProps) {
  const t = useTranslation();
  const [search, setSearch] = useState('');
  // Governs the field, the fade and the padding together: 8 groups show none of them, 9 show all.
  const isLong = groups.length > FEW;
  // The typed text counts only while the field is visible. If the groups shrink from 9 to 8 during
  // a search, the text would otherwise go on hiding lines with no way to clear it. The number
  // beside the title still counts all groups, not those found.
  const found = filterGroupsByNameSearch(groups, isLong ? search : '');
  return (
    <View style={[styles.column, style]}>
      <SectionTitle
        title={t('global-user:groups.filter')}
        additionalText={t('global-user:groups.nbrOfGroups', { count: groups.length })}
        barColor={design.mainColor}
      />
      {isLong && <SearchField value={search} onChange={setSearch} onReset={() => setSearch('')} />}
      <FilterList
        filters={found.map(({ _id, title }) => ({ value: _id, label: title }))}
        activeValue={selectedGroupId}
        onFilterChange={(value) => onGroupIdChange(typeof value === 'string' ? value : null)}
        design={design}
        nestedScrollEnabled
        style={styles.list}
        contentContainerStyle={isLong && styles.aboveFade}
      />
      {isLong && <LinearGradient colors={FADE_TO_WHITE} style={styles.fade} />}
    </View>
  );
}

export function GroupSimpleChooserListWithFilterKey({
  filterKey,
  ...props
}: ListProps & { readonly filterKey: FilterKey }) {
  const [groupId, choose] = useGroupFilter(filterKey);
  return <GroupSimpleChooserList {...props} selectedGroupId={groupId} onGroupIdChange={choose} />;
}

/**
 * The fade lies over the end of the list, so `pointerEvents` lets presses through to the lines
 * beneath.
 */
const styles = StyleSheet.create({
  column: { width: '100%', gap: 12 },
  list: { maxHeight: 270 },
  aboveFade: { paddingBottom: FADE_HEIGHT },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: FADE_HEIGHT, pointerEvents: 'none' },
});
