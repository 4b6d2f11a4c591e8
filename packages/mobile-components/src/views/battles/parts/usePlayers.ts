import {
  battleCurrentUser,
  battleOpponent,
  currentUserLessonActive,
  scoreForCurrentUserInBattle,
  scoreForOtherUserInBattle,
  selectBattles,
} from '@meridane/core/battles/selectors';
import { lookUp } from '@meridane/core/common/collection';
import { allChaptersCompleted, hasStartedLesson } from '@meridane/core/lessons/completion';
import type { LessonRecord } from '@meridane/core/lessons/records';
import type { ActiveLesson, BattleUser } from '@meridane/core/progress/records';
import type { RootState } from '@meridane/core/state/rootState';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '../../../components/state/hooks';

/** What the lesson's pages hand to those of a battle. */
export interface BattlePlay {
  readonly lesson: LessonRecord;
  /** The learner's side. */
  readonly lessonActive: ActiveLesson;
  readonly battleId: string;
}

/** How one of the two stands. */
export interface Player extends Pick<BattleUser, 'userName' | 'points'> {
  readonly won: number;
  readonly hasStarted: boolean;
  /** Every chapter is completed, whether or not the side has been closed. */
  readonly isDone: boolean;
}

const playerOf = (
  lesson: LessonRecord,
  entry: BattleUser | undefined,
  side: ActiveLesson | undefined,
  won: number,
): Player => ({
  userName: entry?.userName,
  points: entry?.points,
  won,
  hasStarted: hasStartedLesson(side),
  isDone: allChaptersCompleted(lesson, side),
});

export function usePlayers(battleId: string, lesson: LessonRecord) {
  const battleOf = (state: RootState) => lookUp(selectBattles(state), battleId);
  const learner = useAppSelector((state) => {
    const entry = battleCurrentUser(state, battleOf(state));
    const side = currentUserLessonActive(state, battleId, entry?._userId);
    const won = scoreForCurrentUserInBattle(state, battleId, entry?._userId, lesson);
    return playerOf(lesson, entry, side, won);
  }, shallowEqual);
  const opponent = useAppSelector((state) => {
    const entry = battleOpponent(state, battleOf(state));
    const won = scoreForOtherUserInBattle(state, battleId, entry?._userId, lesson);
    return playerOf(lesson, entry, entry?.lessonActive, won);
  }, shallowEqual);
  return { learner, opponent };
}
