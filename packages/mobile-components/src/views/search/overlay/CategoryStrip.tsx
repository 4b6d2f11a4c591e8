import type { CategoryRecord } from '@meridane/core/categories/records';
import { getCategories } from '@meridane/core/categories/selectors';
import { portions } from '@meridane/core/common/portions';
import type { Design } from '@meridane/core/design/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { BORDER_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { SvgFromXml } from '../../../components/icons/SvgFromXml';
import { TagIcon } from '../../../components/icons/TagIcon';
import { useInstalments } from '../../../components/lists/useInstalments';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

interface CategoryListItemProps {
  readonly category: CategoryRecord;
  readonly design: Pick<Design, 'mainColor'>;
  readonly isSelected?: boolean;
  readonly iconColor?: string;
  readonly textColor?: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly onPress: (category: CategoryRecord) => void;
}

const CategoryListItem = memo(function CategoryListItem({
  category,
  design,
  isSelected = false,
  iconColor,
  textColor = TEXT_COLOR,
  style,
  onPress,
}: CategoryListItemProps) {
  const fill = iconColor ?? design.mainColor;
  return (
    <OpacityTouchable
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      onPress={() => onPress(category)}
      style={[styles.row, style]}
    >
      {category.svgIcon ? (
        <SvgFromXml xml={category.svgIcon} fill={fill} style={styles.icon} />
      ) : (
        <TagIcon fill={fill} style={styles.icon} />
      )}
      <Text numberOfLines={1} style={[styles.name, { color: textColor }, isSelected && styles.selected]}>
        {category.name}
      </Text>
    </OpacityTouchable>
  );
});

interface CategoryStripProps {
  readonly selected: CategoryRecord | null;
  /** Gets nothing when the chosen category is pressed again. */
  readonly onSelect: (category: CategoryRecord | null) => void;
  readonly design: Pick<Design, 'mainColor'>;
}

/** All categories in two rows that scroll sideways. */
export const CategoryStrip = memo(function CategoryStrip({ selected, onSelect, design }: CategoryStripProps) {
  const columns = portions(Object.values(useAppSelector(getCategories)), 2);
  const drawn = useInstalments(columns.length, 6, 6);
  const onPress = useSteadyHandler((category: CategoryRecord) =>
    onSelect(category._id === selected?._id ? null : category),
  );
  return (
    <View style={styles.strip}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.columns}
      >
        {columns.slice(0, drawn).map((column) => (
          <View key={column[0]._id}>
            {column.map((category) => (
              <CategoryListItem
                key={category._id}
                category={category}
                design={design}
                isSelected={category._id === selected?._id}
                textColor={category._id === selected?._id ? design.mainColor : undefined}
                style={styles.item}
                onPress={onPress}
              />
            ))}
          </View>
        ))}
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { height: 35, flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 20, height: 20 },
  name: { fontSize: 15 },
  // A dark main colour alone hardly tells the chosen name from the others.
  selected: { textDecorationLine: 'underline' },
  strip: { height: 75, borderTopWidth: 1, borderBottomWidth: 1, borderColor: BORDER_COLOR },
  columns: { paddingVertical: 6, paddingHorizontal: 16, gap: 24 },
  item: { height: 30 },
});
