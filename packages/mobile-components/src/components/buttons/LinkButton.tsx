/*
 * Wraps an underlined text in `OpacityTouchable` and hands on the props it doesn't use itself.
 * They are spread after the touch margin, so a caller's `hitSlop` replaces it.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Text } from '../text/Text';
import { OpacityTouchable, type OpacityTouchableProps } from './OpacityTouchable';

interface LinkButtonProps extends OpacityTouchableProps {
  readonly text: string;
  readonly textColor?: string;
  readonly textStyle?: StyleProp<TextStyle>;
}

/** An underlined text that can be pressed. */
export const LinkButton = ({ text, textColor, textStyle, ...props }: LinkButtonProps) => (
  <OpacityTouchable hitSlop={TOUCH_MARGIN} {...props}>
    <Text style={[styles.text, textStyle, textColor !== undefined && { color: textColor }]}>{text}</Text>
  </OpacityTouchable>
);

/**
 * Adds 30 to the height that takes touches and 20 to the width. It may stand below the component
 * because it is read only on rendering.
 */
const TOUCH_MARGIN = { top: 15, bottom: 15, left: 10, right: 10 };

const styles = StyleSheet.create({ text: { fontSize: 12, textDecorationLine: 'underline' } });
