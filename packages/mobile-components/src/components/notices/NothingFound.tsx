import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { SECONDARY_TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { Announcement } from './Announcement';

interface NothingFoundProps {
  /** The search waits for a third letter. */
  readonly isTooShort?: boolean;
  readonly style?: StyleProp<TextStyle>;
}

/** Stands in place of a search's results. */
export function NothingFound({ isTooShort = false, style }: NothingFoundProps) {
  const t = useTranslation();
  const text = t(isTooShort ? 'global-user:search.tooShort' : 'global-user:search.noResults');
  return <Announcement text={text} style={[styles.text, style]} />;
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
