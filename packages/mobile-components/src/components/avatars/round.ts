import type { ViewStyle } from 'react-native';

/** A disc of that diameter, which no parent stretches. */
export const round = (size: number): ViewStyle => ({
  width: size,
  height: size,
  maxWidth: size,
  maxHeight: size,
  borderRadius: size / 2,
  overflow: 'hidden',
});
