import type { LessonWithCategory } from '@meridane/core/lessons/joinedLesson';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { findLessonActive } from '@meridane/core/progress/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import { createContext, use } from 'react';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '../../components/state/hooks';
import type { ChallengeRecord } from '../../navigation/routes';

/** What is being played. No answer changes it: the records are read from the store, so that a covered page can rest. */
export interface LessonPlay {
  readonly lessonId: string;
  readonly challenge?: ChallengeRecord;
  /** The learner's own side of the battle that is played, and that battle's `clientId`. */
  readonly battleSide?: Pick<ActiveLesson, 'clientId' | 'battleId'>;
}

export interface PlayedLesson extends LessonPlay {
  readonly lesson: LessonWithCategory;
  /** In a battle the learner's side of it, else the learner's record of the lesson. */
  readonly lessonActive: ActiveLesson;
}

export function getPlayedLesson(state: RootState, play: LessonPlay): PlayedLesson | undefined {
  const { lessonId, battleSide } = play;
  const lesson = getLessonFromId(state, lessonId);
  const lessonActive = battleSide
    ? findLessonActive(state, battleSide.clientId, battleSide.battleId)
    : lesson?.lessonActive;
  return lesson && lessonActive && { ...play, lesson, lessonActive };
}

export interface OpenedLesson extends LessonPlay {
  /** The run was finished already when the lesson was opened. */
  readonly isReview: boolean;
}

export const LessonPlayContext = createContext<OpenedLesson | undefined>(undefined);

/** For what only hands the play on, and need not be drawn again at an answer. */
export function useLessonPlay(): OpenedLesson {
  const play = use(LessonPlayContext);
  if (!play) throw new Error('This belongs inside a lesson');
  return play;
}

/** For every page of a lesson. They are only drawn while lesson and record exist. */
export function usePlayedLesson(): PlayedLesson {
  const play = useLessonPlay();
  const played = useAppSelector((state) => getPlayedLesson(state, play), shallowEqual);
  if (!played) throw new Error('The lesson or its record is gone');
  return played;
}
