/*
 * Keeps two sets of badges, the user's and the custom ones, each with its own `since` mark.
 * Reading a custom badge first queues its id in `badgesToMarkAsRead`; the answer to the send
 * empties that place and sets `acknowledged` on the badge.
 */
import { keyBy, mapValues, without } from '@meridane/core/common/collection';
import {
  FETCH_CUSTOM_BADGES,
  FETCH_USER_BADGES,
  MARK_BADGE_AS_READ,
  SEND_MARK_BADGE_AS_READ,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialBadges } from '@meridane/core/state/slices/badges';
import type { CustomBadgeRecord } from '@meridane/core/users/badgeRecords';
import { followStatus, resetWithOrganisation, restoreSlice, sinceAfter, takeWhole } from '../conventions';
import { sliceReducer } from '../sliceReducer';

/** A list may have left the server before the learner looked at a badge, and nobody takes that back. */
const stillSeen = (received: CustomBadgeRecord, known: CustomBadgeRecord | undefined): CustomBadgeRecord =>
  known?.acknowledged ? { ...received, acknowledged: true } : received;

export const badges = sliceReducer(initialBadges, (on) => {
  followStatus(on, FETCH_USER_BADGES, 'status');
  on(resolve(FETCH_USER_BADGES), (state, { payload }) => ({
    ...state,
    badges: takeWhole(state.badges, payload, keyBy(payload.results, '_id')),
    since: sinceAfter(state.since, payload, 'lastUpdate'),
    status: 'loading-success',
  }));
  // Each badge is compared with the copy held under the same id before the list is taken, as
  // `acknowledged` would otherwise be lost to an older list. This fetch leaves `status` alone.
  on(resolve(FETCH_CUSTOM_BADGES), (state, { payload }) => ({
    ...state,
    badgesCustom: takeWhole(
      state.badgesCustom,
      payload,
      mapValues(keyBy(payload.results, '_id'), (badge, id) => stillSeen(badge, state.badgesCustom[id])),
    ),
    sinceCustom: sinceAfter(state.sinceCustom ?? null, payload, 'creationDate'),
  }));
  // The id is both key and value, so marking a badge twice still leaves one entry.
  on(MARK_BADGE_AS_READ, (state, { badgeId }) => ({
    ...state,
    badgesToMarkAsRead: { ...state.badgesToMarkAsRead, [badgeId]: badgeId },
  }));
  on(resolve(SEND_MARK_BADGE_AS_READ), (state, { payload: { _id } }) => {
    // The badge may not be held here. Its id then still leaves the queue, but no record is made up
    // from the flag alone.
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
