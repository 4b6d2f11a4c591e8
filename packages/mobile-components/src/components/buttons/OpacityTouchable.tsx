import { TouchableOpacity, type TouchableOpacityProps } from 'react-native';

/** What can be pressed and fades under the finger. It is a button to a screen reader unless it says otherwise. */
export const OpacityTouchable = (props: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityRole="button" activeOpacity={0.55} {...props} />
);
