import { isAndroid } from '@meridane/platform/device';
import {
  TouchableNativeFeedback,
  type TouchableNativeFeedbackProps,
  type TouchableOpacityProps,
  View,
} from 'react-native';
import { canUseRipple } from '../device/capabilities';
import { OpacityTouchable } from './OpacityTouchable';

interface RippleTouchableProps extends Omit<TouchableOpacityProps, 'ref'> {
  /** Colour of the ripple. */
  readonly background?: string;
  readonly useForeground?: TouchableNativeFeedbackProps['useForeground'];
}

/** Answers a touch as the phone does: with a ripple on Android, by fading on iOS. */
export function RippleTouchable({
  background = 'rgba(35, 35, 35, 0.16)',
  useForeground,
  style,
  children,
  ...props
}: RippleTouchableProps) {
  if (canUseRipple && isAndroid()) {
    return (
      <TouchableNativeFeedback
        accessibilityRole="button"
        {...props}
        useForeground={useForeground}
        background={TouchableNativeFeedback.Ripple(background, true)}
        delayPressIn={0}
        delayPressOut={0}
      >
        <View style={style}>{children}</View>
      </TouchableNativeFeedback>
    );
  }
  return (
    <OpacityTouchable {...props} style={style}>
      {children}
    </OpacityTouchable>
  );
}
