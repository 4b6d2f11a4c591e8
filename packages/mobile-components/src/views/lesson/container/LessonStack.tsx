/*
 * Holds back a lesson's pages until its chapters are in the store, then puts them in a stack that
 * starts at LessonSummary. What is being played goes to the pages through LessonPlayContext,
 * together with whether this visit is a review.
 */
import { doesLessonHaveChapters } from '@meridane/core/lessons/completion';
import { isFinished } from '@meridane/core/progress/traits';
import { type ReactElement, useState } from 'react';
import { PageStack } from '../../../components/layout/PageStack';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { getPlayedLesson, type LessonPlay, LessonPlayContext } from '../playedLesson';
import { LessonLoadingScreen } from './LessonLoadingScreen';

interface LessonStackProps extends LessonPlay {
  readonly children: readonly ReactElement[];
}

/** The pages of a lesson, once its chapters are there. */
export function LessonStack({ lessonId, challenge, battleSide, children }: LessonStackProps) {
  const clientId = battleSide?.clientId;
  const battleId = battleSide?.battleId;
  // Field by field: whoever passes the whole side passes a new one at each answer.
  const play = { lessonId, challenge, battleSide: battleId ? { clientId, battleId } : undefined };
  const dispatch = useAppDispatch();
  // Asked once, on mounting, so a learner who finishes the lesson during this visit does not slip
  // into review halfway. The small thunk reads the store without subscribing to it.
  const [isReview] = useState(() =>
    dispatch((_, getState) => isFinished(getPlayedLesson(getState(), play)?.lessonActive)),
  );
  // A lesson that cannot be found counts as not ready and gets the loading screen too.
  const isReady = useAppSelector((state) => doesLessonHaveChapters(getPlayedLesson(state, play)?.lesson));
  if (!isReady) return <LessonLoadingScreen lessonId={lessonId} />;
  return (
    <LessonPlayContext value={{ ...play, isReview }}>
      <PageStack initialRouteName="LessonSummary" screenOptions={PAGE}>
        {children}
      </PageStack>
    </LessonPlayContext>
  );
}

/**
 * Kept outside the component so that each render passes the same object.
 */
const PAGE = { cardStyle: { flex: 1, backgroundColor: 'white' } };
