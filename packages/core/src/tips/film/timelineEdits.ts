import { newClientId } from '../../common/clientId';
import { memo } from '../../common/memo';
import { ensureTipVideoDataExist, withVideoMetaData } from '../edits';
import { createTipTimeline } from '../factories';
import { TIPS_TIMELINE_COLORS, type TipOverlay, type TipRecord, type TipTimelinePart } from '../records';
import { getTipVideoOverlays, isLinkedTimelinePart } from './overlays';
import {
  durationOfParts,
  findPart,
  getAssetPositionAtPos,
  getTimelinePartAtPos,
  getTimelinePartColor,
  getTimelinePartSpeedRatio,
  getTipsPositionAtTimelinePartStart,
  getTipsTimeline,
  getTipsTimelinePart,
  isTimelinePausedPart,
} from './timeline';

// Cutting a tip's video. Texts stay over the pictures on which they were placed.

type MaybePart = TipTimelinePart | null | undefined;

/** Each text anew; none where nothing is left of it. */
const withOverlays = (
  tip: TipRecord,
  timeline: readonly TipTimelinePart[],
  move: (overlay: TipOverlay) => TipOverlay | readonly TipOverlay[],
): TipRecord => withVideoMetaData(tip, { timeline, overlays: getTipVideoOverlays(tip).flatMap(move) });

const shift = (overlay: TipOverlay, by: number): TipOverlay => ({
  ...overlay,
  startPos: overlay.startPos + by,
  endPos: overlay.endPos + by,
});

/** The second piece is a part of its own; a still picture stays still in both. */
function split(part: TipTimelinePart, offset: number): readonly [TipTimelinePart, TipTimelinePart] {
  const { cid, assetId, startPos, endPos, duration } = part;
  const cut = isTimelinePausedPart(part) ? startPos : startPos + offset;
  return [
    createTipTimeline({ cid, assetId, startPos, endPos: cut, duration: offset }),
    createTipTimeline({ assetId, startPos: cut, endPos, duration: duration - offset }),
  ];
}

/**
 * Puts parts into the timeline, through another part if need be; beyond the end they come last. To move a part, take
 * it away with `getTipsWithoutTimelinePart` first: here its texts would stay behind.
 */
export const getTipsWithTimelinePartsInsertedAtPos = memo(
  (
    tip: TipRecord,
    added: readonly TipTimelinePart[] | null | undefined,
    position: number | null | undefined,
  ): TipRecord => {
    const known = ensureTipVideoDataExist(tip);
    if (!added?.length || typeof position !== 'number' || Number.isNaN(position)) return known;
    const cids = new Set(added.map(({ cid }) => cid));
    const parts = (getTipsTimeline(known) ?? []).filter(({ cid }) => !cids.has(cid));
    if (position >= durationOfParts(parts)) {
      return withVideoMetaData(known, { timeline: [...parts, ...added] });
    }

    const { part, index = 0, start = position } = findPart(parts, position) ?? {};
    const pieces = part && position > start ? split(part, position - start) : undefined;
    const timeline = pieces
      ? [...parts.slice(0, index), pieces[0], ...added, pieces[1], ...parts.slice(index + 1)]
      : [...parts.slice(0, index), ...added, ...parts.slice(index)];

    const length = durationOfParts(added);
    return withOverlays(known, timeline, (overlay) => {
      if (overlay.startPos >= position) return shift(overlay, length);
      if (overlay.endPos <= position) return overlay;
      const isOfPart = pieces && overlay.linkedTimelinePart === pieces[0].cid;
      const rest = {
        ...overlay,
        cid: newClientId(),
        startPos: position + length,
        endPos: overlay.endPos + length,
        ...(isOfPart && { linkedTimelinePart: pieces[1].cid }),
      };
      return [{ ...overlay, endPos: position }, rest];
    });
  },
);

/** A time of the film that stays together, and by how much it moves. */
interface Stretch {
  readonly from: number;
  readonly to: number;
  readonly by: number;
  /** How much longer a still picture is held at its end. */
  readonly more?: number;
}

