import { getStatsForQuestion } from '@meridane/core/liveSessions/answerStats';
import { getAnswer } from '@meridane/core/quizzes/answers';
import { asksForOpinion } from '@meridane/core/quizzes/validation';
import { useState } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { QuestionFeedback } from '../../../components/quizz/QuestionFeedback';
import { type LiveScreenProps, useLiveSession } from '../room/liveSession';
import { QUESTION_WIDTH, useCurrentQuestion } from './currentQuestion';
import { LiveAnswerVerdict } from './LiveAnswerVerdict';

/** The participant's own verdict, then the solution with what the room has answered. */
export function LiveResultScreen(props: LiveScreenProps) {
  const { sessionId, lesson, isPresenter } = props;
  const { lessonActive } = lesson;
  const design = useDesign();
  const current = useCurrentQuestion(props);
  const questionStats = useLiveSession(sessionId, (session) =>
    getStatsForQuestion(session?.resultData?.answerStats, current?.question._id),
  );
  const [verdictShown, setVerdictShown] = useState(false);
  if (!current) return null;
  const { question, quizzName } = current;
  const answer = getAnswer(lessonActive, question._id);
  const isOpinion = asksForOpinion(question);
  const endVerdict = () => {
    LayoutAnimation.easeInEaseOut();
    setVerdictShown(true);
  };
  return (
    <View style={[styles.screen, { backgroundColor: design.mainColor }]}>
      {verdictShown || isPresenter || isOpinion ? (
        <View style={styles.feedback}>
          <QuestionFeedback
            {...{ question, answer, lesson, lessonActive, design, isPresenter, questionStats }}
            isLive
            innerStyle={!isPresenter && !isOpinion && styles.inset}
          />
        </View>
      ) : (
        <LiveAnswerVerdict {...{ question, answer, lessonActive, quizzName, design }} onEnd={endVerdict} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  feedback: { flex: 1, width: '100%', maxWidth: QUESTION_WIDTH },
  inset: { left: 5, right: 5 },
});
