import { TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import { type PressRules, usePress } from './usePress';

export type OpacityTouchableProps = TouchableOpacityProps & PressRules;

/** What can be pressed and fades under the finger. It is a button to a screen reader unless it says otherwise. */
export const OpacityTouchable = ({ onPress, debounceTime, purpose, ...props }: OpacityTouchableProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    activeOpacity={0.55}
    {...props}
    onPress={usePress(onPress, { ...props, debounceTime, purpose })}
  />
);
