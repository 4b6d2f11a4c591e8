import { getPercentagePerAnswer } from '@meridane/core/liveSessions/answerStats';
import type { LiveAnswerStats } from '@meridane/core/liveSessions/records';
import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '../../design/colors';
import { useTranslation } from '../../i18n/useTranslation';
import { Text } from '../../text/Text';
import { GoodAnswerIcon } from '../pictures';

interface ChoiceStatLineProps {
  readonly choice: ChoiceRecord;
  readonly questionStats: LiveAnswerStats;
  readonly pillStyle?: StyleProp<ViewStyle>;
  /** What stands for the choice. */
  readonly children: ReactNode;
}

/** A choice with the share of the room that took it. */
export function ChoiceStatLine({ choice, questionStats, pillStyle, children }: ChoiceStatLineProps) {
  const t = useTranslation();
  const color = choice.good ? colors.positive : colors.danger;
  return (
    <View accessible style={styles.line}>
      <View style={styles.mark}>
        {choice.good && (
          <View role="img" aria-label={t('global-user:lesson.chapter.quizz.goodAnswerTitle')}>
            <GoodAnswerIcon />
          </View>
        )}
      </View>
      <View style={styles.choice}>{children}</View>
      {/* The column keeps its width whatever the figure, so that the names stand under one another. */}
      <View style={styles.share}>
        <View style={[styles.pill, pillStyle, { borderColor: color }]}>
          <Text
            style={[styles.percent, { color }]}
          >{`${getPercentagePerAnswer(questionStats, choice.value)} %`}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 40, paddingVertical: 3, flexDirection: 'row', alignItems: 'center' },
  mark: { flex: 0.2, alignItems: 'center' },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  share: { width: 58, alignItems: 'flex-end' },
  pill: { minWidth: 50, padding: 3, borderRadius: 13, borderWidth: 1 },
  percent: { fontSize: 14, textAlign: 'center' },
});
