/*
 * Shows a number, or the children given instead, in a disc 24 wide. The two colour props stand
 * last in their style lists and so win over `style` and `textStyle`; left out, they add no entry
 * that could undo a colour set there.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from '../text/Text';

interface NumberBadgeProps {
  /**
   * Also shown where `children` is falsy, such as null, false or an empty string.
   */
  readonly number: number | string;
  /** Takes the place of the number. */
  readonly children?: ReactNode;
  readonly color?: string;
  readonly textColor?: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly textStyle?: StyleProp<TextStyle>;
}

/** A small disc with a number. */
export const NumberBadge = ({ number, children, color, textColor, style, textStyle }: NumberBadgeProps) => (
  <View style={[styles.disc, style, color !== undefined && { backgroundColor: color }]}>
    {children || (
      <Text style={[styles.number, textStyle, textColor !== undefined && { color: textColor }]}>
        {number}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  disc: {
    width: 24,
    height: 24,
    borderRadius: 12,
    padding: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: { fontSize: 10, fontWeight: 'bold', letterSpacing: -0.1, textAlign: 'center' },
});
