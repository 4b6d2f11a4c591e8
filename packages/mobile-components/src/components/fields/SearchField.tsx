/*
 * Gives `SearchInput` its icon sizes and a rounded frame; the caller's `style` comes last and so
 * wins over the frame.
 */
import { StyleSheet } from 'react-native';
import { type SearchFieldProps, SearchInput } from './SearchInput';

export const SearchField = ({ style, ...props }: SearchFieldProps) => (
  <SearchInput {...props} searchIconSize={20} clearIconSize={14} style={[styles.frame, style]} />
);

const styles = StyleSheet.create({
  frame: { height: 44, borderRadius: 22, paddingHorizontal: 16, backgroundColor: '#f0f2f4' },
});
