import { roundInteger } from '../../common/roundInteger';
import { createTipOverlay } from '../factories';
import type { TipOverlay, TipRecord, TipTimelinePart } from '../records';
import { getTipsWithoutOverlay, NEW_OVERLAY_DURATION, type Span } from './overlayEdits';
import {
  getPausedTimelinePartAtPos,
  getTimelinePartAtPos,
  getTipsPositionAtTimelinePartStart,
  getTipsTimelinePart,
  getTipVideoDuration,
  isTimelinePausedPart,
} from './timeline';
import {
  createTimelinePausedPartFromPos,
  getTipsWithAssociatedColorInTimeline,
  getTipsWithCollapsedData,
  getTipsWithMovedStill,
  getTipsWithOverlay,
  getTipsWithoutTimelinePart,
  getUpdatedTimelinePausedPartFromPos,
} from './timelineEdits';

/** A picture that is held, and the text that covers exactly its place in the video. */
export interface Break {
  readonly overlay: TipOverlay;
  readonly part: TipTimelinePart;
}

/** Breaks are moved and resized in whole seconds. */
export const BREAK_STEP = 1000;

/** Not beyond the end, and not inside another break: at its nearer edge then, from half-way on at its end. */
function allowedStart(video: TipRecord, wanted: number): number {
  const other = getPausedTimelinePartAtPos(video, wanted);
  if (!other) return Math.min(wanted, getTipVideoDuration(video));
  const start = getTipsPositionAtTimelinePartStart(video, other) ?? 0;
  return wanted - start < other.duration / 2 ? start : start + other.duration;
}

const covering = (overlay: TipOverlay, part: TipTimelinePart, startPos: number): Break => ({
  part,
  overlay: { ...overlay, startPos, endPos: startPos + part.duration, linkedTimelinePart: part.cid },
});

/** The break of a text; without one, or when its picture is gone, a new one is begun. */
export function openBreak(tip: TipRecord, overlay: TipOverlay | null, marker = 0): Break {
  const stored = getTipsTimelinePart(tip, overlay?.linkedTimelinePart);
  if (overlay && stored) return { overlay, part: stored };
  const start = allowedStart(tip, roundInteger(overlay?.startPos ?? marker, BREAK_STEP));
  const part = createTimelinePausedPartFromPos(tip, NEW_OVERLAY_DURATION, start);
  return covering(overlay ?? createTipOverlay(), part, start);
}

/** The break with this length, at the nearest place that is allowed. It holds the picture of a new place. */
export function moveBreak(tip: TipRecord, { overlay, part }: Break, [wanted, end]: Span): Break {
  const video = getTipsWithoutTimelinePart(tip, part);
  const [start, duration] = [allowedStart(video, wanted), end - wanted];
  const moved =
    start === overlay.startPos
      ? { ...part, duration }
      : getUpdatedTimelinePausedPartFromPos(video, part, duration, start);
  return covering(overlay, moved, start);
}

const withStill = (tip: TipRecord, part: TipTimelinePart, start: number): TipRecord => {
  const stored = getTipsTimelinePart(tip, part.cid);
  const stays =
    stored?.duration === part.duration && getTipsPositionAtTimelinePartStart(tip, stored) === start;
  return stays ? tip : getTipsWithMovedStill(tip, part, start);
};

/** The tip with the break at its place, and no longer where it was. */
export const previewBreak = (tip: TipRecord, { overlay, part }: Break): TipRecord =>
  getTipsWithOverlay(withStill(tip, part, overlay.startPos), overlay);

/** As it is stored: what the break no longer parts is joined, and new parts have their colours. */
export const getTipsWithBreak = (tip: TipRecord, edited: Break): TipRecord =>
  getTipsWithAssociatedColorInTimeline(getTipsWithCollapsedData(previewBreak(tip, edited)));

export const getTipsWithoutBreak = (tip: TipRecord, { overlay, part }: Break): TipRecord =>
  getTipsWithCollapsedData(getTipsWithoutOverlay(getTipsWithoutTimelinePart(tip, part), overlay));

/** Nothing can be put into a break, only before it. */
export function isInsideBreak(tip: TipRecord, position: number): boolean {
  const part = getTimelinePartAtPos(tip, position);
  return !!part && isTimelinePausedPart(part) && position !== getTipsPositionAtTimelinePartStart(tip, part);
}
