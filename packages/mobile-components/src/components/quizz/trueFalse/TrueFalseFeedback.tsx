import { getCorrectAnswer } from '@meridane/core/quizzes/question';
import { getAnsweredChoices, isQuestionNeutral } from '@meridane/core/quizzes/validation';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../i18n/useTranslation';
import { Text } from '../../text/Text';
import { CORRECT_ANSWER_WAS, FeedbackBody } from '../feedback/FeedbackBody';
import { FeedbackCard } from '../feedback/FeedbackCard';
import { WORD_COLOR } from '../measures';
import { TruthIcon } from '../pictures';
import type { FeedbackProps } from '../questionType';
import { isTrueChoice, truthKey } from './truth';

export function TrueFalseFeedback(props: FeedbackProps) {
  const t = useTranslation();
  const { question, answer } = props;
  const isTrue = isTrueChoice(
    isQuestionNeutral(question) ? getAnsweredChoices(question, answer)[0] : getCorrectAnswer(question),
  );
  return (
    <FeedbackCard {...props}>
      <FeedbackBody {...props} correction={CORRECT_ANSWER_WAS}>
        <View style={styles.value}>
          <TruthIcon isTrue={isTrue} fill={props.design.mainColor} style={styles.icon} />
          <Text style={styles.word}>{t(truthKey(isTrue))}</Text>
        </View>
      </FeedbackBody>
    </FeedbackCard>
  );
}

const styles = StyleSheet.create({
  value: { alignItems: 'center', gap: 8 },
  icon: { width: 40, height: 40 },
  word: { fontSize: 16, fontWeight: 'bold', color: WORD_COLOR },
});
