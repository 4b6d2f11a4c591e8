import { FETCH_TRACK, FETCH_TRACKS } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialTracks } from '@meridane/core/state/slices/tracks';
import { keyBy, latest, replaceWith, resetWithOrganisation } from '../conventions';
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
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.tracks ? { ...initialTracks, ...payload.tracks, status: null, hasFetchTracks: false } : state,
  );
  resetWithOrganisation(on, initialTracks);
});
