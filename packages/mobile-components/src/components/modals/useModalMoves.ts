import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useCallback, useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import { useReducedMotion } from '../animation/useReducedMotion';

interface ModalMoves {
  readonly fade: { readonly duration: number; readonly delay?: number };
  /** From so far below its place; from above when negative. `isOnlyOut`: it starts in its place, and leaves that way. */
  readonly slide?: { readonly duration: number; readonly from: number; readonly isOnlyOut?: boolean };
}

export interface MovingModal {
  readonly opacity: Animated.Value;
  readonly translateY: Animated.Value;
  /** Runs the opening back, then calls. Only the first press of a showing counts. */
  readonly close: (callback?: () => void) => void;
}

/** A modal that fades in, and may slide, as soon as it is there. Without the slide its box must fade, too. */
export function useModalMoves({ fade, slide: wantedSlide }: ModalMoves): MovingModal {
  const slide = useReducedMotion() ? undefined : wantedSlide;
  const opacity = useAnimationValue(0);
  const translateY = useAnimationValue(slide && !slide.isOnlyOut ? slide.from : 0);
  const isClosing = useRef(false);

  const play = useSteadyHandler((isOpen: boolean, onEnd?: () => void) => {
    const fading = Animated.timing(opacity, {
      toValue: isOpen ? 1 : 0,
      duration: fade.duration,
      // The box goes first when it comes; a press is answered at once.
      delay: isOpen ? fade.delay : 0,
      useNativeDriver: hasNativeDriver,
    });
    const sliding =
      slide &&
      Animated.timing(translateY, {
        toValue: isOpen ? 0 : slide.from,
        duration: slide.duration,
        useNativeDriver: hasNativeDriver,
      });
    // Both must end: a closing that starts during the opening stops the opening's moves.
    Animated.parallel(sliding ? [fading, sliding] : [fading], { stopTogether: false }).start(() => onEnd?.());
  });

  useEffect(() => play(true), [play]);

  const close = useCallback(
    (callback?: () => void) => {
      if (isClosing.current) return;
      isClosing.current = true;
      play(false, callback);
    },
    [play],
  );
  return { opacity, translateY, close };
}
