import type { Design } from '@meridane/core/design/records';
import type { FilterKey } from '@meridane/core/state/slices/appContextNatif';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { DIVIDER_COLOR, PLAIN_BUTTON_COLOR } from '../../../components/design/colors';
import { FilterList } from '../../../components/filters/FilterList';
import type { FilterValue } from '../../../components/filters/filterOptions';
import {
  LESSON_SOCIAL_FILTERS_LIST,
  LESSON_TYPES_DESKTOP_FILTERS_LIST,
} from '../../../components/filters/lessonFilterTables';
import { SidebarCard } from '../../../components/frames/SidebarCard';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { useFilterSet } from '../filters/useFilterSet';

interface FiltersLook {
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly style?: StyleProp<ViewStyle>;
  readonly hideSocialFilter?: boolean;
  readonly hideTypeFilter?: boolean;
}

interface ContentFiltersProps extends FiltersLook {
  readonly socialFilter?: FilterValue | null;
  readonly typeFilter?: FilterValue | null;
  readonly onSocialFilterChange: (value: FilterValue | null) => void;
  readonly onTypeFilterChange: (value: FilterValue | null) => void;
  readonly onReset?: () => void;
}

/** The card with the sorts and the learning types; nothing when both are hidden. */
function ContentFilters({
  socialFilter,
  typeFilter,
  onSocialFilterChange,
  onTypeFilterChange,
  onReset,
  design,
  style,
  hideSocialFilter,
  hideTypeFilter,
}: ContentFiltersProps) {
  const t = useTranslation();
  if (hideSocialFilter && hideTypeFilter) return null;
  return (
    <SidebarCard style={style}>
      <SectionTitle
        title={t('global-user:filters')}
        barColor={design.mainColor}
        containerStyle={styles.title}
      />
      {!hideSocialFilter && (
        <FilterList
          filters={LESSON_SOCIAL_FILTERS_LIST}
          activeValue={socialFilter}
          onFilterChange={onSocialFilterChange}
          design={design}
          scrollEnabled={false}
          style={styles.separated}
        />
      )}
      {!hideTypeFilter && (
        <FilterList
          filters={LESSON_TYPES_DESKTOP_FILTERS_LIST}
          activeValue={typeFilter}
          onFilterChange={onTypeFilterChange}
          design={design}
          scrollEnabled={false}
        />
      )}
      {onReset && (
        <ActionButton
          text={t('global-user:resetFilters')}
          bgColor={PLAIN_BUTTON_COLOR}
          btnStyle={styles.reset}
          onPress={() => onReset()}
        />
      )}
    </SidebarCard>
  );
}

export function ContentFiltersWithKey({
  filterKey,
  ...look
}: FiltersLook & { readonly filterKey: FilterKey }) {
  const { filters, setFilter, reset } = useFilterSet(filterKey);
  return (
    <ContentFilters
      {...look}
      socialFilter={filters.social}
      typeFilter={filters.types}
      onSocialFilterChange={(value) => setFilter('social', value)}
      onTypeFilterChange={(value) => setFilter('types', value)}
      onReset={reset}
    />
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 10 },
  separated: { marginBottom: 8, paddingBottom: 8, borderBottomWidth: 1, borderBottomColor: DIVIDER_COLOR },
  reset: { marginTop: 16 },
});
