import type { ReactNode } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { hasNativeDriver } from '../../../components/animation/driver';
import { useAnimationValue } from '../../../components/animation/instanceValues';
import { useBouncy } from '../../../components/animation/useBouncy';
import { Pressable } from '../../../components/buttons/Pressable';
import type { PressRules } from '../../../components/buttons/usePress';
import { GREEN, GREY } from './colors';

interface ConfirmPillProps extends Pick<PressRules, 'purpose'> {
  readonly label: string;
  readonly disabled?: boolean;
  readonly onPress: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** A grey outline until there is something to confirm; then it turns green, and bounces. */
export function ConfirmPill({
  label,
  disabled = false,
  onPress,
  purpose,
  style,
  children,
}: ConfirmPillProps) {
  const bounce = useBouncy(!disabled);
  const opacity = useAnimationValue(1);
  const fade = (toValue: number, duration: number) => {
    const easing = Easing.inOut(Easing.quad);
    Animated.timing(opacity, { toValue, duration, easing, useNativeDriver: hasNativeDriver }).start();
  };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={7}
      onPress={() => onPress()}
      purpose={purpose}
      onPressIn={() => fade(0.2, 150)}
      onPressOut={() => fade(1, 250)}
    >
      <Animated.View style={[styles.pill, disabled && styles.waiting, style, bounce, { opacity }]}>
        {children}
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: GREEN,
    backgroundColor: GREEN,
  },
  waiting: { borderColor: GREY, backgroundColor: 'transparent' },
});
