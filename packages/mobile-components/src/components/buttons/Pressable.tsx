import { Pressable as PlatformPressable, type PressableProps as PlatformProps } from 'react-native';
import { type PressRules, usePress } from './usePress';

export type PressableProps = Omit<PlatformProps, 'onPress'> & PressRules;

/** What can be pressed and looks the same under the finger. */
export const Pressable = ({ onPress, debounceTime, purpose, ...props }: PressableProps) => (
  <PlatformPressable {...props} {...usePress(onPress, { ...props, debounceTime, purpose })} />
);
