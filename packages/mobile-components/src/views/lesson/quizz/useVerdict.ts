import { isAnswerValid } from '@meridane/core/lessons/content/chapterQuizzes';
import { getQuizzAnswerResult } from '@meridane/core/progress/actions';
import { replyQuizz } from '@meridane/core/progress/replies';
import type { AnswerValue, QuestionRecord, QuizName } from '@meridane/core/quizzes/records';
import { isQuestionNeutral } from '@meridane/core/quizzes/validation';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import type { RootState } from '@meridane/core/state/rootState';
import type { Thunk } from '@meridane/core/state/store';
import { onAppStateChange } from '@meridane/platform/appState';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useRef } from 'react';
import { LayoutAnimation } from 'react-native';
import { ANIM_TYPES, type AnswerAnimation } from '../../../components/drawings/AnswerAnimationOverlay';
import { tellingLostLife } from '../../../components/quizz/lostLife';
import { useAppDispatch } from '../../../components/state/hooks';
import { getPlayedLesson, useLessonPlay, usePlayedLesson } from '../playedLesson';
import { holdAnswer, recordHeldAnswer } from './heldAnswer';

/** Plays the verdict on an answer and records the answer, once: when the verdict ends, or is cut short. */
export function useVerdict(chapterIdx: number, quizzName: QuizName, onNeutralAnswer: () => void) {
  const dispatch = useAppDispatch();
  const play = useLessonPlay();
  const { lesson, lessonActive } = usePlayedLesson();
  const overlay = useRef<AnswerAnimation>(null);
  const isAnimating = useRef(false);

  useEffect(() => {
    const stopListening = onAppStateChange((state) => {
      // In the background timers stop, and the app may be ended without a word.
      if (state !== 'active' && recordHeldAnswer()) void fastUpdatePersitedData();
    });
    return () => {
      stopListening();
      if (isAnimating.current) recordHeldAnswer();
    };
  }, []);

  const onValidate = useSteadyHandler((question: QuestionRecord, values: readonly AnswerValue[]) => {
    const reply: Thunk = (_, getState) => {
      // After a logout the answer would be filed for whoever comes next.
      if (!getPlayedLesson(getState(), play)) return;
      const given = replyQuizz(lesson, lessonActive, question, chapterIdx, values, quizzName);
      const recordOf = (state: RootState) => getPlayedLesson(state, play)?.lessonActive;
      dispatch(tellingLostLife(given, { chapter: lesson.chapters?.[chapterIdx], quizzName, recordOf }));
    };
    if (isAnimating.current) return;
    if (isQuestionNeutral(question)) {
      dispatch(reply);
      return onNeutralAnswer();
    }
    const answer = dispatch(getQuizzAnswerResult(quizzName, lesson._id, question, values, lessonActive));
    const isRight = isAnswerValid(lesson.chapters?.[chapterIdx], answer);
    isAnimating.current = true;
    holdAnswer(() => dispatch(reply));
    overlay.current?.startAnimation(isRight ? ANIM_TYPES.SUCCESS : ANIM_TYPES.FAIL, () => {
      isAnimating.current = false;
      LayoutAnimation.easeInEaseOut();
      recordHeldAnswer();
    });
  });
  return { overlay, onValidate };
}
