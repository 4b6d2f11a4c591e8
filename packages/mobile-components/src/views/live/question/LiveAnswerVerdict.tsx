import type { Design } from '@meridane/core/design/records';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { getBasePointsForQuestion, getBonusForQuestion } from '@meridane/core/progress/score';
import {
  QUIZZ_NAMES,
  type QuestionRecord,
  type QuizAnswer,
  type QuizName,
} from '@meridane/core/quizzes/records';
import { isAnswerValid } from '@meridane/core/quizzes/validation';
import { StyleSheet, View } from 'react-native';
import { AnswerFailAnimation, AnswerSuccessAnimation } from '../../../components/drawings/answers';
import { usePlayOnce } from '../../../components/drawings/progress';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Announcement } from '../../../components/notices/Announcement';

const DURATION = 3000;

interface LiveAnswerVerdictProps {
  readonly question: QuestionRecord;
  readonly answer: QuizAnswer | null | undefined;
  readonly lessonActive: ActiveLesson | null | undefined;
  readonly quizzName: QuizName;
  readonly design: Design;
  readonly onEnd: () => void;
}

/** Right or wrong, and what it has brought. */
export function LiveAnswerVerdict({
  question,
  answer,
  lessonActive,
  quizzName,
  design,
  onEnd,
}: LiveAnswerVerdictProps) {
  const t = useTranslation();
  const progress = usePlayOnce(DURATION, { onEnd });
  const isValid = isAnswerValid(question, answer);
  const isEntryQuizz = quizzName === QUIZZ_NAMES.BEFORE;
  const points = getBasePointsForQuestion(question, lessonActive, isEntryQuizz);
  const bonus = points > 0 ? getBonusForQuestion(question, lessonActive, isEntryQuizz) : 0;
  const Picture = isValid ? AnswerSuccessAnimation : AnswerFailAnimation;
  const line = [styles.line, { color: design.mainColorText }];
  return (
    <View testID={isValid ? 'answer.success' : 'answer.fail'} style={styles.verdict}>
      <Picture progress={progress} size={150} />
      {points > 0 && (
        <Announcement text={`${t('global-user:liveNumberPointsWonForQuestion')} : ${points}`} style={line} />
      )}
      {bonus > 0 && (
        <Announcement text={`${t('global-user:liveBonusPointsWonForQuestion')}: ${bonus}`} style={line} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  verdict: { padding: 16, alignItems: 'center', gap: 10 },
  line: { fontSize: 16, fontWeight: 'bold', textAlign: 'center' },
});
