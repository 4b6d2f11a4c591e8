import type { Ref } from 'react';
import { type StyleProp, StyleSheet, type TextInput, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { PLACEHOLDER_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { CloseIcon } from '../icons/CloseIcon';
import { SearchIcon } from '../icons/icons';
import { SearchTextInput } from './SearchTextInput';

export interface SearchFieldProps {
  readonly value?: string;
  readonly onChange?: (text: string) => void;
  /** The keyboard's search key was pressed. */
  readonly onSubmit?: () => void;
  readonly onFocus?: () => void;
  readonly onBlur?: () => void;
  /** The caller empties the value; without it there is no cross to press. */
  readonly onReset?: () => void;
  readonly placeholder?: string;
  readonly autoFocus?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  /** Reaches the input. */
  readonly ref?: Ref<TextInput>;
}

interface SearchInputProps extends SearchFieldProps {
  readonly searchIconSize: number;
  readonly clearIconSize: number;
}

/** What both search fields share; they differ in their frame and in the size of their icons. */
export function SearchInput({
  value,
  onChange,
  onSubmit,
  onFocus,
  onBlur,
  onReset,
  placeholder,
  autoFocus,
  style,
  ref,
  searchIconSize,
  clearIconSize,
}: SearchInputProps) {
  const t = useTranslation();
  return (
    <View style={[styles.field, style]}>
      <SearchIcon fill={PLACEHOLDER_COLOR} style={{ width: searchIconSize, height: searchIconSize }} />
      <SearchTextInput
        ref={ref}
        value={value}
        onChange={onChange}
        onSubmit={onSubmit}
        onFocus={() => onFocus?.()}
        onBlur={() => onBlur?.()}
        placeholder={placeholder}
        autoFocus={autoFocus}
        style={styles.input}
      />
      {!!onReset && !!value && (
        <OpacityTouchable
          accessibilityLabel={t('global-user:resetFilters')}
          onPress={() => onReset()}
          style={styles.clear}
        >
          <CloseIcon fill={PLACEHOLDER_COLOR} style={{ width: clearIconSize, height: clearIconSize }} />
        </OpacityTouchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  input: { minWidth: 0, alignSelf: 'stretch', marginLeft: 10, paddingHorizontal: 0 },
  /** As wide as a finger; the cross itself stands at the end. */
  clear: { alignSelf: 'stretch', width: 40, alignItems: 'flex-end', justifyContent: 'center' },
});
