import { alpha } from '@meridane/core/design/colors';
import { Animated, StyleSheet } from 'react-native';
import { Pressable } from '../buttons/Pressable';

interface OverlayProps {
  readonly opacity?: Animated.Value;
  readonly onPress?: () => void;
  /** What a press does, where no button of the modal does the same. */
  readonly label?: string;
}

/** Dims what lies behind a modal and keeps touches from it. */
export const Overlay = ({ opacity, onPress, label }: OverlayProps) => (
  <Animated.View style={[StyleSheet.absoluteFill, styles.dim, opacity && { opacity }]}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-hidden={!label}
      focusable={!!label}
      tabIndex={label ? 0 : -1}
      onPress={onPress}
      style={styles.touchable}
    />
  </Animated.View>
);

const styles = StyleSheet.create({
  dim: { backgroundColor: alpha('#000000', 0.6) },
  touchable: { flex: 1, cursor: 'auto' },
});
