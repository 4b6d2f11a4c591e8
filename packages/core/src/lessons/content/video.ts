import { withLogin } from '../../session/loginAddress';
import { clipPositionOf, durationOfParts, placeIn } from '../../tips/film/timeline';
import type { TipAsset, TipTimelinePart } from '../../tips/records';
import type { PageVideo } from '../records';

// What the players read of a page's video. One that is made of parts is laid out as a tip's film is, in milliseconds;
// `tips/timeline` and `tips/assets` have what holds for a single part or clip.

type MaybeVideo = PageVideo | null | undefined;

/** A hosted file is only given to who is logged in. */
export function getVideoUrl(video: MaybeVideo, accessToken?: string | null): string | null {
  if (!video?.value) return null;
  return video.type === 'libcast' && accessToken
    ? withLogin(video.value, { access_token: accessToken })
    : video.value;
}

export const getVideoRatio = (video: MaybeVideo) => video?.ratio ?? null;
export const getVideoMetadata = (video: MaybeVideo) => video?.videoMetaData ?? null;
export const getVideoOverlays = (video: MaybeVideo) => getVideoMetadata(video)?.overlays ?? null;
export const getVideoTimeline = (video: MaybeVideo) => getVideoMetadata(video)?.timeline ?? null;
export const getVideoAssets = (video: MaybeVideo) => getVideoMetadata(video)?.assets ?? null;

export function getVideoDuration(video: MaybeVideo): number {
  const stated = getVideoMetadata(video)?.duration;
  return typeof stated === 'number' ? stated : durationOfParts(getVideoTimeline(video) ?? []);
}

export const getVideoAsset = (video: MaybeVideo, assetCid: string): TipAsset | null =>
  getVideoAssets(video)?.find(({ cid }) => cid === assetCid) ?? null;

export const getVideoAssetFromTimelinePart = (video: MaybeVideo, part: TipTimelinePart): TipAsset | null =>
  getVideoAsset(video, part.assetId);

const placeAt = (video: MaybeVideo, position: number) => placeIn(getVideoTimeline(video) ?? [], position);

/** The index of the part. */
export const getVideoAssetIndexAtPos = (video: MaybeVideo, position = 0): number | null =>
  placeAt(video, position)?.index ?? null;

/** Where the part begins. */
export const getTimeBeforeAssetAtPos = (video: MaybeVideo, position = 0): number | null =>
  placeAt(video, position)?.start ?? null;

/** The position in the file whose picture is shown. */
export function getVideoAssetPositionAtPos(video: MaybeVideo, position = 0): number | null {
  const place = placeAt(video, position);
  return place && clipPositionOf(place);
}
