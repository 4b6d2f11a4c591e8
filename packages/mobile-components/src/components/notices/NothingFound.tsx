import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { SECONDARY_TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { Announcement } from './Announcement';

/** Stands in place of a search's results. */
export function NothingFound({ style }: { readonly style?: StyleProp<TextStyle> }) {
  const t = useTranslation();
  return <Announcement text={t('global-user:search.noResults')} style={[styles.text, style]} />;
}

const styles = StyleSheet.create({
  text: {
    maxWidth: 300,
    alignSelf: 'center',
    marginTop: 40,
    fontSize: 16,
    lineHeight: 22,
    textAlign: 'center',
    color: SECONDARY_TEXT_COLOR,
  },
});
