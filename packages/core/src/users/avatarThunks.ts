import { type RequestThunk, requestThunk } from '../requests/request';
import { DISMISS_AVATAR_EVOLUTION, FETCH_AVATARS } from '../state/actionTypes';
import type { AvatarRecord } from './avatarRecords';
import { avatarsUrl, proAvatarsUrl } from './endpoints';

type AvatarsThunk = RequestThunk<typeof FETCH_AVATARS>;
type Since = string | null | undefined;

export const fetchAvatars = (since?: Since): AvatarsThunk =>
  requestThunk(avatarsUrl(200, 1, since), FETCH_AVATARS);

export const fetchCustomAvatars = (ownerMemberId: string | null | undefined, since?: Since): AvatarsThunk =>
  requestThunk(proAvatarsUrl(ownerMemberId, 200, 1, since), FETCH_AVATARS);

/** The avatars of the user's organisation; without one, those for everybody. */
export const fetchProAvatars =
  (since?: Since): AvatarsThunk =>
  (dispatch, getState) =>
    dispatch(fetchCustomAvatars(getState().appContextNatif._ownerMemberId, since));

export const refreshProAvatars = fetchProAvatars;
export const refreshAvatars = fetchAvatars;

export const dismissAvatarEvolution = (avatar: AvatarRecord) =>
  ({ type: DISMISS_AVATAR_EVOLUTION, avatar, points: avatar.points }) as const;
