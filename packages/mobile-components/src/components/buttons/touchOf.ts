import type { GestureResponderEvent } from 'react-native';

/** A place on the screen, and the moment by the steady clock. */
export interface Touch {
  readonly x: number;
  readonly y: number;
  readonly time: number;
}

/** The touch behind a press; nothing for a screen reader's. */
export const touchOf = ({ nativeEvent }: GestureResponderEvent): Touch | undefined =>
  nativeEvent.timestamp
    ? { x: nativeEvent.pageX, y: nativeEvent.pageY, time: nativeEvent.timestamp }
    : undefined;
