import { type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_TRACK, FETCH_TRACKS } from '../state/actionTypes';
import { getTrack, userTracksUrl } from './endpoints';

export const fetchUserTracks = (): RequestThunk<typeof FETCH_TRACKS> =>
  requestThunk(userTracksUrl(200, 1), FETCH_TRACKS);

export const refreshUserTracks = fetchUserTracks;

export const fetchTrack = (trackId: string): RequestThunk<typeof FETCH_TRACK> =>
  requestThunk(getTrack(trackId), FETCH_TRACK);
