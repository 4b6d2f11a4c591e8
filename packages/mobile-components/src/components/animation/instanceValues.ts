import { type RefObject, useRef } from 'react';
import { Animated } from 'react-native';
import { Subject } from 'rxjs';

const UNSET = Symbol('unset');

/** A value made on the component's first render and kept for its life. */
export function useLazyRef<T>(factory: () => T): RefObject<T> {
  const ref = useRef<T | typeof UNSET>(UNSET);
  if (ref.current === UNSET) ref.current = factory();
  // Set right above: from here on the reference holds nothing but the value.
  return ref as RefObject<T>;
}

export const useAnimationValue = (initial: number): Animated.Value =>
  useLazyRef(() => new Animated.Value(initial)).current;

export const useAnimationValueXY = (x: number, y: number): Animated.ValueXY =>
  useLazyRef(() => new Animated.ValueXY({ x, y })).current;

/** A stream that the component pushes values into, such as what is typed into a search field. */
export const useSubject = <T>(): Subject<T> => useLazyRef(() => new Subject<T>()).current;
