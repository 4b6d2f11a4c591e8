/*
 * Draws a text button centred in a wrapper that sets the height, which the button fills. Its width
 * follows the content, as the wrapper centres it instead of stretching it. While loading, a
 * spinner stands in for the label, and screen readers are told that the button is busy.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { DoubleBounce } from '../progress/DoubleBounce';
import { Text } from '../text/Text';
import { OpacityTouchable } from './OpacityTouchable';
import type { OnPress, PressRules } from './usePress';

interface ButtonProps extends Pick<PressRules, 'purpose'> {
  /**
   * Also the accessible name, so the button keeps it while the spinner shows.
   */
  readonly label: string;
  readonly onPress?: OnPress;
  readonly disabled?: boolean;
  /** Shows a spinner in the label's place; the button still takes presses. */
  readonly isLoading?: boolean;
  readonly bgColor?: string;
  /** Colour of the spinner. */
  readonly mainColor?: string;
  readonly textColor?: string;
  readonly textStyle?: StyleProp<TextStyle>;
  /**
   * Goes on the pressable part after the disabled look, so an opacity set here also applies to a
   * disabled button.
   */
  readonly customStyle?: StyleProp<ViewStyle>;
  /**
   * Goes on the wrapper after `wrapperHeight`, so a height set here wins.
   */
  readonly outerStyle?: StyleProp<ViewStyle>;
  readonly wrapperHeight?: number;
}

/** A large rounded text button, for forms. */
export const Button = ({
  label,
  onPress,
  purpose,
  disabled,
  isLoading = false,
  bgColor,
  mainColor,
  textColor,
  textStyle,
  customStyle,
  outerStyle,
  wrapperHeight = 50,
}: ButtonProps) => (
  <View style={[styles.wrapper, { height: wrapperHeight }, outerStyle]}>
    <OpacityTouchable
      onPress={onPress}
      purpose={purpose}
      disabled={disabled}
      accessibilityLabel={label}
      accessibilityState={{ busy: isLoading, disabled }}
      style={[styles.button, { backgroundColor: bgColor }, disabled && styles.disabled, customStyle]}
    >
      {isLoading ? (
        <DoubleBounce size={20} color={mainColor} />
      ) : (
        <Text style={[styles.label, textStyle, textColor !== undefined && { color: textColor }]}>
          {label}
        </Text>
      )}
    </OpacityTouchable>
  </View>
);

/**
 * `flex: 1` works on the height, since the wrapper is a column.
 */
const styles = StyleSheet.create({
  wrapper: { alignItems: 'center' },
  button: {
    flex: 1,
    minWidth: 100,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 30,
    borderRadius: 30,
  },
  disabled: { opacity: 0.45 },
  label: { fontSize: 18, textAlign: 'center' },
});
