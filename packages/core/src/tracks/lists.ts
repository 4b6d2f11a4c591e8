import { filedUnder } from '../categories/categories';
import type { CategoryRecord } from '../categories/records';
import { type Collection, valuesOf } from '../common/collection';
import type { ImageEntry, ImageType } from '../common/images';
import { findImage, getImageUrlWithType } from '../common/images';
import { memo } from '../common/memo';
import { compareRankAndAge, compareText } from '../common/order';
import { searchEqual } from '../recordTexts/search';
import type { TrackRecord } from './records';

type Tracks = Collection<TrackRecord> | null | undefined;
type MaybeTrack = TrackRecord | null | undefined;

const isEnabled = ({ disabled, trackType }: TrackRecord): boolean => !disabled && trackType !== 'catalog';

/** Tracks that welcome the learner; all other content may wait behind the compulsory ones. */
export const isIntroductionTrack = (track: MaybeTrack): boolean =>
  track?.trackType === 'introduction' || track?.trackType === 'introduction-compulsory';

/** Null without tracks. */
export const getNotDisabledTracks = memo((tracks: Tracks): readonly TrackRecord[] | null =>
  tracks ? valuesOf(tracks).filter(({ disabled }) => !disabled) : null,
);

/** The learner's tracks in their order; those of the catalogue are none. */
export const enabledTracks = memo((tracks: Tracks): readonly TrackRecord[] =>
  valuesOf(tracks).filter(isEnabled).sort(compareRankAndAge),
);

/** The tracks of a category, and with the flag those of its sub-categories too; all without a category. */
export const getTracksFromCategory = memo(
  (
    tracks: Tracks,
    category: CategoryRecord | null | undefined,
    withSubCategories?: boolean,
  ): readonly TrackRecord[] => {
    if (!category) return valuesOf(tracks);
    const ids = filedUnder(category, withSubCategories);
    return valuesOf(tracks).filter(({ categories }) => categories?.some((id) => ids.includes(id)));
  },
);

export const getTrackImage = (track: MaybeTrack, type?: ImageType | null): string | null =>
  getImageUrlWithType(track?.icons, type, 'site');

const NO_IMAGE: ImageEntry = {};

interface TrackImageQuery {
  readonly track: MaybeTrack;
  readonly iconType?: ImageType;
}

/** The track's picture of exactly this type, or only its address; an empty one when there is none. */
export function getTrackImageData(query: TrackImageQuery & { readonly onlyUrl: true }): string;
export function getTrackImageData(query: TrackImageQuery & { readonly onlyUrl?: false }): ImageEntry;
export function getTrackImageData({
  track,
  iconType = 'mobile',
  onlyUrl,
}: TrackImageQuery & { readonly onlyUrl?: boolean }): ImageEntry | string {
  const image = findImage(track?.icons, iconType);
  return onlyUrl ? (image?.url ?? '') : (image ?? NO_IMAGE);
}

export const matchSearchValue = (track: TrackRecord, search: string | null | undefined): boolean =>
  searchEqual(track.title, search);

/** The limit counts only while something is searched for. */
export const selectTracksFromSearch = memo(
  (tracks: Tracks, search: string | null | undefined, limit?: number): readonly TrackRecord[] =>
    search
      ? valuesOf(tracks)
          .filter((track) => matchSearchValue(track, search))
          .slice(0, limit)
      : valuesOf(tracks),
);

export const sortByName = memo(<T extends MaybeTrack>(tracks: readonly T[]): readonly T[] =>
  [...tracks].sort((a, b) => (a && b ? compareText(a.title, b.title) : Number(!a) - Number(!b))),
);
