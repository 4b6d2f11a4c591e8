import type { RootState } from '../state/rootState';
import { enabledTracks, getNotDisabledTracks } from './lists';
import type { TrackRecord } from './records';

const NO_TRACKS: readonly TrackRecord[] = [];

export const selectTrack = (
  { tracks }: RootState,
  trackId: string | null | undefined,
): TrackRecord | undefined => (trackId ? tracks.tracks[trackId] : undefined);

export const getAllAvailableTracks = ({ tracks }: RootState): readonly TrackRecord[] =>
  getNotDisabledTracks(tracks.tracks) ?? NO_TRACKS;

export const getNumberOfTracks = (state: RootState): number => getAllAvailableTracks(state).length;

/** The learner's tracks in their order. */
export const getEnabledTracks = ({ tracks }: RootState): readonly TrackRecord[] =>
  enabledTracks(tracks.tracks);

export const hasEnabledTracks = (state: RootState): boolean => getEnabledTracks(state).length > 0;

export const hasFetchTracks = ({ tracks }: RootState): boolean => !!tracks.hasFetchTracks;
export const isLoadingTracks = ({ tracks }: RootState): boolean => tracks.status === 'loading';
