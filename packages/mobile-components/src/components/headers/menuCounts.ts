import { uncompleteBattles } from '@meridane/core/battles/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import { behavioralBadgesNotAknowledged } from '@meridane/core/users/badges';

/** The battles that the user has still to play. */
export const countBattles = (state: RootState): number =>
  Object.keys(uncompleteBattles(state, state.userProfile._id ?? '')).length;

/** The badges that the user has not looked at. */
export const countBadges = (state: RootState): number => behavioralBadgesNotAknowledged(state).length;

/** All that waits behind the menu. */
export const countInMenu = (state: RootState): number => countBattles(state) + countBadges(state);
