import { memo } from '../../common/memo';
import type { ById } from '../../state/status';
import { getTipVideoMetaData } from '../display';
import type { MaybeTip, TipAsset, TipTimelinePart } from '../records';
import { getTimelinePartAtPos, getTimelinePartSpeedRatio, getTipsTimeline } from './timeline';

type MaybeAsset = TipAsset | null | undefined;
type MaybePart = TipTimelinePart | null | undefined;

// The recorded clips of a tip

const NO_ASSETS: readonly TipAsset[] = [];

export const getTipAssets = (tip: MaybeTip): readonly TipAsset[] =>
  getTipVideoMetaData(tip)?.assets ?? NO_ASSETS;

export const getTipVideoAssets = memo((tip: MaybeTip): readonly TipAsset[] =>
  getTipAssets(tip).filter(({ type }) => type === 'video-generic'),
);

export const getTipsAsset = (tip: MaybeTip, assetCid: string | null | undefined): TipAsset | null =>
  getTipAssets(tip).find(({ cid }) => cid === assetCid) ?? null;

/** Those that the film is made of: of a deleted sequence the clip stays behind. */
export const getPlayedAssets = memo((tip: MaybeTip): readonly TipAsset[] => {
  const played = new Set(getTipsTimeline(tip)?.map(({ assetId }) => assetId));
  return getTipAssets(tip).filter(({ cid }) => played.has(cid));
});

export const getTipsAssetFromTimelinePart = (tip: MaybeTip, part: MaybePart): TipAsset | null =>
  getTipsAsset(tip, part?.assetId);

/** The clip that plays at a position of the tip. */
export const getAssetAtPos = (tip: MaybeTip, position?: number): TipAsset | null =>
  getTipsAssetFromTimelinePart(tip, getTimelinePartAtPos(tip, position));

/** The file on the device goes before its address on the server. */
export const getAssetUrl = (asset: MaybeAsset): string | null => asset?.localUrl || asset?.url || null;
export const getAssetDuration = (asset: MaybeAsset): number | null => asset?.duration || null;

export const allTipsAssetsHaveLocalUrl = (tip: MaybeTip): boolean =>
  getTipAssets(tip).every(({ localUrl }) => !!localUrl);

// Their pictures, one for each second

/** Picture files by the `cid` of the clip. */
type Frames = ById<readonly string[]> | null | undefined;
/** Nothing where the clip has no picture any more. */
type FrameStrip = readonly (string | undefined)[];

const NO_FRAMES: readonly string[] = [];

export const getAssetFrameList = (frames: Frames, assetCid: string | null | undefined): readonly string[] =>
  (assetCid && frames?.[assetCid]) || NO_FRAMES;

/** One picture for each second that the part lasts. */
export const getTimelinePartFrames = memo((frames: Frames, part: MaybePart): FrameStrip => {
  const pictures = getAssetFrameList(frames, part?.assetId);
  if (!part || pictures.length === 0) return NO_FRAMES;
  const first = Math.floor(part.startPos / 1000);
  const ratio = getTimelinePartSpeedRatio(part);
  return Array.from(
    { length: Math.floor(part.duration / 1000) },
    (_, i) => pictures[Math.floor(first + i * ratio)],
  );
});

export const getTipsFrameList = memo(
  (frames: Frames, tip: MaybeTip): FrameStrip =>
    (getTipsTimeline(tip) ?? []).flatMap((part) => getTimelinePartFrames(frames, part)),
);

export const allTipsAssetsHaveFrames = (tip: MaybeTip, frames: Frames): boolean =>
  getTipAssets(tip).every(({ cid }) => !!frames?.[cid]?.length);
