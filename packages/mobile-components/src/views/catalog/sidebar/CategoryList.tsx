import type { CategoryOption } from '@meridane/core/categories/categories';
import { getCategoriesToFilterList, getChildCategories } from '@meridane/core/categories/categories';
import type { CategoryRecord } from '@meridane/core/categories/records';
import type { ById } from '@meridane/core/state/status';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { LinearGradient } from 'expo-linear-gradient';
import { ScrollView, StyleSheet, View } from 'react-native';
import { DIVIDER_COLOR } from '../../../components/design/colors';
import { useInstalments } from '../../../components/lists/useInstalments';
import { AccentBar } from '../../../components/text/AccentBar';
import type { CategoryItemProps } from './CategoryItem';
import { CategoryItem } from './CategoryItem';

export interface CategoryListProps extends Pick<CategoryItemProps, 'design'> {
  readonly rootCategories: readonly CategoryOption[];
  readonly allCategories: ById<CategoryRecord>;
  readonly activeCategoryId?: string | null;
  readonly activeSubCategoryId?: string | null;
  readonly onCategoryIdChange: (id: string | null) => void;
  readonly onSubCategoryIdChange: (id: string | null) => void;
}

const BATCH = 10;
const FADE = ['rgba(255, 255, 255, 0)', 'white'] as const;
const FADE_HEIGHT = 30;

/** The root categories, the chosen one with its sub-categories. A plain scroller: it lies in that of the sidebar. */
export function CategoryList({
  rootCategories,
  allCategories,
  activeCategoryId,
  activeSubCategoryId,
  onCategoryIdChange,
  onSubCategoryIdChange,
  design,
}: CategoryListProps) {
  const drawn = useInstalments(rootCategories.length, BATCH, BATCH);
  const onPress = useSteadyHandler(onCategoryIdChange);
  if (rootCategories.length === 0) return null;
  return (
    <View style={styles.list}>
      <ScrollView nestedScrollEnabled bounces={false} contentContainerStyle={styles.rows}>
        {rootCategories.slice(0, drawn).map(({ value, data }) => {
          const children = getChildCategories(data, allCategories);
          const isSelected = value === activeCategoryId;
          return (
            <View key={value} style={styles.row}>
              <CategoryItem
                category={data}
                hasSubCategories={children.length > 0}
                isSelected={isSelected}
                onPress={onPress}
                design={design}
              />
              {isSelected && (
                <SubCategoryList
                  subCategories={getCategoriesToFilterList(children)}
                  activeSubCategoryId={activeSubCategoryId}
                  onPress={onSubCategoryIdChange}
                  design={design}
                />
              )}
            </View>
          );
        })}
      </ScrollView>
      <LinearGradient colors={FADE} style={styles.fade} />
    </View>
  );
}

interface SubCategoryListProps extends Pick<CategoryItemProps, 'design' | 'onPress'> {
  readonly subCategories: readonly CategoryOption[];
  readonly activeSubCategoryId?: string | null;
}

function SubCategoryList({ subCategories, activeSubCategoryId, ...item }: SubCategoryListProps) {
  if (subCategories.length === 0) return null;
  return (
    <View style={styles.branch}>
      <AccentBar barColor={item.design.mainColor} />
      <View style={styles.children}>
        {subCategories.map(({ value, data }) => (
          <CategoryItem key={value} {...item} category={data} isSelected={value === activeSubCategoryId} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flexShrink: 1 },
  rows: { paddingBottom: FADE_HEIGHT },
  row: { paddingVertical: 4, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: DIVIDER_COLOR },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: FADE_HEIGHT, pointerEvents: 'none' },
  branch: { flexDirection: 'row', marginTop: 4, marginLeft: 15 },
  children: { flex: 1, gap: 2 },
});
