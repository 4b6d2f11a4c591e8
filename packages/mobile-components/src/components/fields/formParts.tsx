/*
 * Gives forms a label, an error line and a framed input that share colours and font sizes. Each
 * passes its props on to the component it wraps and puts the caller's `style` last, so that it
 * wins. `BoxedField` sets its defaults before the spread: a caller can replace them, even the
 * accessibility label, which is otherwise the placeholder.
 */
import { StyleSheet, TextInput, type TextInputProps, type TextProps } from 'react-native';
import { BORDER_COLOR, PLACEHOLDER_COLOR, TEXT_COLOR } from '../design/colors';
import { FONT } from '../text/font';
import { Text } from '../text/Text';

// What the forms of authors are made of

export const WARNING_COLOR = '#efb240';

export const FieldLabel = ({ style, ...props }: TextProps) => (
  <Text {...props} style={[styles.label, style]} />
);

/** Says what a field still lacks. */
export const FieldError = ({ style, ...props }: TextProps) => (
  <Text {...props} style={[styles.error, style]} />
);

/** A text field in a thin frame. */
export const BoxedField = ({ style, ...props }: TextInputProps) => (
  <TextInput
    allowFontScaling={false}
    placeholderTextColor={PLACEHOLDER_COLOR}
    accessibilityLabel={props.placeholder}
    {...props}
    style={[styles.field, props.multiline && styles.lines, style]}
  />
);

/**
 * `lines` follows `field` and replaces its vertical padding; the height stays 44 until the
 * caller's `style` sets another.
 */
const styles = StyleSheet.create({
  label: { marginBottom: 8, fontSize: 15, fontWeight: '700', color: TEXT_COLOR },
  error: { fontSize: 11, color: WARNING_COLOR },
  field: {
    ...FONT,
    height: 44,
    paddingHorizontal: 12,
    paddingVertical: 0,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: BORDER_COLOR,
    backgroundColor: 'white',
    fontSize: 15,
    color: TEXT_COLOR,
  },
  lines: { paddingVertical: 11, textAlignVertical: 'top' },
});
