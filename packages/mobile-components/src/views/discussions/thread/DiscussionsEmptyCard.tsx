import { StyleSheet, View } from 'react-native';
import { colors } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';
import { PenSquareIcon } from '../icons';

export function DiscussionsEmptyCard() {
  const t = useTranslation();
  return (
    <View style={styles.area}>
      <View style={styles.card}>
        <PenSquareIcon fill={colors.calmMid} style={styles.icon} />
        <Text style={styles.text}>{t('global-user:comment.createFirstDiscussion')}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', padding: 24, overflow: 'hidden' },
  card: {
    minWidth: 250,
    maxWidth: 290,
    minHeight: 175,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 20,
    borderRadius: 12,
    backgroundColor: colors.calm,
  },
  icon: { width: 50, height: 50 },
  text: { fontSize: 14, lineHeight: 20, fontWeight: 'bold', textAlign: 'center', color: colors.darkText },
});
