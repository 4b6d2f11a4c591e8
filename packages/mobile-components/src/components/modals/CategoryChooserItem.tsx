import type { CategoryRecord } from '@meridane/core/categories/records';
import { StyleSheet, View } from 'react-native';
import { RippleTouchable } from '../buttons/RippleTouchable';
import { BORDER_COLOR, TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { CloseIcon } from '../icons/CloseIcon';
import { SvgFromXml } from '../icons/SvgFromXml';
import { TagIcon } from '../icons/TagIcon';
import { Text } from '../text/Text';

interface CategoryChooserItemProps {
  readonly category: CategoryRecord;
  readonly isSelected: boolean;
  /** The chosen category or one below it. */
  readonly isActive: boolean;
  readonly isFirst: boolean;
  /** Gets nothing when the chosen category is pressed again. */
  readonly onPress: (category: CategoryRecord | null) => void;
}

/** A category in a list where sub-categories stand indented below their parent. */
export function CategoryChooserItem({
  category,
  isSelected,
  isActive,
  isFirst,
  onPress,
}: CategoryChooserItemProps) {
  const { mainColor, mainColorText } = useDesign();
  const iconColor = isSelected ? mainColorText : mainColor;
  const textColor = isSelected ? mainColorText : isActive ? mainColor : TEXT_COLOR;
  const isParent = !!category._childIds?.length;
  return (
    <View style={[styles.row, isParent && !isFirst && styles.nextParent]}>
      {!!category._parentIds?.length && (
        <View style={[styles.branch, { backgroundColor: isActive ? mainColor : BORDER_COLOR }]} />
      )}
      <RippleTouchable
        accessibilityRole="checkbox"
        aria-checked={isSelected}
        background="#e0e0e0"
        useForeground
        onPress={() => onPress(isSelected ? null : category)}
        hitSlop={TOUCH_MARGIN}
        style={[styles.touchable, isSelected && { backgroundColor: mainColor }]}
      >
        {category.svgIcon ? (
          <SvgFromXml xml={category.svgIcon} fill={iconColor} style={styles.icon} />
        ) : (
          <TagIcon fill={iconColor} style={styles.icon} />
        )}
        <Text numberOfLines={1} style={[styles.name, { color: textColor }]}>
          {category.name}
        </Text>
        {isSelected && <CloseIcon fill={mainColorText} style={styles.cross} />}
      </RippleTouchable>
    </View>
  );
}

/** Rows follow each other closely: a touch between two of them goes to the nearer one. */
const TOUCH_MARGIN = { top: 2, bottom: 2 };

const styles = StyleSheet.create({
  row: { height: 34, flexDirection: 'row', alignItems: 'center' },
  nextParent: { marginTop: 8 },
  branch: { alignSelf: 'stretch', width: 1.5, marginLeft: 18, marginRight: 8 },
  touchable: {
    flexShrink: 1,
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 10,
    borderRadius: 15,
    overflow: 'hidden',
  },
  icon: { width: 18, height: 18, flexShrink: 0 },
  name: { flexShrink: 1, fontSize: 15 },
  cross: { width: 10, height: 10, flexShrink: 0, marginLeft: 2 },
});
