import { StyleSheet } from 'react-native';
import { PAGE_COLOR } from '../../../components/design/colors';

export const GREEN = '#29ab67';
const BLUE = '#26B2CF';

const button = {
  height: 50,
  marginHorizontal: 40,
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: 25,
} as const;

/** What the pages of their own share with the login's steps. */
export const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: PAGE_COLOR },
  textInputsContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderColor: 'rgb(237,237,238)',
    backgroundColor: 'white',
  },
  createAccountButton: { ...button, backgroundColor: GREEN },
  connectText: { fontSize: 18, color: 'white' },
  error: { marginTop: 14, paddingHorizontal: 20, textAlign: 'center', fontSize: 15, color: '#d00000' },
  loading: { marginTop: 16, alignItems: 'center' },
  alreadyHaveAccountButton: {
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: BLUE,
  },
});
