import { keyBy } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import { latest } from '@meridane/core/common/order';
import { FETCH_TRACK, FETCH_TRACKS } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialTracks } from '@meridane/core/state/slices/tracks';
import { resetWithOrganisation, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const tracks = sliceReducer(initialTracks, (on) => {
  on(FETCH_TRACKS, (state) => ({ ...state, status: 'loading' }));
  on(resolve(FETCH_TRACKS), (state, { payload }) => ({
    ...state,
    tracks: replaceWith(state.tracks, keyBy(payload.results, '_id')),
    since: latest(state.since, payload.results, 'lastUpdate'),
    status: 'loading-success',
    hasFetchTracks: true,
  }));
  on(reject(FETCH_TRACKS), (state) => ({ ...state, status: 'loading-error', hasFetchTracks: true }));
  on(resolve(FETCH_TRACK), (state, { payload }) => ({
    ...state,
    tracks: { ...state.tracks, [payload._id]: payload },
  }));
  restoreSlice(on, 'tracks', initialTracks, { status: null, hasFetchTracks: false });
  resetWithOrganisation(on, initialTracks);
});
