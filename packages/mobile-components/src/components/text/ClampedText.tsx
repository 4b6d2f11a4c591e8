import { StyleSheet, type TextProps } from 'react-native';
import { Text } from './Text';

interface ClampedTextProps extends TextProps {
  readonly numberOfLines: number;
  readonly lineHeight: number;
}

/** Takes the room of so many lines at most and cuts what doesn't fit. */
export const ClampedText = ({ numberOfLines, lineHeight, style, ...props }: ClampedTextProps) => (
  <Text
    {...props}
    numberOfLines={numberOfLines}
    style={[styles.text, { lineHeight, maxHeight: numberOfLines * lineHeight }, style]}
  />
);

const styles = StyleSheet.create({ text: { overflow: 'hidden' } });
