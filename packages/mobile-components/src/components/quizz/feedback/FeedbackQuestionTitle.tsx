import { largeScreen } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import type { QuestionRecord } from '@meridane/core/quizzes/records';
import { StyleSheet, View } from 'react-native';
import { QuestionTitle } from '../heading/QuestionTitle';

interface FeedbackQuestionTitleProps {
  readonly question: QuestionRecord;
  readonly design: Design;
  readonly isActive?: boolean;
}

export const FeedbackQuestionTitle = ({ question, design, isActive }: FeedbackQuestionTitleProps) => (
  <View style={styles.title}>
    <QuestionTitle content={question.title} design={design} isActive={isActive} />
    <View style={styles.line} />
  </View>
);

const styles = StyleSheet.create({
  title: { marginVertical: 4, alignItems: 'center' },
  line: { width: largeScreen() ? 350 : 220, maxWidth: '90%', height: 1, backgroundColor: '#DFDFDF' },
});
