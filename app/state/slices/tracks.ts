/*
 * Keeps tracks by `_id`, filled by a list that may come in pages or by single tracks. `since`
 * holds the greatest `lastUpdate` seen and outlives the tracks that gave it.
 */
import { keyBy } from '@meridane/core/common/collection';
import { FETCH_TRACK, FETCH_TRACKS } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialTracks } from '@meridane/core/state/slices/tracks';
import { resetWithOrganisation, restoreSlice, sinceAfter, takeWhole } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const tracks = sliceReducer(initialTracks, (on) => {
  on(FETCH_TRACKS, (state) => ({ ...state, status: 'loading' }));
  // While `next` is set more pages follow, so the first load counts as done only with the last
  // one. Once true, the flag stays true through later reloads.
  on(resolve(FETCH_TRACKS), (state, { payload }) => ({
    ...state,
    tracks: takeWhole(state.tracks, payload, keyBy(payload.results, '_id')),
    since: sinceAfter(state.since, payload, 'lastUpdate'),
    status: 'loading-success',
    hasFetchTracks: state.hasFetchTracks || !payload.next,
  }));
  // A failed request counts as an attempt made; the tracks and `since` stay as they were.
  on(reject(FETCH_TRACKS), (state) => ({ ...state, status: 'loading-error', hasFetchTracks: true }));
  on(resolve(FETCH_TRACK), (state, { payload }) => ({
    ...state,
    tracks: { ...state.tracks, [payload._id]: payload },
  }));
  restoreSlice(on, 'tracks', initialTracks, { status: null, hasFetchTracks: false });
  resetWithOrganisation(on, initialTracks);
});
