/*
 * Draws an icon centred on a raised disc that fades when touched. The styles are layered from
 * general to particular: the large disc, the small one's measures, the colour, then the caller's
 * `style`, so that each may override those before it.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ELEVATION_STYLES } from '../elevation/elevation';
import type { IconComponent } from '../icons/iconProps';
import { OpacityTouchable } from './OpacityTouchable';
import type { OnPress } from './usePress';

interface RoundIconButtonProps {
  readonly Icon: IconComponent;
  /** What the icon means, for screen readers. */
  readonly accessibilityLabel: string;
  readonly onPress?: OnPress;
  readonly small?: boolean;
  readonly btnColor?: string;
  readonly iconColor?: string;
  /**
   * Side of the icon's square: 16 on a small button and 24 on a large one unless given.
   */
  readonly iconSize?: number;
  readonly iconStyle?: StyleProp<ViewStyle>;
  readonly style?: StyleProp<ViewStyle>;
}

/** A raised disc with an icon. */
export function RoundIconButton({
  Icon,
  accessibilityLabel,
  onPress,
  small = false,
  btnColor,
  iconColor,
  iconSize = small ? 16 : 24,
  iconStyle,
  style,
}: RoundIconButtonProps) {
  // The small disc of 40 reaches 2 further on each side for touches, which makes 44.
  return (
    <OpacityTouchable
      onPress={onPress}
      accessibilityLabel={accessibilityLabel}
      hitSlop={small ? 2 : 0}
      style={[
        styles.button,
        small && styles.small,
        btnColor !== undefined && { backgroundColor: btnColor },
        style,
      ]}
    >
      <Icon fill={iconColor} style={[{ width: iconSize, height: iconSize }, iconStyle]} />
    </OpacityTouchable>
  );
}

/**
 * Each radius is half the side. A `style` that changes the size must change the radius too, or the
 * disc is no longer round.
 */
const styles = StyleSheet.create({
  button: {
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    ...ELEVATION_STYLES.lvl6,
  },
  small: { width: 40, height: 40, borderRadius: 20 },
});
