import type { Design } from '@meridane/core/design/records';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { SECONDARY_TEXT_COLOR } from '../design/colors';
import { withHoverEvent } from '../device/withHoverEvent';
import { CloseIcon } from '../icons/CloseIcon';
import type { IconComponent } from '../icons/iconProps';
import { Text } from '../text/Text';
import type { FilterValue } from './filterOptions';

export interface FilterItemProps {
  readonly value: FilterValue | null;
  readonly label?: string;
  readonly Icon?: IconComponent;
  readonly isSelected: boolean;
  /** Gets nothing when the chosen value is pressed again. */
  readonly onPress: (value: FilterValue | null) => void;
  readonly hideCloseIcon?: boolean;
  /** How many values stand behind this one. */
  readonly nbFilters?: number;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly style?: StyleProp<ViewStyle>;
  readonly textStyle?: StyleProp<TextStyle>;
}

function PlainFilterItem({
  value,
  label,
  Icon,
  isSelected,
  onPress,
  hideCloseIcon = false,
  nbFilters,
  design: { mainColor, mainColorText },
  style,
  textStyle,
}: FilterItemProps) {
  const color = isSelected ? mainColorText : SECONDARY_TEXT_COLOR;
  return (
    <OpacityTouchable
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      onPress={() => onPress(isSelected ? null : value)}
      hitSlop={TOUCH_MARGIN}
      style={[styles.row, isSelected && { backgroundColor: mainColor }, style]}
    >
      {Icon && <Icon fill={color} style={styles.icon} />}
      <Text numberOfLines={1} style={[styles.label, { color }, textStyle]}>
        {label}
        {nbFilters !== undefined && <Text style={styles.count}> ({nbFilters})</Text>}
      </Text>
      {isSelected && !hideCloseIcon && <CloseIcon fill={mainColorText} style={styles.cross} />}
    </OpacityTouchable>
  );
}

/** One value of a filter, as a row of a list or as a chip. */
export const FilterItem = withHoverEvent(PlainFilterItem);

/** Rows stand close to each other: a touch between two of them goes to the nearer one. */
const TOUCH_MARGIN = { top: 3, bottom: 3 };

const styles = StyleSheet.create({
  row: { height: 30, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, borderRadius: 15 },
  icon: { width: 18, height: 18, flexShrink: 0, marginRight: 8 },
  label: { flexShrink: 1, fontSize: 15 },
  count: { fontWeight: '700' },
  cross: { width: 10, height: 10, flexShrink: 0, marginLeft: 'auto' },
});
