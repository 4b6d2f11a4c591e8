/*
 * Wraps React Native's `TextInput` for searching, and turns its events into plain callbacks: one
 * gets the text, the other nothing. Other props are spread first, so the keyboard, colours and
 * label set here win over them. The caller's `style` goes the other way: it comes last and wins.
 */
import type { Ref } from 'react';
import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native';
import { PLACEHOLDER_COLOR, TEXT_COLOR } from '../design/colors';
import { NO_OUTLINE } from '../design/noOutline';
import { useTranslation } from '../i18n/useTranslation';
import { FONT } from '../text/font';

/**
 * The native `onChange` is taken out because the one here gets the text, not an event.
 */
interface SearchTextInputProps extends Omit<TextInputProps, 'onChange' | 'style'> {
  readonly onChange?: (text: string) => void;
  /** The keyboard's search key was pressed. */
  readonly onSubmit?: () => void;
  readonly style?: StyleProp<TextStyle>;
  readonly ref?: Ref<TextInput>;
}

/** Where one types in every search field; they differ in their frame and buttons. */
export function SearchTextInput({ onChange, onSubmit, placeholder, style, ...props }: SearchTextInputProps) {
  const t = useTranslation();
  // An empty placeholder counts as none, hence `||` and not `??`: the field's accessibility label
  // is this text too.
  const hint = placeholder || t('global-user:search.search');
  return (
    <TextInput
      {...props}
      onChangeText={onChange}
      onSubmitEditing={() => onSubmit?.()}
      placeholder={hint}
      placeholderTextColor={PLACEHOLDER_COLOR}
      accessibilityLabel={hint}
      autoCorrect={false}
      inputMode="search"
      returnKeyType="search"
      underlineColorAndroid="transparent"
      allowFontScaling={false}
      style={[styles.input, style]}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    ...FONT,
    flex: 1,
    paddingVertical: 0,
    fontSize: 16,
    color: TEXT_COLOR,
    // The frame shows where one types.
    ...NO_OUTLINE,
  },
});
