import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { type ComponentProps, type ComponentType, useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { Text as PlainText } from '../text/Text';
import { hasNativeDriver } from './driver';
import { type Hidden, useEntry } from './entry';
import { useAnimationValue } from './instanceValues';

const ENTRIES = {
  fadeIn: { fades: true },
  slideInDown: { y: -100 },
  fadeInUp: { fades: true, y: 30 },
  fadeInDown: { fades: true, y: -30 },
  fadeInLeft: { fades: true, x: -30 },
} as const satisfies Record<string, Hidden>;

const EXITS = {
  fadeOut: { fades: true },
  fadeOutDown: { fades: true, y: 30 },
  fadeOutUp: { fades: true, y: -30 },
  fadeOutLeft: { fades: true, x: -30 },
} as const satisfies Record<string, Hidden>;

export interface AnimatableProps {
  /** Shown unless false. */
  readonly mounted?: boolean;
  /** How the content comes, and for how many milliseconds. */
  readonly animation?: keyof typeof ENTRIES;
  readonly duration?: number;
  /** Milliseconds before it comes. */
  readonly delay?: number;
  /** How it goes; it is gone from the tree afterwards. */
  readonly unmountAnimation?: keyof typeof EXITS;
  readonly unmountDuration?: number;
  readonly useNativeDriver?: boolean;
}

/** Lets a view enter when `mounted` turns true, and leave before it is unmounted. */
export function animatableUnmountable<P extends { readonly style?: unknown }>(Animatable: ComponentType<P>) {
  return function Unmountable({
    mounted = true,
    animation = 'fadeIn',
    duration = 375,
    delay = 0,
    unmountAnimation = 'fadeOut',
    unmountDuration = duration,
    useNativeDriver = true,
    ...props
  }: P & AnimatableProps) {
    const shown = useAnimationValue(0);
    const [isPresent, setPresent] = useState(mounted);
    if (mounted && !isPresent) setPresent(true);

    const move = useSteadyHandler((isIn: boolean) => {
      Animated.timing(shown, {
        toValue: isIn ? 1 : 0,
        duration: isIn ? duration : unmountDuration,
        delay: isIn ? delay : 0,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: useNativeDriver && hasNativeDriver,
      }).start(({ finished }) => {
        if (finished && !isIn) setPresent(false);
      });
    });
    // Only `mounted` starts a move.
    useEffect(() => {
      move(mounted);
      return () => shown.stopAnimation();
    }, [mounted, move, shown]);

    const look = useEntry(shown, mounted ? ENTRIES[animation] : EXITS[unmountAnimation]);
    if (!isPresent) return null;
    // Without the fields above these are the component's own, which the compiler can't subtract.
    const own = props as unknown as P;
    return <Animatable {...own} style={[own.style, look]} />;
  };
}

export const View = animatableUnmountable<ComponentProps<typeof Animated.View>>(Animated.View);
export const Image = animatableUnmountable<ComponentProps<typeof Animated.Image>>(Animated.Image);

const AnimatedText = Animated.createAnimatedComponent(PlainText);
export const Text = animatableUnmountable<ComponentProps<typeof AnimatedText>>(AnimatedText);
