import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import { useReducedMotion } from '../animation/useReducedMotion';

interface FlipCardProps {
  readonly front: ReactNode;
  readonly back: ReactNode;
  readonly isFlipped: boolean;
  /** Of one turn, in milliseconds. */
  readonly duration?: number;
  /** Gives the size. */
  readonly style?: StyleProp<ViewStyle>;
}

const PERSPECTIVE = 3000;

/** Shows one of two faces and turns over to the other. */
export function FlipCard({ front, back, isFlipped, duration = 275, style }: FlipCardProps) {
  const isCalm = useReducedMotion();
  const turn = useAnimationValue(0);
  const wasFlipped = useRef(false);
  useEffect(() => {
    // A list of cards would start a turn for each, from the front to the front.
    if (isFlipped === wasFlipped.current) return;
    wasFlipped.current = isFlipped;
    const toValue = isFlipped ? 1 : 0;
    Animated.timing(turn, { toValue, duration, useNativeDriver: hasNativeDriver }).start();
  }, [turn, isFlipped, duration]);

  // A face is gone once it stands edgewise: phones don't agree on how to hide the back of what lies inside others.
  const face = (angles: readonly [string, string], opacities: readonly [number, number]) => ({
    opacity: isCalm
      ? turn.interpolate({ inputRange: [0, 1], outputRange: [...opacities] })
      : turn.interpolate({
          inputRange: [0, 0.5, 0.5, 1],
          outputRange: [opacities[0], opacities[0], opacities[1], opacities[1]],
        }),
    transform: isCalm
      ? []
      : [
          { perspective: PERSPECTIVE },
          { rotateY: turn.interpolate({ inputRange: [0, 1], outputRange: [...angles] }) },
        ],
  });
  return (
    <View style={style}>
      <Animated.View
        aria-hidden={isFlipped}
        style={[styles.face, face(['0deg', '180deg'], [1, 0]), isFlipped && styles.away]}
      >
        {front}
      </Animated.View>
      <Animated.View
        aria-hidden={!isFlipped}
        style={[styles.face, face(['180deg', '360deg'], [0, 1]), !isFlipped && styles.away]}
      >
        {back}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  face: { ...StyleSheet.absoluteFill },
  away: { pointerEvents: 'none' },
});
