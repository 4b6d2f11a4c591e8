import { type Collection, compareText, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import type { RootState } from '../state/rootState';
import type { TrackRecord } from './records';

/** The learner's tracks in their order: by rank, then the older first. Those of the catalogue are none. */
export const enabledTracks = memo((tracks: Collection<TrackRecord>): readonly TrackRecord[] =>
  valuesOf(tracks)
    .filter((track) => !track.disabled && track.trackType !== 'catalog')
    .sort((a, b) => (a.rank ?? 0) - (b.rank ?? 0) || compareText(a.creationDate, b.creationDate)),
);

export const getEnabledTracks = ({ tracks }: RootState): readonly TrackRecord[] =>
  enabledTracks(tracks.tracks);
