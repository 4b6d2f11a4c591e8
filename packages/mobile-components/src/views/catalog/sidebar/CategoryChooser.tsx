import { getCategoriesToFilterList } from '@meridane/core/categories/categories';
import { getCategories, selectRootCategories } from '@meridane/core/categories/selectors';
import type { Translate } from '@meridane/core/i18n/translate';
import type { FilterKey } from '@meridane/core/state/slices/appContextNatif';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { SidebarCard } from '../../../components/frames/SidebarCard';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { useFilterSet } from '../filters/useFilterSet';
import type { CategoryListProps } from './CategoryList';
import { CategoryList } from './CategoryList';

interface CategoryChooserProps
  extends Pick<CategoryListProps, 'design' | 'onCategoryIdChange' | 'onSubCategoryIdChange'> {
  readonly selectedCategoryId?: string | null;
  readonly selectedSubCategoryId?: string | null;
  readonly style?: StyleProp<ViewStyle>;
}

function countCategories(t: Translate, nbRoots: number, nbOthers: number): string | undefined {
  if (nbRoots + nbOthers === 0) return undefined;
  const roots = t('global-user:catalog.categoryChooser.nbRootCategories', { count: nbRoots });
  if (nbOthers === 0) return roots;
  return `${roots} ${t('global-user:catalog.categoryChooser.nbSubCategories', { count: nbOthers })}`;
}

/** The card with all categories. */
function CategoryChooser({
  selectedCategoryId,
  selectedSubCategoryId,
  style,
  ...list
}: CategoryChooserProps) {
  const t = useTranslation();
  const all = useAppSelector(getCategories);
  const roots = useAppSelector(selectRootCategories);
  return (
    <SidebarCard style={style}>
      <SectionTitle
        title={t('global-user:catalog.categoryChooser.chooseCategory')}
        additionalText={countCategories(t, roots.length, Object.keys(all).length - roots.length)}
        additionalTextColor={MUTED_TEXT_COLOR}
        barColor={list.design.mainColor}
        containerStyle={styles.title}
      />
      <CategoryList
        {...list}
        rootCategories={getCategoriesToFilterList(roots)}
        allCategories={all}
        activeCategoryId={selectedCategoryId}
        activeSubCategoryId={selectedSubCategoryId}
      />
    </SidebarCard>
  );
}

interface CategoryChooserWithFilterKeyProps extends Pick<CategoryChooserProps, 'design' | 'style'> {
  readonly filterKey: FilterKey;
}

export function CategoryChooserWithFilterKey({ filterKey, ...look }: CategoryChooserWithFilterKeyProps) {
  const { filters, setFilter } = useFilterSet(filterKey);
  return (
    <CategoryChooser
      {...look}
      selectedCategoryId={filters.categoryId}
      selectedSubCategoryId={filters.subCategoryId}
      onCategoryIdChange={(id) => setFilter('categoryId', id)}
      onSubCategoryIdChange={(id) => setFilter('subCategoryId', id)}
    />
  );
}

const styles = StyleSheet.create({ title: { marginBottom: 10 } });
