import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { LiveAnswerStats } from '@meridane/core/liveSessions/records';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { isAchieved } from '@meridane/core/progress/score';
import { isQuestionAnswered } from '@meridane/core/quizzes/answers';
import { StyleSheet, View } from 'react-native';
import { LAYERS } from '../design/layers';
import type { FeedbackProps } from './questionType';
import { moduleOf } from './questionTypes';

interface QuestionFeedbackProps extends Omit<FeedbackProps, 'disableAnimations'> {
  /** In a lesson that is achieved the card stands at once. */
  readonly lesson?: Pick<JoinedLesson, 'lessonActive'> | null;
  readonly lessonActive?: ActiveLesson | null;
  /** In a room the card shows without an answer too, and the presenter leads on. */
  readonly isLive?: boolean;
  readonly isPresenter?: boolean;
  readonly hideFeedback?: boolean;
  readonly questionStats?: LiveAnswerStats | null;
}

/** Covers its parent with the verdict on an answered question. */
export function QuestionFeedback({
  lesson,
  lessonActive,
  isLive,
  isPresenter,
  hideFeedback,
  questionStats,
  answer,
  ...props
}: QuestionFeedbackProps) {
  const isAnswered = isQuestionAnswered(answer);
  if (hideFeedback || !(isAnswered || isPresenter || isLive)) return null;
  const card: FeedbackProps = {
    ...props,
    answer: isAnswered ? answer : undefined,
    disableAnimations: isAchieved(lesson, lessonActive),
    hideFeedbackNextButton: isLive || props.hideFeedbackNextButton,
  };
  const { Feedback, LiveFeedback } = moduleOf(props.question) ?? {};
  return (
    <View style={styles.veil}>
      {questionStats && LiveFeedback ? (
        <LiveFeedback {...card} questionStats={questionStats} />
      ) : (
        Feedback && <Feedback {...card} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    zIndex: LAYERS.notice,
    overflow: 'hidden',
    backgroundColor: 'rgba(255,255,255,0.7)',
  },
});
