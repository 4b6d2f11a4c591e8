import {
  getCategoriesToFilterList,
  getChildCategories,
  getRootCategory,
} from '@meridane/core/categories/categories';
import type { CategoryRecord } from '@meridane/core/categories/records';
import { MAIN_FILTERS_DATA } from '@meridane/core/lessons/lists/filterVocabulary';
import type { FilterSet } from '@meridane/core/state/slices/appContextNatif';
import type { ById } from '@meridane/core/state/status';
import { StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { DIVIDER_COLOR, MUTED_TEXT_COLOR } from '../../../components/design/colors';
import type { FilterOption, FilterValue } from '../../../components/filters/filterOptions';
import { isSameFilter } from '../../../components/filters/filterOptions';
import {
  LESSON_SOCIAL_FILTERS_LIST,
  LESSON_TYPES_DESKTOP_FILTERS_LIST,
} from '../../../components/filters/lessonFilterTables';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SectionTitle } from '../../../components/text/SectionTitle';
import type { ChosenFilter } from './useFilterSet';

interface SectionLook {
  readonly barColor: string;
  readonly onPress: (options: readonly FilterOption[], filterName: ChosenFilter) => void;
}

interface FilterSectionRowProps extends SectionLook {
  readonly filterName: ChosenFilter;
  readonly filters: readonly FilterOption[];
  readonly activeFilter: FilterValue | null | undefined;
}

/** One filter with what is chosen of it; nothing when it offers no choice. */
function FilterSectionRow({ filterName, filters, activeFilter, barColor, onPress }: FilterSectionRowProps) {
  const t = useTranslation();
  if (filters.length === 0) return null;
  const { labelKey, defaultLabelKey } = MAIN_FILTERS_DATA[filterName];
  const active = filters.find(({ value }) => isSameFilter(value, activeFilter));
  return (
    <OpacityTouchable onPress={() => onPress(filters, filterName)} style={styles.row}>
      <SectionTitle
        title={t(labelKey)}
        barColor={barColor}
        additionalText={active ? active.label || (active.labelKey && t(active.labelKey)) : t(defaultLabelKey)}
        additionalTextColor={active ? barColor : MUTED_TEXT_COLOR}
        additionalTextStyle={styles.choice}
        IconAdditional={active?.Icon}
      />
    </OpacityTouchable>
  );
}

interface FilterSectionsProps extends SectionLook {
  readonly filters: FilterSet;
  readonly rootCategories: readonly FilterOption[];
  readonly allCategories: ById<CategoryRecord>;
  readonly hideTypeFilter?: boolean;
}

export function FilterSections({
  filters,
  rootCategories,
  allCategories,
  hideTypeFilter,
  ...look
}: FilterSectionsProps) {
  const subCategories = getChildCategories(getRootCategory(filters.categoryId, allCategories), allCategories);
  const section = (filterName: ChosenFilter, options: readonly FilterOption[]) => (
    <FilterSectionRow
      {...look}
      filterName={filterName}
      filters={options}
      activeFilter={filters[filterName]}
    />
  );
  return (
    <>
      {section('categoryId', rootCategories)}
      {section('subCategoryId', getCategoriesToFilterList(subCategories))}
      {!hideTypeFilter && section('types', LESSON_TYPES_DESKTOP_FILTERS_LIST)}
      {section('social', LESSON_SOCIAL_FILTERS_LIST)}
    </>
  );
}

const styles = StyleSheet.create({
  row: { paddingVertical: 18, borderTopWidth: 1, borderTopColor: DIVIDER_COLOR },
  choice: { fontSize: 13 },
});
