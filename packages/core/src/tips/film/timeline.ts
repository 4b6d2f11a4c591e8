import { sumOf } from '../../common/sum';
import type { MaybeTip, TipTimelinePart } from '../records';

type MaybePart = Pick<TipTimelinePart, 'cid'> | null | undefined;

// A tip's video is made of stretches of clips laid end to end. Positions are milliseconds of the tip, unless they
// are said to be of the clip.

/** The stretches of clips that the tip's video is made of; null without any. */
export const getTipsTimeline = (tip: MaybeTip): readonly TipTimelinePart[] | null =>
  tip?.notion?.video?.[0]?.videoMetaData?.timeline ?? null;

const NO_PARTS: readonly TipTimelinePart[] = [];
const partsOf = (tip: MaybeTip): readonly TipTimelinePart[] => getTipsTimeline(tip) ?? NO_PARTS;

const lengthOf = ({ duration }: TipTimelinePart): number => duration ?? 0;

export const durationOfParts = (parts: readonly TipTimelinePart[]): number => sumOf(parts, lengthOf);

/** As the author has cut it; `display.ts` has what the server measured. */
export const getTipVideoDuration = (tip: MaybeTip): number => durationOfParts(partsOf(tip));

// Parts by name

export const getTipsTimelinePart = (
  tip: MaybeTip,
  partCid: string | null | undefined,
): TipTimelinePart | null => partsOf(tip).find(({ cid }) => cid === partCid) ?? null;

/** -1 for a part that is not there; null without a timeline. */
export const getTipsTimelinePartIndex = (tip: MaybeTip, partCid: string | null | undefined): number | null =>
  getTipsTimeline(tip)?.findIndex(({ cid }) => cid === partCid) ?? null;

export const getTipsFirstTimelinePart = (tip: MaybeTip): TipTimelinePart | null => partsOf(tip)[0] ?? null;

export const isFirstTimelinePart = (tip: MaybeTip, part: MaybePart): boolean =>
  !!part && partsOf(tip)[0]?.cid === part.cid;
export const isTipsLastTimelinePart = (tip: MaybeTip, part: MaybePart): boolean =>
  !!part && partsOf(tip).at(-1)?.cid === part.cid;

/** The first part that plays a clip. */
export const getTimelinePartIdFromAssetId = (
  tip: MaybeTip,
  assetCid: string | null | undefined,
): string | null => partsOf(tip).find(({ assetId }) => assetId === assetCid)?.cid ?? null;

// One part

/** Milliseconds of the clip for each one of the tip: 1 is the clip's own speed, 0 a still picture. */
export const getTimelinePartSpeedRatio = (part: TipTimelinePart | null | undefined): number =>
  !part || part.endPos === part.startPos ? 0 : (part.endPos - part.startPos) / part.duration;

export const isTimelinePausedPart = (part: TipTimelinePart | null | undefined): boolean =>
  getTimelinePartSpeedRatio(part) === 0;

export const getTimelinePartColor = (part: TipTimelinePart | null | undefined): string | undefined =>
  part?.editColor;

// Parts by position

/** The whole duration for a part that is not there; null without a timeline or a part. */
export function getTipsPositionAtTimelinePartStart(tip: MaybeTip, part: MaybePart): number | null {
  const parts = getTipsTimeline(tip);
  if (!parts || !part) return null;
  const index = parts.findIndex(({ cid }) => cid === part.cid);
  return durationOfParts(index === -1 ? parts : parts.slice(0, index));
}

export interface PartPlace {
  readonly part: TipTimelinePart;
  readonly index: number;
  /** Where the part begins. */
  readonly start: number;
}

/** The part that plays at a position: at the border of two parts the later one, at the very end none. */
export function findPart(parts: readonly TipTimelinePart[], position: number): PartPlace | undefined {
  let start = 0;
  for (const [index, part] of parts.entries()) {
    if (position >= start && position < start + lengthOf(part)) return { part, index, start };
    start += lengthOf(part);
  }
  return undefined;
}

export function getTipsTimelinePartAtDuration(tip: MaybeTip, position = 0): TipTimelinePart | null {
  const parts = partsOf(tip);
  const last = parts.at(-1) ?? null;
  if (parts.length === 1 || position >= durationOfParts(parts)) return last;
  return findPart(parts, position)?.part ?? null;
}

interface Place extends PartPlace {
  readonly position: number;
}

/** Whatever lies before the beginning or beyond the end shows the first or the last picture. */
export function placeIn(parts: readonly TipTimelinePart[], position: number): Place | null {
  const [last, total] = [parts.at(-1), durationOfParts(parts)];
  if (!last) return null;
  const within = Math.min(Math.max(position, 0), total);
  const found = findPart(parts, within) ?? {
    part: last,
    index: parts.length - 1,
    start: total - lengthOf(last),
  };
  return { ...found, position: within };
}

const placeAt = (tip: MaybeTip, position: number): Place | null => placeIn(partsOf(tip), position);

export const clipPositionOf = ({ part, start, position }: Place): number =>
  part.startPos + getTimelinePartSpeedRatio(part) * (position - start);

export const getTimelinePartAtPos = (tip: MaybeTip, position = 0): TipTimelinePart | null =>
  placeAt(tip, position)?.part ?? null;

/** The index of the part. */
export const getAssetIndexAtPos = (tip: MaybeTip, position = 0): number | null =>
  placeAt(tip, position)?.index ?? null;

/** Where the part begins. */
export const getTimeBeforeAssetAtPos = (tip: MaybeTip, position = 0): number | null =>
  placeAt(tip, position)?.start ?? null;

/** The position in the clip whose picture is shown. */
export function getAssetPositionAtPos(tip: MaybeTip, position = 0): number | null {
  const place = placeAt(tip, position);
  return place && clipPositionOf(place);
}

/** The still picture that stands at a position once another part has been taken away. */
export function getPausedTimelinePartAtPos(
  tip: MaybeTip,
  position: number,
  excluded?: MaybePart,
): TipTimelinePart | null {
  const last = partsOf(tip).at(-1);
  const others = partsOf(tip).filter(({ cid }) => cid !== excluded?.cid);
  const atEnd = last === others.at(-1) && position === durationOfParts(others) ? last : undefined;
  const part = findPart(others, position)?.part ?? atEnd;
  return part && isTimelinePausedPart(part) ? part : null;
}
