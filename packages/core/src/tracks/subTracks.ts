import { collate, memoInLanguage } from '../i18n/collation';
import type { SubTrack, TrackRecord } from './records';

type MaybeTrack = Pick<TrackRecord, 'subTracks'> | null | undefined;

const NO_SUB_TRACKS: readonly SubTrack[] = [];

export const subTracks = (track: MaybeTrack): readonly SubTrack[] => track?.subTracks ?? NO_SUB_TRACKS;

export const getSubTrack = (subTrackId: string | null | undefined, track: MaybeTrack): SubTrack | undefined =>
  subTracks(track).find(({ _id }) => _id === subTrackId);

export const subtracksHaveOrder = (list: readonly SubTrack[] | null | undefined): boolean =>
  !!list?.some(({ rank }) => typeof rank === 'number' && rank > 0);

const rankOf = ({ rank }: SubTrack): number => (typeof rank === 'number' ? rank : Number.NEGATIVE_INFINITY);

/** The highest rank first, unlike tracks; then those without a rank, by name. */
export function subTracksSortAlgoByOrder(
  a: SubTrack | null | undefined,
  b: SubTrack | null | undefined,
): number {
  if (!a) return 1;
  if (!b) return -1;
  return rankOf(a) === rankOf(b) ? collate(a.name, b.name) : rankOf(b) - rankOf(a);
}

export const sortSubtracksByOrder = memoInLanguage(
  (list: readonly SubTrack[] | null | undefined): readonly SubTrack[] =>
    [...(list ?? [])].sort(subTracksSortAlgoByOrder),
);
