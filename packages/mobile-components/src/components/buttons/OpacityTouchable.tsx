import { Platform, TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import { Fading } from './Fading';
import { type PressRules, usePress } from './usePress';

export type OpacityTouchableProps = Omit<TouchableOpacityProps, 'onPress'> & PressRules;

const Touchable = Platform.OS === 'ios' ? Fading : TouchableOpacity;

/** What can be pressed and fades under the finger. It is a button to a screen reader unless it says otherwise. */
export const OpacityTouchable = ({ onPress, debounceTime, purpose, ...props }: OpacityTouchableProps) => (
  <Touchable
    accessibilityRole="button"
    activeOpacity={0.55}
    {...props}
    {...usePress(onPress, { ...props, debounceTime, purpose })}
  />
);
