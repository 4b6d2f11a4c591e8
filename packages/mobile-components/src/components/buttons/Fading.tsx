import { useState } from 'react';
import {
  Animated,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useOpacityAnimation } from '../animation/toggle';

interface FadingProps extends Omit<PressableProps, 'ref' | 'style' | 'onPressIn' | 'onPressOut'> {
  readonly activeOpacity?: number;
  readonly style?: StyleProp<ViewStyle>;
}

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

/** For iPhones, in the look of React Native's `TouchableOpacity`: that one hands on no `onAccessibilityTap`. */
export function Fading({ activeOpacity = 0.2, style, ...props }: FadingProps) {
  const [isTouched, setTouched] = useState(false);
  const { opacity } = StyleSheet.flatten(style) ?? {};
  const fade = useOpacityAnimation({
    trigger: isTouched,
    from: typeof opacity === 'number' ? opacity : 1,
    to: activeOpacity,
    inAnimationParams: { duration: 0 },
    outAnimationParams: { duration: 250 },
  });
  return (
    <AnimatedPressable
      {...props}
      onPressIn={() => setTouched(true)}
      onPressOut={() => setTouched(false)}
      style={[style, fade]}
    />
  );
}
