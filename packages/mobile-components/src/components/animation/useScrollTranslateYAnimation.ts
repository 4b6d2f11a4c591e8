import { useMemo } from 'react';
import { Animated } from 'react-native';

interface ScrollTranslation {
  /** Follows the list's vertical offset. */
  readonly animationValue?: Animated.Value;
  readonly from: number;
  readonly to: number;
  /** How far the header has moved at `to`. */
  readonly translateValue: number;
}

/**
 * Moves a header out while the user scrolls down and back in as soon as they scroll up, wherever the list stands.
 * Gives nothing without a value to follow.
 */
export const useScrollTranslateYAnimation = ({
  animationValue,
  from,
  to,
  translateValue,
}: ScrollTranslation) =>
  useMemo(() => {
    if (!animationValue) return undefined;
    const translateY = Animated.diffClamp(animationValue, from, to).interpolate({
      inputRange: [from, to],
      outputRange: [from, translateValue],
      extrapolate: 'clamp',
    });
    return { transform: [{ translateY }] };
  }, [animationValue, from, to, translateValue]);
