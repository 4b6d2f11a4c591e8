/*
 * Draws a labelled text field of the profile form, open to editing or fixed. It keeps no text of
 * its own: the value comes from the parent, and edits go back through onChange.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { BoxedField, FieldLabel } from '../../../components/fields/formParts';

interface ProfileTextFieldProps {
  readonly label: string;
  /**
   * null and undefined are turned into an empty text, which keeps the input controlled.
   */
  readonly value?: string | null;
  readonly placeholder?: string;
  readonly disabled?: boolean;
  readonly onChange?: (text: string) => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** One that can't be changed shows only when it holds something. */
export function ProfileTextField({
  label,
  value,
  placeholder,
  disabled = false,
  onChange,
  style,
}: ProfileTextFieldProps) {
  if (disabled && !value) return null;
  return (
    <View style={[styles.field, style]}>
      <FieldLabel style={disabled && styles.close}>{label}</FieldLabel>
      <BoxedField
        accessibilityLabel={label}
        value={value ?? ''}
        placeholder={placeholder}
        readOnly={disabled}
        autoCorrect={false}
        onChangeText={onChange}
        style={disabled && styles.fixed}
      />
    </View>
  );
}

/**
 * close and fixed are for a disabled field: with no border or side padding, it reads as plain text
 * under its label.
 */
const styles = StyleSheet.create({
  field: { width: '100%', maxWidth: 400 },
  close: { marginBottom: 0 },
  fixed: { height: 28, paddingHorizontal: 0, borderWidth: 0, color: MUTED_TEXT_COLOR },
});
