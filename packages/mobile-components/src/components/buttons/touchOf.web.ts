import type { GestureResponderEvent } from 'react-native';
import type { Touch } from './touchOf';

export type { Touch };

/** See the phone's function. A browser counts the clicks in a press by touch or mouse, and none in another one. */
export function touchOf({ nativeEvent }: GestureResponderEvent): Touch | undefined {
  const click: unknown = nativeEvent;
  if (!(click instanceof MouseEvent) || click.detail === 0) return undefined;
  return { x: click.pageX, y: click.pageY, time: click.timeStamp };
}
