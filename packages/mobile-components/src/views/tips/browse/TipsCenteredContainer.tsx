import { MAX_CONTAINER_WIDTH } from '@meridane/core/context/layout';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** Behind the pages that list tips. */
export const TIPS_PAGE_COLOR = '#F2F2F2';

interface TipsCenteredContainerProps {
  readonly width?: number;
  readonly style?: StyleProp<ViewStyle>;
  readonly columnStyle?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** Fills the room that is left, and keeps its content in a column in the middle. */
export const TipsCenteredContainer = ({
  width = MAX_CONTAINER_WIDTH,
  style,
  columnStyle,
  children,
}: TipsCenteredContainerProps) => (
  <View style={[styles.area, style]}>
    <View style={[styles.column, { maxWidth: width }, columnStyle]}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  area: { flex: 1, width: '100%', alignItems: 'center' },
  column: { flex: 1, width: '100%' },
});
