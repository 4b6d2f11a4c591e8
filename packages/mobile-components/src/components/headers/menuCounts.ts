import { uncompleteBattles } from '@meridane/core/battles/selectors';
import { isLessonKnown } from '@meridane/core/lessons/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import { behavioralBadgesNotAknowledged } from '@meridane/core/users/badges';

/** The battles that wait for the user. One whose lesson is gone can't be played any more. */
export const countBattles = (state: RootState): number =>
  Object.values(uncompleteBattles(state, state.userProfile._id ?? '')).filter(({ _lessonId }) =>
    isLessonKnown(state, _lessonId),
  ).length;

/** The badges that the user has not looked at. */
export const countBadges = (state: RootState): number => behavioralBadgesNotAknowledged(state).length;

/** All that waits behind the menu. */
export const countInMenu = (state: RootState): number => countBattles(state) + countBadges(state);
