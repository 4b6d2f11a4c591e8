import { useCallback } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { useLazyRef } from '../animation/instanceValues';
import { quietPeriod } from './quietPeriod';

export type OnPress = (event: GestureResponderEvent) => void;

interface PressOptions {
  readonly onPress?: OnPress;
  readonly disabled?: boolean;
  /** Milliseconds without a press that must pass before the next one counts. */
  readonly debounceTime?: number;
}

/** The press handler of a button that acts once for a double press, also when the first press has changed `onPress`. */
export function usePress({ onPress, disabled, debounceTime }: PressOptions): OnPress {
  const isFirst = useLazyRef(quietPeriod).current;
  return useCallback(
    (event) => {
      if (disabled) return;
      if (typeof debounceTime === 'number' && !isFirst(debounceTime)) return;
      onPress?.(event);
    },
    [disabled, onPress, debounceTime, isFirst],
  );
}