/** The text over what is left of its pictures: once, unless others have come between them. */
function followPictures(overlay: TipOverlay, stretches: readonly Stretch[]): readonly TipOverlay[] {
  const { startPos, endPos } = overlay;
  const isOver = ({ from, to }: Stretch) =>
    from < to && startPos < to && (endPos > from || (endPos === from && endPos === startPos));
  const spans = stretches
    .filter(isOver)
    .map(({ from, to, by, more = 0 }) => {
      const end = endPos > to ? to + more : endPos;
      return [Math.max(startPos, from) + by, end + by] as const;
    })
    .sort(([one], [other]) => one - other);
  const joined = joinNeighbours(spans, ([start, end], next) =>
    next[0] === end ? ([start, next[1]] as const) : undefined,
  );
  return joined.map(([start, end], i) => ({
    ...overlay,
    ...(i > 0 && { cid: newClientId() }),
    startPos: start,
    endPos: end,
  }));
}

/** Plays another stretch of a part's clip in its place. */
export const getTipsWithEditedTimelinePart = memo((tip: TipRecord, edited: MaybePart): TipRecord => {
  const known = ensureTipVideoDataExist(tip);
  const old = getTipsTimelinePart(known, edited?.cid);
  if (!edited || !old) return known;
  const start = getTipsPositionAtTimelinePartStart(known, old) ?? 0;
  const end = start + old.duration;
  /** By how much the part begins earlier and ends later in its clip. */
  const [before, after] = [old.startPos - edited.startPos, edited.endPos - old.endPos];
  const timeline = (getTipsTimeline(known) ?? []).map((part) => (part.cid === edited.cid ? edited : part));
  return withOverlays(known, timeline, (overlay) =>
    followPictures(overlay, [
      { from: 0, to: start, by: 0 },
      { from: start + Math.max(0, -before), to: end + Math.min(0, after), by: before },
      { from: end, to: Number.POSITIVE_INFINITY, by: before + after },
    ]),
  );
});

/** The times that stay when a part is taken away. */
const around = (start: number, duration: number): readonly Stretch[] => [
  { from: 0, to: start, by: 0 },
  { from: start + duration, to: Number.POSITIVE_INFINITY, by: -duration },
];

export const getTipsWithoutTimelinePart = memo((tip: TipRecord, removed: MaybePart): TipRecord => {
  const known = ensureTipVideoDataExist(tip);
  const part = getTipsTimelinePart(known, removed?.cid);
  if (!part) return known;
  const start = getTipsPositionAtTimelinePartStart(known, part) ?? 0;
  const timeline = (getTipsTimeline(known) ?? []).filter(({ cid }) => cid !== part.cid);
  return withOverlays(known, timeline, (overlay) => followPictures(overlay, around(start, part.duration)));
});

/**
 * Puts a still picture that the film has to a position of the film without it, or gives it another length. The texts over
 * it go along; of its own, which says where it is, nothing stays.
 */
export const getTipsWithMovedStill = memo(
  (tip: TipRecord, still: TipTimelinePart, position: number): TipRecord => {
    const old = getTipsTimelinePart(tip, still.cid);
    const film = getTipsWithoutTimelinePart(tip, old);
    const moved = getTipsWithTimelinePartsInsertedAtPos(film, [still], position);
    if (!old) return moved;
    const start = getTipsPositionAtTimelinePartStart(tip, old) ?? 0;
    const end = start + old.duration;
    const others = around(start, old.duration).flatMap(({ from, to, by }): Stretch[] => {
      const border = position - by;
      return [
        { from, to: Math.min(to, border), by },
        { from: Math.max(from, border), to, by: by + still.duration },
      ];
    });
    const kept: Stretch = {
      from: start,
      to: Math.min(end, start + still.duration),
      by: position - start,
      more: Math.max(0, still.duration - old.duration),
    };
    const texts = getTipVideoOverlays(tip).filter(
      ({ linkedTimelinePart }) => linkedTimelinePart !== still.cid,
    );
    return withVideoMetaData(moved, {
      overlays: texts.flatMap((text) => followPictures(text, [...others, kept])),
    });
  },
);

// Joining what touches again

function joinNeighbours<T>(entries: readonly T[], join: (kept: T, next: T) => T | undefined): readonly T[] {
  const joined: T[] = [];
  for (const next of entries) {
    const kept = joined.at(-1);
    const both = kept && join(kept, next);
    if (both) joined[joined.length - 1] = both;
    else joined.push(next);
  }
  return joined;
}

