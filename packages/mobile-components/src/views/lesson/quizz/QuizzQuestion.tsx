import { nbLifeLeft } from '@meridane/core/progress/lives';
import { QUIZZ_NAMES, type QuizName } from '@meridane/core/quizzes/records';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { QuestionView, type QuestionViewProps } from '../../../components/quizz/QuestionView';
import { usePlayedLesson } from '../playedLesson';

interface QuizzQuestionProps extends Omit<QuestionViewProps, 'design'> {
  readonly chapterIdx: number;
  readonly type: QuizName;
}

/** A question of the player. It reads the record itself, so that an answer does not draw the carousel again. */
export function QuizzQuestion({ chapterIdx, type, ...question }: QuizzQuestionProps) {
  const design = useDesign();
  const { lesson, lessonActive } = usePlayedLesson();
  const livesLeft = nbLifeLeft(lesson, lesson.chapters?.[chapterIdx], type, lessonActive);
  return (
    <View style={styles.question}>
      <QuestionView
        // A lost life brings the question back empty.
        key={`${question.question._id}-${livesLeft}`}
        {...question}
        {...{ lesson, lessonActive, design, livesLeft }}
        isEntryQuizz={type === QUIZZ_NAMES.BEFORE}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  question: { flex: 1, width: '100%', maxWidth: 650, alignSelf: 'center' },
});
