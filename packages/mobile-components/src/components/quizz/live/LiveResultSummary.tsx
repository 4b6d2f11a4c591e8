import type { TranslationKey } from '@meridane/core/i18n/translate';
import {
  getNbCorrectAnswers,
  getNbIncorrectAnswers,
  getPercentageCorrectAnswers,
  getPercentageIncorrectAnswers,
} from '@meridane/core/liveSessions/answerStats';
import type { LiveAnswerStats } from '@meridane/core/liveSessions/records';
import { StyleSheet, View } from 'react-native';
import { colors, TEXT_COLOR } from '../../design/colors';
import { useTranslation } from '../../i18n/useTranslation';
import { Text } from '../../text/Text';

/** How much of the room was right, and how much wrong. */
export function LiveResultSummary({ questionStats }: { readonly questionStats: LiveAnswerStats }) {
  const t = useTranslation();
  return (
    <View style={styles.summary}>
      <Text style={styles.title}>{t('global-user:live.results.multipleChoiceReultLabel')}</Text>
      <Share
        percent={getPercentageCorrectAnswers(questionStats)}
        count={getNbCorrectAnswers(questionStats)}
        label="global-user:live.results.correctAnswers"
        color={colors.positive}
      />
      <Share
        percent={getPercentageIncorrectAnswers(questionStats)}
        count={getNbIncorrectAnswers(questionStats)}
        label="global-user:live.results.incorrectAnswers"
        color={colors.danger}
      />
    </View>
  );
}

interface ShareProps {
  readonly percent: number;
  readonly count: number;
  readonly label: TranslationKey;
  readonly color: string;
}

function Share({ percent, count, label, color }: ShareProps) {
  const t = useTranslation();
  return (
    <View accessible style={[styles.pill, { borderColor: color }]}>
      <Text style={[styles.percent, { color }]}>{`${percent} %`}</Text>
      <Text style={[styles.count, { color }]}>{`${count} ${t(label, { count })}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { marginVertical: 10, alignItems: 'center', gap: 8 },
  title: { fontSize: 16, fontWeight: '800', color: TEXT_COLOR, textAlign: 'center' },
  pill: {
    width: 190,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 50,
    borderWidth: 1,
    alignItems: 'center',
  },
  percent: { fontSize: 16, fontWeight: 'bold' },
  count: { fontSize: 14, textAlign: 'center' },
});
