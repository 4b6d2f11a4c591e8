import { memo } from '../common/memo';
import { getCurrentOwnerMemberId } from '../context/organisation';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { AvatarRecord } from './avatarRecords';
import { avatarForPoints, nextAvatarForPoints, sortAvatars } from './avatars';
import type { Person } from './person';

/** The lowest first. */
export const getAvatars = ({ avatars }: RootState): readonly AvatarRecord[] => sortAvatars(avatars.avatars);

export const userAvatar = ({ avatars, userProfile }: RootState): AvatarRecord | undefined =>
  avatarForPoints(avatars.avatars, userProfile.points);

type Figures = Pick<Person, 'points' | 'score'>;
type FindAvatar = (user?: Figures | null) => AvatarRecord | undefined;

const avatarFinder = memo(
  (avatars: ById<AvatarRecord>, own: number | undefined): FindAvatar =>
    (user) =>
      avatarForPoints(avatars, user ? (user.points ?? user.score) : own),
);

/**
 * Gives the avatar of anybody, and without a user that of the logged one. React keeps a selector that changes with what
 * is drawn, and through it the whole state of an earlier time: this one stays the same for all users.
 */
export const getAvatarFinder = ({ avatars, userProfile }: RootState): FindAvatar => {
  const { points, score }: Figures = userProfile;
  return avatarFinder(avatars.avatars, points ?? score);
};

export const getUserAvatar = (state: RootState, user?: Figures | null): AvatarRecord | undefined =>
  getAvatarFinder(state)(user);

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
