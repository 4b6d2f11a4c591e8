/*
 * Draws a touchable whose feedback hangs on `canUseRipple`: a native ripple, or the fading
 * `OpacityTouchable`. On the fading branch `background` and `useForeground` are taken out of the
 * props, as only the ripple uses them. On the other, presses run through `usePress`.
 */
import { TouchableNativeFeedback, type TouchableNativeFeedbackProps, View } from 'react-native';
import { canUseRipple } from '../device/capabilities';
import { OpacityTouchable, type OpacityTouchableProps } from './OpacityTouchable';
import { usePress } from './usePress';

interface RippleTouchableProps extends Omit<OpacityTouchableProps, 'ref'> {
  /** Colour of the ripple. */
  readonly background?: string;
  readonly useForeground?: TouchableNativeFeedbackProps['useForeground'];
}

/** Answers a touch as the phone does: with a ripple on Android, by fading on iOS. */
export const RippleTouchable = ({ background, useForeground, ...props }: RippleTouchableProps) =>
  canUseRipple ? (
    <Rippling {...props} background={background} useForeground={useForeground} />
  ) : (
    <OpacityTouchable {...props} />
  );

/**
 * A component of its own, so that the hook in `usePress` runs only where the ripple is drawn.
 */
function Rippling({
  background = 'rgba(35, 35, 35, 0.16)',
  onPress,
  debounceTime,
  purpose,
  style,
  children,
  ...props
}: RippleTouchableProps) {
  // The handlers are spread after the props and so win over them; without `onPress` there are
  // none. The ripple takes a single child and has no `style`, hence the inner View.
  return (
    <TouchableNativeFeedback
      accessibilityRole="button"
      {...props}
      {...usePress(onPress, { ...props, debounceTime, purpose })}
      background={TouchableNativeFeedback.Ripple(background, true)}
      delayPressIn={0}
      delayPressOut={0}
    >
      <View style={style}>{children}</View>
    </TouchableNativeFeedback>
  );
}
