import { isIos } from '@meridane/platform/device';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { useKeyboardHeight } from '../device/useKeyboardHeight';

/** A form that reaches the screen's lower edge, and keeps the field that is typed in above the keyboard. */
export function KeyboardScrollView({ style, ...props }: ScrollViewProps) {
  const keyboardHeight = useKeyboardHeight();
  return (
    <ScrollView
      // iOS does it when asked; Android when the view shrinks, which an app drawn from edge to edge must see to.
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      {...props}
      style={[style, !isIos() && { marginBottom: keyboardHeight }]}
    />
  );
}
