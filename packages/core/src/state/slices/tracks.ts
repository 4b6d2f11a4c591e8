/*
 * Holds the tracks by identifier, with their load status; `since` is null at first, when nothing
 * has been fetched.
 */
import type { TrackRecord } from '../../tracks/records';
import type { ById, LoadStatus } from '../status';

export interface TracksState {
  readonly tracks: ById<TrackRecord>;
  readonly status: LoadStatus;
  readonly since: string | null;
  readonly hasFetchTracks: boolean;
}

export const initialTracks: TracksState = { tracks: {}, status: null, since: null, hasFetchTracks: false };
