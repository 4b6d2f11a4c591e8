import { keyBy, mapValues, without } from '@meridane/core/common/collection';
import { mergeRecords } from '@meridane/core/common/merge';
import { latest } from '@meridane/core/common/order';
import {
  FETCH_CUSTOM_BADGES,
  FETCH_USER_BADGES,
  MARK_BADGE_AS_READ,
  SEND_MARK_BADGE_AS_READ,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialBadges } from '@meridane/core/state/slices/badges';
import type { CustomBadgeRecord } from '@meridane/core/users/badgeRecords';
import { followStatus, resetWithOrganisation, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

/** A list may have left the server before the learner looked at a badge, and nobody takes that back. */
const stillSeen = (received: CustomBadgeRecord, known: CustomBadgeRecord | undefined): CustomBadgeRecord =>
  known?.acknowledged ? { ...received, acknowledged: true } : received;

export const badges = sliceReducer(initialBadges, (on) => {
  followStatus(on, FETCH_USER_BADGES, 'status');
  on(resolve(FETCH_USER_BADGES), (state, { payload }) => ({
    ...state,
    badges: mergeRecords(state.badges, keyBy(payload.results, '_id')),
    since: latest(state.since, payload.results, 'lastUpdate'),
    status: 'loading-success',
  }));
  on(resolve(FETCH_CUSTOM_BADGES), (state, { payload }) => ({
    ...state,
    badgesCustom: mergeRecords(
      state.badgesCustom,
      mapValues(keyBy(payload.results, '_id'), (badge, id) => stillSeen(badge, state.badgesCustom[id])),
    ),
    sinceCustom: latest(state.sinceCustom ?? null, payload.results, 'creationDate'),
  }));
  on(MARK_BADGE_AS_READ, (state, { badgeId }) => ({
    ...state,
    badgesToMarkAsRead: { ...state.badgesToMarkAsRead, [badgeId]: badgeId },
  }));
  on(resolve(SEND_MARK_BADGE_AS_READ), (state, { payload: { _id } }) => {
    const badge = state.badgesCustom[_id];
    return {
      ...state,
      badgesToMarkAsRead: without(state.badgesToMarkAsRead, [_id]),
      badgesCustom: badge
        ? { ...state.badgesCustom, [_id]: { ...badge, acknowledged: true } }
        : state.badgesCustom,
    };
  });
  restoreSlice(on, 'badges', initialBadges);
  resetWithOrganisation(on, initialBadges);
});
