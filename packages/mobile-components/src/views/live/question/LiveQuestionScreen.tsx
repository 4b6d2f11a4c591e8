import { now } from '@meridane/core/common/clock';
import {
  getLessonInRoom,
  type LiveQuestion,
  missLive,
  replyLive,
} from '@meridane/core/liveSessions/participation';
import { nbLifeLeft } from '@meridane/core/progress/lives';
import { hasQuestionBeenAnswered, NO_REPLY } from '@meridane/core/quizzes/answers';
import { hasManyLife } from '@meridane/core/quizzes/quiz';
import { type AnswerValue, QUIZZ_NAMES, type QuestionRecord } from '@meridane/core/quizzes/records';
import { asksForOpinion } from '@meridane/core/quizzes/validation';
import type { RootState } from '@meridane/core/state/rootState';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useState } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { usePlayOnce } from '../../../components/drawings/progress';
import { LiveQuestionIntroAnimation } from '../../../components/drawings/room';
import { tellingLostLife } from '../../../components/quizz/lostLife';
import { QuestionView } from '../../../components/quizz/QuestionView';
import { useAppDispatch } from '../../../components/state/hooks';
import { reportOwnFault } from '../../../components/state/useRequest';
import type { LiveScreenProps } from '../room/liveSession';
import { QUESTION_WIDTH, useCurrentQuestion } from './currentQuestion';
import { LiveAnswerTimerBar } from './LiveAnswerTimerBar';
import { WaitOtherAnswerAnim } from './WaitOtherAnswerAnim';

const INTRO_DURATION = 3000;

/** The intro, then the question until the presenter goes on. */
export function LiveQuestionScreen(props: LiveScreenProps) {
  const { mainColor } = useDesign();
  const current = useCurrentQuestion(props);
  const [introCompleted, setIntroCompleted] = useState(false);
  if (!current) return null;
  const isAnswered = hasQuestionBeenAnswered(props.lesson.lessonActive, current.question._id);
  const endIntro = () => {
    LayoutAnimation.easeInEaseOut();
    setIntroCompleted(true);
  };
  return (
    <View style={[styles.screen, { backgroundColor: mainColor }]}>
      {introCompleted || (props.isPresenter && isAnswered) ? (
        <AskedQuestion {...props} current={current} isAnswered={isAnswered} />
      ) : (
        <Intro onEnd={endIntro} />
      )}
    </View>
  );
}

function Intro({ onEnd }: { readonly onEnd: () => void }) {
  const progress = usePlayOnce(INTRO_DURATION, { onEnd });
  return <LiveQuestionIntroAnimation progress={progress} size={260} />;
}

interface AskedQuestionProps extends LiveScreenProps {
  readonly current: LiveQuestion;
  readonly isAnswered: boolean;
}

function AskedQuestion({ sessionId, lesson, isPresenter, current, isAnswered }: AskedQuestionProps) {
  const dispatch = useAppDispatch();
  const design = useDesign();
  const [shownAt] = useState(now);
  const [timeElapsed, setTimeElapsed] = useState(false);
  const { chapter, question, quizzName } = current;
  const { lessonActive } = lesson;
  const livesLeft = nbLifeLeft(lesson, chapter, quizzName, lessonActive);
  const isWaiting = isAnswered || timeElapsed;
  const isOver = isAnswered || (timeElapsed && !hasManyLife(chapter[quizzName]));
  // Who has answered nothing yet has no run that could tell of a missed question.
  const missed = { _lessonId: lesson._id, answers: [{ _questionId: question._id ?? '', values: NO_REPLY }] };

  const reply = { sessionId, lessonId: lesson._id, asked: current, shownAt };
  const recordOf = (state: RootState) => getLessonInRoom(state, lesson._id, sessionId)?.lessonActive;
  const record = (values?: readonly AnswerValue[]) =>
    tellingLostLife(replyLive({ ...reply, values }), { ...current, recordOf });
  const onValidate = useSteadyHandler((_: QuestionRecord, values: readonly AnswerValue[]) =>
    dispatch(record(values)),
  );
  const onTimerEnd = () => {
    if (isPresenter) return;
    setTimeElapsed(true);
    dispatch(missLive(reply, record())).subscribe({ error: reportOwnFault });
  };

  return (
    <>
      <View style={[styles.question, isOver && !asksForOpinion(question) && styles.final]}>
        <QuestionView
          // A lost life brings the question back empty.
          key={livesLeft}
          {...{ question, lesson, design, livesLeft, onValidate }}
          lessonActive={lessonActive ?? (isOver ? missed : undefined)}
          quizz={chapter[quizzName]}
          isEntryQuizz={quizzName === QUIZZ_NAMES.BEFORE}
          isDisplayOnly={isPresenter || !lessonActive}
          hideFeedback
        />
      </View>
      {isWaiting && <WaitOtherAnswerAnim design={design} />}
      {!isWaiting && !asksForOpinion(question) && <LiveAnswerTimerBar onEnd={onTimerEnd} />}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  question: { flex: 1, width: '100%', maxWidth: QUESTION_WIDTH },
  // Another choice would look taken, and not count.
  final: { pointerEvents: 'none' },
});
