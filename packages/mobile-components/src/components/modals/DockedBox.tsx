import type { ReactNode } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { MovingModal } from './useModalMoves';

export type ModalPosition = 'center' | 'top' | 'bottom';

export const BOX_WIDTH = 520;
const BOX_HEIGHT = 280;

/** Where a box starts that slides in from beyond its edge. */
export const BEYOND_EDGE = { top: -BOX_HEIGHT, bottom: BOX_HEIGHT } as const;

interface DockedBoxProps extends Partial<Pick<MovingModal, 'opacity' | 'translateY'>> {
  readonly position: ModalPosition;
  /** Room between the box and the edge that it is docked to. */
  readonly gap: number;
  /** Room at its left and right. */
  readonly sideGap?: number;
  /** Has square corners at its edge. */
  readonly isSquare: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** The white box of a small modal, in the middle of the screen or at its top or bottom edge. */
export function DockedBox({
  position,
  gap,
  sideGap = 0,
  isSquare,
  opacity,
  translateY,
  style,
  children,
}: DockedBoxProps) {
  const insets = useSafeAreaInsets();
  const notch = position === 'center' ? 0 : insets[position];
  // A box that touches the edge is white up to there; its content keeps clear of the notch.
  const inner = gap === 0 ? notch : 0;
  return (
    <View
      style={[
        StyleSheet.absoluteFill,
        styles.place,
        PLACES[position],
        { paddingVertical: gap + notch - inner, paddingHorizontal: sideGap },
      ]}
    >
      <Animated.View
        style={[
          styles.box,
          { maxHeight: BOX_HEIGHT + inner },
          position === 'top' ? { paddingTop: inner } : { paddingBottom: inner },
          isSquare && SQUARE[position],
          !!opacity && { opacity },
          !!translateY && { transform: [{ translateY }] },
          style,
        ]}
      >
        {children}
      </Animated.View>
    </View>
  );
}

const PLACES = {
  center: { justifyContent: 'center' },
  top: { justifyContent: 'flex-start' },
  bottom: { justifyContent: 'flex-end' },
} as const;

const SQUARE = {
  center: {},
  top: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  bottom: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
} as const;

const styles = StyleSheet.create({
  place: { alignItems: 'center', pointerEvents: 'box-none' },
  box: {
    width: '100%',
    maxWidth: BOX_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: 'white',
  },
});