/** Texts that say the same in the same place become one; those of two still pictures stay apart. */
export const getTipsWithCollapsedOverlays = memo((tip: TipRecord): TipRecord => {
  const known = ensureTipVideoDataExist(tip);
  const overlays = joinNeighbours(getTipVideoOverlays(known), (kept, next) =>
    kept.endPos === next.startPos &&
    kept.content?.value === next.content?.value &&
    kept.content?.layoutModel === next.content?.layoutModel &&
    kept.linkedTimelinePart === next.linkedTimelinePart
      ? { ...kept, endPos: next.endPos }
      : undefined,
  );
  return overlays.length < getTipVideoOverlays(known).length ? withVideoMetaData(known, { overlays }) : known;
});

export const getTipsWithCollapsedTimelineParts = memo((tip: TipRecord): TipRecord => {
  const known = ensureTipVideoDataExist(tip);
  const parts = getTipsTimeline(known) ?? [];
  const timeline = joinNeighbours(parts, (kept, next) =>
    kept.endPos === next.startPos &&
    kept.assetId === next.assetId &&
    getTimelinePartSpeedRatio(kept) === getTimelinePartSpeedRatio(next) &&
    !isLinkedTimelinePart(kept, known) &&
    !isLinkedTimelinePart(next, known)
      ? { ...kept, endPos: next.endPos, duration: kept.duration + next.duration }
      : undefined,
  );
  return timeline.length < parts.length ? withVideoMetaData(known, { timeline }) : known;
});

/** Undoes the cuts that nothing stands between any more. */
export const getTipsWithCollapsedData = (tip: TipRecord): TipRecord =>
  getTipsWithCollapsedTimelineParts(getTipsWithCollapsedOverlays(tip));

// Still pictures

/** The picture that is shown at a position, to be held for some time. */
function stillAt(tip: TipRecord, duration: number, position: number): Partial<TipTimelinePart> {
  const part = getTimelinePartAtPos(tip, position);
  const picture = getAssetPositionAtPos(tip, position);
  return {
    duration,
    ...(part && picture !== null && { assetId: part.assetId, startPos: picture, endPos: picture }),
  };
}

export const createTimelinePausedPartFromPos = (
  tip: TipRecord,
  duration: number,
  position: number,
): TipTimelinePart => createTipTimeline(stillAt(tip, duration, position));

export const getUpdatedTimelinePausedPartFromPos = (
  tip: TipRecord,
  part: TipTimelinePart,
  duration: number,
  position: number,
): TipTimelinePart => ({ ...part, ...stillAt(tip, duration, position) });

// Texts and colours

/** Puts a text into the tip, or in the place of its earlier version. */
export const getTipsWithOverlay = memo(
  (tip: TipRecord, overlay: TipOverlay | null | undefined): TipRecord => {
    const known = ensureTipVideoDataExist(tip);
    if (!overlay) return known;
    const overlays = getTipVideoOverlays(known);
    return withVideoMetaData(known, {
      overlays: overlays.some(({ cid }) => cid === overlay.cid)
        ? overlays.map((each) => (each.cid === overlay.cid ? overlay : each))
        : [...overlays, overlay],
    });
  },
);

export const allTimelinePartsOfTipsHaveColors = (tip: TipRecord | null | undefined): boolean =>
  getTipsTimeline(tip)?.every((part) => !!getTimelinePartColor(part)) ?? false;

/** Gives each part a colour of its own, as far as there are any; still pictures with a text need none. */
export const getTipsWithAssociatedColorInTimeline = memo((tip: TipRecord): TipRecord => {
  const known = ensureTipVideoDataExist(tip);
  const parts = getTipsTimeline(known);
  if (!parts) return known;
  const used = new Set(parts.map(getTimelinePartColor));
  const timeline = parts.map((part) => {
    const editColor =
      part.editColor || isLinkedTimelinePart(part, known)
        ? undefined
        : TIPS_TIMELINE_COLORS.find((color) => !used.has(color));
    used.add(editColor);
    return editColor ? { ...part, editColor } : part;
  });
  return timeline.some((part, i) => part !== parts[i]) ? withVideoMetaData(known, { timeline }) : known;
});
