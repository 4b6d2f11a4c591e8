/*
 * Draws an icon button whose background disc flashes when a touch begins. One animated value
 * drives the disc's opacity and scale together, so they can't drift apart. The flash starts on
 * press-in and the action on press, so a touch that slides off can flash without acting.
 */
import { Animated, Easing, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import type { IconComponent } from '../icons/iconProps';
import { Pressable } from './Pressable';

interface PulseIconButtonProps {
  readonly Icon: IconComponent;
  /** What the icon means, for screen readers. */
  readonly accessibilityLabel: string;
  readonly onPress?: () => void;
  readonly disabled?: boolean;
  /** Colour of the pulse. */
  readonly bgColor?: string;
  /** Gives the size. */
  readonly btnStyle?: StyleProp<ViewStyle>;
  readonly iconStyle?: StyleProp<ViewStyle>;
  readonly iconColor?: string;
}

/** A player's button: a bare icon, behind which a disc lights up at each touch. */
export function PulseIconButton({
  Icon,
  accessibilityLabel,
  onPress,
  disabled = false,
  bgColor,
  btnStyle,
  iconStyle,
  iconColor,
}: PulseIconButtonProps) {
  const pulse = useAnimationValue(0);
  // Only describes a step; the sequence below starts it. The two steps take 175 and 125 ms, 300 in
  // all.
  const move = (toValue: number, duration: number) =>
    Animated.timing(pulse, { toValue, duration, easing: Easing.ease, useNativeDriver: hasNativeDriver });
  // Maps the pulse to a range of its own: halfway, the opacity is 0.075 and the scale 0.98.
  const between = (from: number, to: number) =>
    pulse.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={() => onPress?.()}
      onPressIn={() => Animated.sequence([move(1, 175), move(0, 125)]).start()}
      style={[styles.button, btnStyle]}
    >
      <Animated.View
        style={[
          styles.pulse,
          { backgroundColor: bgColor, opacity: between(0, 0.15), transform: [{ scale: between(0.96, 1) }] },
        ]}
      />
      <Icon fill={iconColor} style={iconStyle} />
    </Pressable>
  );
}

/**
 * The disc fills the button without taking up room in the layout, so the icon stays centred. It is
 * round only where `btnStyle` gives equal sides.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  pulse: { ...StyleSheet.absoluteFill, borderRadius: 999 },
});
