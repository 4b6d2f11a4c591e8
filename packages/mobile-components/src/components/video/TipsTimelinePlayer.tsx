/*
 * Adapts a tip's film to the same `Timeline` that lesson videos use, so one `TimelinePlayer` can
 * play both. Parts, duration and lookups come from the tip, while the overlays can be replaced by
 * the caller.
 */
import { getTipsAssetFromTimelinePart } from '@meridane/core/tips/film/assets';
import { getTipVideoOverlays } from '@meridane/core/tips/film/overlays';
import {
  getAssetIndexAtPos,
  getAssetPositionAtPos,
  getTimeBeforeAssetAtPos,
  getTipsTimeline,
  getTipVideoDuration,
} from '@meridane/core/tips/film/timeline';
import type { MaybeTip, TipOverlay } from '@meridane/core/tips/records';
import { TimelinePlayer, type TimelinePlayerProps } from './timeline/TimelinePlayer';
import type { Timeline } from './timeline/timelinePlayback';

interface TipsTimelinePlayerProps extends TimelinePlayerProps {
  /**
   * A single tip, in spite of the plural.
   */
  readonly tips: MaybeTip;
  /** In place of the tip's own. */
  readonly overlays?: readonly TipOverlay[] | null;
}

/**
 * Only null or undefined overlays fall back to the tip's own. An empty array counts as given and
 * shows none, which is why this is `??` and not a test of the length.
 */
const timelineOf = (tip: MaybeTip, overlays: TipsTimelinePlayerProps['overlays']): Timeline => ({
  parts: getTipsTimeline(tip) ?? [],
  total: getTipVideoDuration(tip),
  overlays: overlays ?? getTipVideoOverlays(tip),
  assetOf: (part) => getTipsAssetFromTimelinePart(tip, part),
  indexAt: (position) => getAssetIndexAtPos(tip, position),
  timeBefore: (position) => getTimeBeforeAssetAtPos(tip, position),
  assetPositionAt: (position) => getAssetPositionAtPos(tip, position),
});

/** A tip's film as its author has cut it, in a square. It starts paused. */
export const TipsTimelinePlayer = ({ tips, overlays, ...props }: TipsTimelinePlayerProps) => (
  <TimelinePlayer {...props} timeline={timelineOf(tips, overlays)} ratio={1} />
);
