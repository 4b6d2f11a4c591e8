import { Pressable as PlatformPressable, type PressableProps } from 'react-native';
import { type PressRules, usePress } from './usePress';

/** What can be pressed and looks the same under the finger. */
export const Pressable = ({ onPress, debounceTime, purpose, ...props }: PressableProps & PressRules) => (
  <PlatformPressable {...props} onPress={usePress(onPress, { ...props, debounceTime, purpose })} />
);
