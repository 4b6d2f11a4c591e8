import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useAnimationValue } from '../animation/instanceValues';

interface FadingProps extends Omit<PressableProps, 'ref' | 'style' | 'onPressIn' | 'onPressOut'> {
  readonly activeOpacity?: number;
  readonly style?: StyleProp<ViewStyle>;
}

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

/** For iPhones, in the look of React Native's `TouchableOpacity`: that one hands on no `onAccessibilityTap`. */
export function Fading({ activeOpacity = 0.2, style, ...props }: FadingProps) {
  const [isTouched, setTouched] = useState(false);
  const { opacity } = StyleSheet.flatten(style) ?? {};
  const wanted = isTouched ? activeOpacity : typeof opacity === 'number' ? opacity : 1;
  const heading = useRef(wanted);
  const shown = useAnimationValue(wanted);
  // Once an animation has set the opacity, an iPhone heeds none that is only drawn.
  useEffect(() => {
    if (wanted === heading.current) return;
    heading.current = wanted;
    Animated.timing(shown, {
      toValue: wanted,
      duration: isTouched ? 0 : 250,
      useNativeDriver: true,
    }).start();
  }, [wanted, isTouched, shown]);
  return (
    <AnimatedPressable
      {...props}
      onPressIn={() => setTouched(true)}
      onPressOut={() => setTouched(false)}
      style={[style, { opacity: shown }]}
    />
  );
}
