import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { TEXT_COLOR } from '../design/colors';
import { Text } from '../text/Text';

export const ITEM_HEIGHT = 20;

interface UnderlinedTabProps<T> {
  readonly value: T;
  readonly label: string;
  readonly isActive: boolean;
  readonly mainColor: string;
  readonly onPress: (value: T) => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** A small tab of text, underlined while it is active. */
export const UnderlinedTab = <T,>({
  value,
  label,
  isActive,
  mainColor,
  onPress,
  style,
}: UnderlinedTabProps<T>) => (
  <OpacityTouchable
    accessibilityRole="tab"
    aria-selected={isActive}
    onPress={() => onPress(value)}
    hitSlop={TOUCH_MARGIN}
    style={[styles.tab, style]}
  >
    <Text style={[styles.label, isActive && { color: mainColor }]}>{label}</Text>
    {isActive && <View style={[styles.line, { backgroundColor: mainColor }]} />}
  </OpacityTouchable>
);

/** Half the way to the next tab; above and below there is room for a finger. */
const TOUCH_MARGIN = { top: 12, bottom: 12, left: 7, right: 7 };

const styles = StyleSheet.create({
  tab: { height: ITEM_HEIGHT, marginRight: 15 },
  label: { fontSize: 12, color: TEXT_COLOR },
  line: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 2 },
});
