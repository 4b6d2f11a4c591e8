import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Reports a pinch on a trackpad, with its place in the area. Only a browser has one. */
export function useTrackpadPinch(
  _area: RefObject<View | null>,
  _onPinch: (factor: number, x: number, y: number) => void,
): void {}
