/*
 * Draws a row of dots that works as a tab list: the dot at `index` is the selected tab, and
 * pressing one hands its position to `onSelect`. The selection belongs to the parent, so the dots
 * change only when `index` does.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { createNumberArray } from '../cards/grid';

interface CarouselDotsProps {
  readonly count: number;
  /**
   * Counts from 0, while the label read aloud counts from 1: index 2 of 7 is "3 / 7".
   */
  readonly index: number;
  readonly onSelect: (index: number) => void;
  readonly color: string;
  readonly size?: number;
  /** Of the dots of the other items: fainter and smaller unless given. */
  readonly inactiveStyle?: StyleProp<ViewStyle>;
  readonly style?: StyleProp<ViewStyle>;
}

/** One dot for each item of a carousel; none for a single one. */
export function CarouselDots({
  count,
  index,
  onSelect,
  color,
  size = 10,
  inactiveStyle = styles.inactive,
  style,
}: CarouselDotsProps) {
  if (count < 2) return null;
  const dot = { width: size, height: size, borderRadius: size / 2, backgroundColor: color };
  return (
    <View accessibilityRole="tablist" style={[styles.row, style]}>
      {createNumberArray(count).map((at) => (
        <OpacityTouchable
          key={at}
          accessibilityRole="tab"
          aria-label={`${at + 1} / ${count}`}
          aria-selected={at === index}
          onPress={() => onSelect(at)}
          style={styles.touched}
        >
          <View style={[dot, at !== index && inactiveStyle]} />
        </OpacityTouchable>
      ))}
    </View>
  );
}

/**
 * The padding belongs to the touchable: a dot of 10 can be pressed on an area of 20 by 34. Scaling
 * doesn't affect layout, so the row keeps its place when another dot becomes the active one.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  touched: { paddingHorizontal: 5, paddingVertical: 12 },
  inactive: { opacity: 0.4, transform: [{ scale: 0.8 }] },
});
