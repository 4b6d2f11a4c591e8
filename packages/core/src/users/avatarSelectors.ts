import { getCurrentOwnerMemberId } from '../context/organisation';
import type { RootState } from '../state/rootState';
import type { AvatarRecord } from './avatarRecords';
import { avatarForPoints, nextAvatarForPoints, sortAvatars } from './avatars';
import type { Person } from './person';

/** The lowest first. */
export const getAvatars = ({ avatars }: RootState): readonly AvatarRecord[] => sortAvatars(avatars.avatars);

export const userAvatar = ({ avatars, userProfile }: RootState): AvatarRecord | undefined =>
  avatarForPoints(avatars.avatars, userProfile.points);

/** The avatar of anybody; without a user that of the logged one. */
export const getUserAvatar = (
  { avatars, userProfile }: RootState,
  user?: Pick<Person, 'points' | 'score'> | null,
): AvatarRecord | undefined => {
  const { points, score }: Pick<Person, 'points' | 'score'> = user ?? userProfile;
  return avatarForPoints(avatars.avatars, points ?? score);
};

/** Null at the top. */
export const userNextAvatar = ({ avatars, userProfile }: RootState): AvatarRecord | null =>
  nextAvatarForPoints(avatars.avatars, userProfile.points);

export const getPointsForNextLevel = (state: RootState): number | null =>
  userNextAvatar(state)?.points ?? null;

/** The points of the level last shown: as closed on this device, else as the server knows it. */
export function getLastDismissedAvatarPoints(state: RootState): number {
  const owner = getCurrentOwnerMemberId(state);
  const known = state.userProfile.avatars?.find(({ _ownerMemberId }) => _ownerMemberId === owner);
  return state.appContext.dismissedAvatar ?? known?.lastPoints ?? 0;
}

/** The user has reached a level and has not been told. */
export const showAvatarEvolution = (state: RootState): boolean =>
  (userAvatar(state)?.points ?? 0) > getLastDismissedAvatarPoints(state);
