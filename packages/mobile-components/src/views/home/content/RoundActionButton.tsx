/*
 * Draws a pressable circle whose icon and caption are both optional, and passes the remaining
 * touchable props straight through. Colours have defaults, and the caller's styles come last in
 * each style array, so they override the built-in size, shape and colour.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { OpacityTouchable, type OpacityTouchableProps } from '../../../components/buttons/OpacityTouchable';
import { SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import type { IconComponent } from '../../../components/icons/iconProps';
import { Text } from '../../../components/text/Text';

/**
 * Leaving out 'style' makes btnStyle the one typed way to restyle the disc.
 */
interface RoundActionButtonProps extends Omit<OpacityTouchableProps, 'style'> {
  readonly Icon?: IconComponent;
  readonly iconColor?: string;
  readonly iconStyle?: StyleProp<ViewStyle>;
  /**
   * An empty string counts as no caption; without the boolean test it would land as bare text
   * outside a Text element, which React Native rejects.
   */
  readonly text?: string;
  readonly textColor?: string;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly btnColor?: string;
  readonly btnStyle?: StyleProp<ViewStyle>;
}

/** A raised disc with an icon over a word. */
export const RoundActionButton = ({
  Icon,
  iconColor = SECONDARY_TEXT_COLOR,
  iconStyle,
  text,
  textColor = SECONDARY_TEXT_COLOR,
  textStyle,
  btnColor = 'white',
  btnStyle,
  ...props
}: RoundActionButtonProps) => (
  <OpacityTouchable {...props} style={[styles.button, { backgroundColor: btnColor }, btnStyle]}>
    {Icon && <Icon fill={iconColor} style={[styles.icon, iconStyle]} />}
    {!!text && (
      <Text numberOfLines={1} style={[styles.text, { color: textColor }, textStyle]}>
        {text}
      </Text>
    )}
  </OpacityTouchable>
);

/**
 * The radius is half of the 62 side, which makes the circle. A caption of at most 52 leaves 5 free
 * on either side.
 */
const styles = StyleSheet.create({
  button: {
    width: 62,
    height: 62,
    borderRadius: 31,
    alignItems: 'center',
    justifyContent: 'center',
    ...ELEVATION_STYLES.lvl4,
  },
  icon: { width: 30, height: 30 },
  text: { maxWidth: 52, fontSize: 8, fontWeight: 'bold' },
});
