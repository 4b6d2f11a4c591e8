import { getAnsweredChoices } from '@meridane/core/quizzes/validation';
import { StyleSheet } from 'react-native';
import { ChoiceAnswerLine } from '../feedback/ChoiceAnswerLine';
import { FeedbackBody } from '../feedback/FeedbackBody';
import { FeedbackCard } from '../feedback/FeedbackCard';
import type { FeedbackProps } from '../questionType';

/** For satisfaction and evaluation: the level that the learner chose, which is never called wrong. */
export const ScaleFeedback = (props: FeedbackProps) => (
  <FeedbackCard {...props} answerValid>
    <FeedbackBody {...props}>
      <ChoiceAnswerLine
        isNeutral
        choice={getAnsweredChoices(props.question, props.answer)[0]}
        design={props.design}
        style={styles.line}
      />
    </FeedbackBody>
  </FeedbackCard>
);

const styles = StyleSheet.create({ line: { alignSelf: 'center' } });
