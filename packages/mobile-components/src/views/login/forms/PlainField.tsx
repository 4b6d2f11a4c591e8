import type { Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { FONT } from '../../../components/text/font';

interface PlainFieldProps extends Omit<TextInputProps, 'style'> {
  readonly ref?: Ref<TextInput>;
}

/** A framed field for the login's coloured ground. */
export const PlainField = (props: PlainFieldProps) => (
  <TextInput
    accessibilityLabel={props.placeholder}
    placeholderTextColor="white"
    selectionColor="white"
    autoCapitalize="none"
    autoCorrect={false}
    allowFontScaling={false}
    underlineColorAndroid="transparent"
    {...props}
    style={styles.field}
  />
);

const styles = StyleSheet.create({
  field: {
    ...FONT,
    height: 40,
    marginBottom: 14,
    paddingHorizontal: 10,
    borderWidth: 2,
    borderColor: 'white',
    color: 'white',
    fontSize: 16,
  },
});
