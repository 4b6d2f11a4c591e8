import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ReadingScroller } from '../../layout/ReadingScroller';

interface SquareAreaProps {
  readonly style?: StyleProp<ViewStyle>;
  readonly children: (side: number) => ReactNode;
}

/** Takes the room that is left, and holds the largest square that fits once that is measured. */
export function SquareArea({ style, children }: SquareAreaProps) {
  const [side, setSide] = useState(0);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setSide(Math.floor(Math.min(layout.width, layout.height)))}
      style={[styles.area, style]}
    >
      {/* Out of the flow, or the square would keep the area from shrinking. */}
      <View style={styles.middle}>{side > 0 && children(side)}</View>
    </View>
  );
}

/** For the title above the square: a long one scrolls, and leaves the square its room. */
export const TitleArea = ({ children }: { readonly children: ReactNode }) => (
  <ReadingScroller bounces={false} style={styles.title}>
    {children}
  </ReadingScroller>
);

const styles = StyleSheet.create({
  area: { flex: 1 },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  title: { flexGrow: 0, maxHeight: '30%' },
});
