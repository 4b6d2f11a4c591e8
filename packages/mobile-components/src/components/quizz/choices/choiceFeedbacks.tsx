import { validChoices } from '@meridane/core/quizzes/question';
import { getAnsweredChoices, isQuestionNeutral } from '@meridane/core/quizzes/validation';
import { StyleSheet, View } from 'react-native';
import { ChoiceAnswerLine } from '../feedback/ChoiceAnswerLine';
import { CORRECT_ANSWER_WAS, FeedbackBody } from '../feedback/FeedbackBody';
import { FeedbackCard } from '../feedback/FeedbackCard';
import type { FeedbackProps } from '../questionType';

/** The right choices, or the learner's own where none is right or wrong. */
function toShow({ question, answer, design }: FeedbackProps) {
  const isNeutral = isQuestionNeutral(question);
  return {
    choices: isNeutral ? getAnsweredChoices(question, answer) : validChoices(question),
    line: { isNeutral, isImage: question.contentType === 'image', design },
  };
}

export function SimpleFeedback(props: FeedbackProps) {
  const { choices, line } = toShow(props);
  return (
    <FeedbackCard {...props}>
      <FeedbackBody {...props} correction={CORRECT_ANSWER_WAS}>
        <ChoiceAnswerLine {...line} choice={choices[0]} style={styles.centred} />
      </FeedbackBody>
    </FeedbackCard>
  );
}

export function MultipleFeedback(props: FeedbackProps) {
  const { choices, line } = toShow(props);
  return (
    <FeedbackCard {...props}>
      <FeedbackBody {...props}>
        <View style={[styles.centred, styles.list]}>
          {choices.map((choice) => (
            <ChoiceAnswerLine key={choice.value} {...line} choice={choice} />
          ))}
        </View>
      </FeedbackBody>
    </FeedbackCard>
  );
}

const styles = StyleSheet.create({ centred: { alignSelf: 'center' }, list: { maxWidth: '100%', gap: 6 } });
