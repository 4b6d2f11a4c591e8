import { type RefObject, useState } from 'react';
import { Animated } from 'react-native';
import { Subject } from 'rxjs';

/** A value made on the component's first render and kept for its life. */
export function useLazyRef<T>(factory: () => T): RefObject<T> {
  const [ref] = useState(() => ({ current: factory() }));
  return ref;
}

export const useAnimationValue = (initial: number): Animated.Value =>
  useLazyRef(() => new Animated.Value(initial)).current;

export const useAnimationValueXY = (x: number, y: number): Animated.ValueXY =>
  useLazyRef(() => new Animated.ValueXY({ x, y })).current;

/** A stream that the component pushes values into, such as what is typed into a search field. */
export const useSubject = <T>(): Subject<T> => useLazyRef(() => new Subject<T>()).current;
