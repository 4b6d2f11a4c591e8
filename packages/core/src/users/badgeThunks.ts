import { type RequestThunk, requestThunk } from '../requests/request';
import {
  FETCH_BADGE_RULES,
  FETCH_CUSTOM_BADGES,
  FETCH_USER_BADGE,
  FETCH_USER_BADGES,
  MARK_BADGE_AS_READ,
  SEND_MARK_BADGE_AS_READ,
} from '../state/actionTypes';
import * as endpoints from './endpoints';

export const fetchUserBadges = (): RequestThunk<typeof FETCH_USER_BADGES> =>
  requestThunk(endpoints.badgesUrl(200, 1), FETCH_USER_BADGES);

export const fechUserBadge = (badgeId: string): RequestThunk<typeof FETCH_USER_BADGE> =>
  requestThunk(endpoints.badgeUrl(badgeId), FETCH_USER_BADGE);

export const fetchBadgesRules = (): RequestThunk<typeof FETCH_BADGE_RULES> =>
  requestThunk(endpoints.fetchBadges(), FETCH_BADGE_RULES);

export const fetchCustomBadges = (): RequestThunk<typeof FETCH_CUSTOM_BADGES> =>
  requestThunk(endpoints.fetchCustomBadges(), FETCH_CUSTOM_BADGES);

export const refreshUserBadges = fetchUserBadges;
export const refreshBadgesRules = fetchBadgesRules;
export const refreshCustomBadges = fetchCustomBadges;

/** Queued; the next synchronisation pass sends it. */
export const markBadgeAsRead = (badgeId: string) => ({ type: MARK_BADGE_AS_READ, badgeId }) as const;

export const sendMarkBadgeAsRead = (badgeId: string): RequestThunk<typeof SEND_MARK_BADGE_AS_READ> =>
  requestThunk(endpoints.markAsRead(badgeId), SEND_MARK_BADGE_AS_READ, { badgeId });
