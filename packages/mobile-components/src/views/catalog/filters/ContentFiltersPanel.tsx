import { getCategoriesToFilterList } from '@meridane/core/categories/categories';
import { getCategories, selectRootCategories } from '@meridane/core/categories/selectors';
import type { Design } from '@meridane/core/design/records';
import { lowerCase } from '@meridane/core/i18n/letterCase';
import { getAllFilteredLessons } from '@meridane/core/lessons/lists/filteredLists';
import { filterLessonByCategoriesAndTextSearch } from '@meridane/core/lessons/lists/filters';
import type { FilterKey, FilterSet } from '@meridane/core/state/slices/appContextNatif';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { PLAIN_BUTTON_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { FiltersChooserModal } from '../../../components/filters/FiltersChooserModal';
import type { FilterOption, FilterValue } from '../../../components/filters/filterOptions';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonsIcon } from '../../../components/icons/icons';
import { Announcement } from '../../../components/notices/Announcement';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { FilterSections } from './FilterSections';
import type { ChosenFilter } from './useFilterSet';
import { useFilterSet } from './useFilterSet';

interface ContentFiltersWithKeyProps {
  readonly filterKey: FilterKey;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly onApply?: () => void;
  readonly searchValue?: string;
  readonly hideTypeFilter?: boolean;
}

interface ContentFiltersProps
  extends Pick<ContentFiltersWithKeyProps, 'design' | 'onApply' | 'hideTypeFilter'> {
  readonly filters: FilterSet;
  readonly nbLessons: number;
  readonly onFilterChange: (filter: ChosenFilter, value: FilterValue | null) => void;
  readonly onReset: () => void;
}

interface OpenSection {
  readonly filter: ChosenFilter;
  readonly options: readonly FilterOption[];
}

/** The panel in the sheet: how many lessons are left, and a row for each filter. */
function ContentFilters({
  filters,
  nbLessons,
  design,
  hideTypeFilter,
  onFilterChange,
  onApply,
  onReset,
}: ContentFiltersProps) {
  const t = useTranslation();
  const allCategories = useAppSelector(getCategories);
  const roots = useAppSelector(selectRootCategories);
  const [open, setOpen] = useState<OpenSection | null>(null);
  const { mainColor, mainColorText } = design;
  const choose = (filter: ChosenFilter, value: FilterValue | null) => {
    onFilterChange(filter, value);
    setOpen(null);
  };
  return (
    <View style={styles.panel}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('global-user:filters')}
      </Text>
      <View style={styles.count}>
        <LessonsIcon fill={mainColor} style={styles.icon} />
        <Announcement
          isQuiet
          numberOfLines={1}
          text={`${nbLessons} ${lowerCase(t('global-user:lessons', { count: Math.max(1, nbLessons) }))}`}
          style={[styles.countText, { color: mainColor }]}
        />
      </View>
      <ScrollView bounces={false}>
        <FilterSections
          filters={filters}
          rootCategories={getCategoriesToFilterList(roots)}
          allCategories={allCategories}
          hideTypeFilter={hideTypeFilter}
          barColor={mainColor}
          onPress={(options, filter) => setOpen({ filter, options })}
        />
      </ScrollView>
      <View style={styles.buttons}>
        {onApply && (
          <ActionButton
            text={t('global-user:applyFilters')}
            bgColor={mainColor}
            textColor={mainColorText}
            btnStyle={styles.button}
            onPress={() => onApply()}
          />
        )}
        <ActionButton
          text={t('global-user:resetFilters')}
          bgColor={PLAIN_BUTTON_COLOR}
          btnStyle={styles.button}
          onPress={() => onReset()}
        />
      </View>
      {/* Drawn here: asked for by its name, it would open below the sheet's window. */}
      {open && (
        <FiltersChooserModal
          filterName={open.filter}
          filters={filters}
          activeFilters={open.options}
          onFilterChange={(value) => choose(open.filter, value)}
          onReset={(filter) => choose(filter, null)}
          onClose={() => setOpen(null)}
        />
      )}
    </View>
  );
}

export function ContentFiltersWithKey({ filterKey, searchValue, ...panel }: ContentFiltersWithKeyProps) {
  const { filters, setFilter, reset } = useFilterSet(filterKey);
  const nbLessons = useAppSelector(
    (state) =>
      filterLessonByCategoriesAndTextSearch(getAllFilteredLessons(state, filterKey), searchValue).length,
  );
  return (
    <ContentFilters
      {...panel}
      filters={filters}
      nbLessons={nbLessons}
      onFilterChange={setFilter}
      onReset={reset}
    />
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, width: '100%', maxWidth: 600, alignSelf: 'center', paddingHorizontal: 20 },
  title: { marginTop: 8, fontSize: 22, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  count: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginTop: 10,
    marginBottom: 20,
  },
  icon: { width: 20, height: 20 },
  countText: { flexShrink: 1, fontSize: 16 },
  buttons: { paddingVertical: 20, gap: 10 },
  button: { height: 44 },
});
