import { getPercentagePerAnswer } from '@meridane/core/liveSessions/answerStats';
import type { LiveAnswerStats } from '@meridane/core/liveSessions/records';
import { type ChoiceRecord, QUESTION_TYPES, type QuestionRecord } from '@meridane/core/quizzes/records';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../design/colors';
import { useTranslation } from '../../i18n/useTranslation';
import { Text } from '../../text/Text';
import { ChoiceContent } from '../feedback/ChoiceAnswerLine';
import { WORD_COLOR } from '../measures';
import { GoodAnswerIcon, TruthIcon } from '../pictures';
import { isTrueChoice, truthKey } from '../trueFalse/truth';

interface ChoiceStatLineProps {
  readonly choice: ChoiceRecord;
  readonly question: QuestionRecord;
  readonly questionStats: LiveAnswerStats;
}

/** A choice with the share of the room that took it. */
export function ChoiceStatLine(props: ChoiceStatLineProps) {
  const t = useTranslation();
  const { choice, question } = props;
  const isTrue = isTrueChoice(choice);
  return (
    <View accessible style={styles.line}>
      <View style={styles.mark}>
        {choice.good && (
          <View role="img" aria-label={t('global-user:lesson.chapter.quizz.goodAnswerTitle')}>
            <GoodAnswerIcon />
          </View>
        )}
      </View>
      <View style={styles.choice}>
        {question.type === QUESTION_TYPES.TRUEFALSE ? (
          <>
            <TruthIcon isTrue={isTrue} fill={WORD_COLOR} style={styles.truth} />
            <ChoiceContent choice={{ name: t(truthKey(isTrue)) }} />
          </>
        ) : (
          <ChoiceContent choice={choice} isImage={question.contentType === 'image'} />
        )}
      </View>
      <AnswerPercentage {...props} />
    </View>
  );
}

function AnswerPercentage({ choice, question, questionStats }: ChoiceStatLineProps) {
  const color = choice.good ? colors.positive : colors.danger;
  const shape = question.type === QUESTION_TYPES.MULTIPLE && styles.evenPill;
  return (
    // The column keeps its width whatever the figure, so that the names stand under one another.
    <View style={styles.share}>
      <View style={[styles.pill, shape, { borderColor: color }]}>
        <Text
          style={[styles.percent, { color }]}
        >{`${getPercentagePerAnswer(questionStats, choice.value)} %`}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 40, paddingVertical: 3, flexDirection: 'row', alignItems: 'center' },
  mark: { flex: 0.2, alignItems: 'center' },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  truth: { width: 30, height: 30 },
  share: { width: 58, alignItems: 'flex-end' },
  pill: { minWidth: 50, padding: 3, borderRadius: 13, borderWidth: 1 },
  evenPill: { width: 50, padding: 2, borderRadius: 25 },
  percent: { fontSize: 14, textAlign: 'center' },
});
