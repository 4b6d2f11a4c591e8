/*
 * Shows one question in the colours of the design and stores the user's answer. The answer is not
 * kept here: it is dispatched to the revision state and comes back through the selector, which
 * turns the question into its feedback. From there onNext hands control back to MemorizeFollow,
 * which opens the next question or the result.
 */
import { MAX_CONTAINER_WIDTH } from '@meridane/core/context/layout';
import { halfLuminance } from '@meridane/core/design/mixing';
import type { PoolQuestion } from '@meridane/core/revisions/pool';
import { answerRevisionQuizz } from '@meridane/core/revisions/session';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { useGround } from '../../../components/device/ground';
import { validatesItself } from '../../../components/quizz/questionTypes';
import { SingleQuestion } from '../../../components/quizz/SingleQuestion';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';

interface MemorizeQuestionPageProps {
  readonly question: PoolQuestion;
  readonly onNext: () => void;
}

/** One question and then its feedback. It is made anew for each, so that no selection outlives its question. */
export function MemorizeQuestionPage({ question, onNext }: MemorizeQuestionPageProps) {
  const dispatch = useAppDispatch();
  const design = useDesign();
  // Undefined until this question has been answered.
  const answer = useAppSelector(({ revision }) => revision.answers[question._id ?? '']);
  const { lesson, chapter } = question;
  const { mainColor } = design;
  // The ground below the page matches it at full colour once there is an answer, or from the start
  // for a question that validates itself. Before that, other questions get the main colour at half
  // luminance.
  useGround({ bottom: answer || validatesItself(question) ? mainColor : halfLuminance(mainColor) });
  return (
    <View style={[styles.ground, { backgroundColor: mainColor }]}>
      <SingleQuestion
        {...{ question, design, answer, lesson }}
        onAnswer={(values) => dispatch(answerRevisionQuizz(question, values, lesson, chapter))}
        onNext={onNext}
        style={styles.page}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1 },
  page: { maxWidth: MAX_CONTAINER_WIDTH, alignSelf: 'center' },
});
