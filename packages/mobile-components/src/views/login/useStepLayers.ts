import { useRef, useState } from 'react';
import { Animated } from 'react-native';
import { hasNativeDriver } from '../../components/animation/driver';
import { useLazyRef } from '../../components/animation/instanceValues';
import { type Layer, STEP_LAYERS } from './loginSteps';

/** Almost nothing: some phones can't draw a view of no size. */
const CLOSED = 0.01;
const OPEN = 1;
const DURATION = 500;

export interface StepLayers {
  /** The layers that are at least partly open, the topmost last. */
  readonly opened: readonly Layer[];
  readonly isMoving: boolean;
  readonly isOpening: boolean;
  readonly progress: Readonly<Record<Layer, Animated.Value>>;
  readonly open: (layer: Layer, onEnd?: () => void) => void;
  readonly closeAll: (onEnd: () => void) => void;
}

/** The layers over the first step; they grow out of a corner until they cover it. */
export function useStepLayers(): StepLayers {
  const progress = useLazyRef(() => ({
    create: new Animated.Value(CLOSED),
    login: new Animated.Value(CLOSED),
    external: new Animated.Value(CLOSED),
    changePassword: new Animated.Value(CLOSED),
  })).current;
  const [opened, setOpened] = useState<readonly Layer[]>([]);
  /** Where the layers are moving to. */
  const [heading, setHeading] = useState<number>();
  /** What remains to be done when the layers have closed. */
  const closing = useRef<() => void>(undefined);

  const move = (layers: readonly Layer[], toValue: number, onEnd?: () => void) => {
    setHeading(toValue);
    const moves = layers.map((layer) =>
      Animated.timing(progress[layer], { toValue, duration: DURATION, useNativeDriver: hasNativeDriver }),
    );
    Animated.parallel(moves).start(({ finished }) => {
      if (!finished) return;
      setHeading(undefined);
      onEnd?.();
    });
  };

  const endClosing = () => {
    const onEnd = closing.current;
    closing.current = undefined;
    for (const layer of STEP_LAYERS) progress[layer].setValue(CLOSED);
    setOpened([]);
    onEnd?.();
  };

  return {
    opened,
    isMoving: heading !== undefined,
    isOpening: heading === OPEN,
    progress,
    open: (layer, onEnd) => {
      // Whoever is fast moves on before the last step has quite gone.
      if (closing.current) endClosing();
      setOpened((others) => [...others.filter((other) => other !== layer), layer]);
      move([layer], OPEN, onEnd);
    },
    closeAll: (onEnd) => {
      closing.current = onEnd;
      move(STEP_LAYERS, CLOSED, endClosing);
    },
  };
}
