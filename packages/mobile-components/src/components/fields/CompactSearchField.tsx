import { StyleSheet } from 'react-native';
import { BORDER_COLOR } from '../design/colors';
import { type SearchFieldProps, SearchInput } from './SearchInput';

/** For rows and bars that leave little height. */
export const CompactSearchField = ({ style, ...props }: SearchFieldProps) => (
  <SearchInput {...props} searchIconSize={18} clearIconSize={16} style={[styles.frame, style]} />
);

const styles = StyleSheet.create({
  frame: {
    height: 36,
    borderRadius: 5,
    paddingHorizontal: 10,
    backgroundColor: '#f5f6f7',
    borderWidth: 1,
    borderColor: BORDER_COLOR,
  },
});
