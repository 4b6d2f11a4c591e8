/*
 * Checks the tracks reducer through the actions that a request sends: start, answer and failure,
 * then storage and a change of organisation. The tests share `stored`, the state after one
 * complete answer.
 */
import { CHANGE_OWNER_MEMBER_ID, FETCH_TRACKS } from '@meridane/core/state/actionTypes';
import { rejectedAction, resolvedAction, startAction } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { expect, it } from 'vitest';
import { tracks } from './tracks';

/**
 * Without a `next` field the answer counts as the last page, which is what sets `hasFetchTracks`.
 */
const answer = (...results: { _id: string; lastUpdate: string }[]) =>
  resolvedAction(FETCH_TRACKS, { results }, undefined);
const stored = tracks(
  undefined,
  answer({ _id: 'a', lastUpdate: '2026-02' }, { _id: 'b', lastUpdate: '2026-01' }),
);

it('holds the tracks of the last answer and the greatest date seen', () => {
  expect(stored).toMatchObject({ since: '2026-02', status: 'loading-success', hasFetchTracks: true });
  // The second answer lists only `b`, so `a` goes. Its date is the earlier one, and `since` must
  // not fall back from 2026-02 to 2026-01.
  const next = tracks(stored, answer({ _id: 'b', lastUpdate: '2026-01' }));
  expect(Object.keys(next.tracks)).toEqual(['b']);
  expect(next.since).toBe('2026-02');
});

it('keeps what it had when a request fails', () => {
  const error = { message: 'no answer', isNetworkError: true, method: 'GET' };
  const failed = tracks(
    tracks(stored, startAction(FETCH_TRACKS, undefined)),
    rejectedAction(FETCH_TRACKS, error, undefined),
  );
  expect(failed).toEqual({ ...stored, status: 'loading-error' });
});

it('comes back from storage as not asked for yet, and goes with the organisation', () => {
  const restored = tracks(undefined, { type: REHYDRATE_STATE, payload: { tracks: stored } });
  expect(restored).toEqual({ ...stored, status: null, hasFetchTracks: false });
  // `toBe` asks for the very same object: a storage without tracks must not even cause a copy.
  expect(tracks(stored, { type: REHYDRATE_STATE, payload: {} })).toBe(stored);
  expect(tracks(stored, { type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'o' }).tracks).toEqual({});
});
