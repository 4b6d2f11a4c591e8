import { ensureTipVideoDataExist, withVideoMetaData } from '../edits';
import { createTipOverlay } from '../factories';
import type { LayoutModel, TipOverlay, TipRecord } from '../records';
import { getOverlayLayoutModel, getTipVideoOverlays } from './overlays';
import { getTipVideoDuration } from './timeline';

// Writing a text over the video

/** A start and an end, in milliseconds. */
export type Span = readonly [start: number, end: number];

/** How long a new text or break lasts. */
export const NEW_OVERLAY_DURATION = 3000;

/** An empty text from the marker on; at the very end of the video it has no length. */
export const createTextAt = (tip: TipRecord, startPos = 0): TipOverlay =>
  createTipOverlay({ startPos, endPos: Math.min(getTipVideoDuration(tip), startPos + NEW_OVERLAY_DURATION) });

export const withOverlayText = (overlay: TipOverlay, value: string): TipOverlay => ({
  ...overlay,
  content: { ...overlay.content, value },
});

/** Picking the layout that it has takes that away. */
export const withPickedModel = (overlay: TipOverlay, model: LayoutModel): TipOverlay => ({
  ...overlay,
  content: { ...overlay.content, layoutModel: getOverlayLayoutModel(overlay) === model ? undefined : model },
});

export const getTipsWithoutOverlay = (tip: TipRecord, { cid }: TipOverlay): TipRecord =>
  withVideoMetaData(ensureTipVideoDataExist(tip), {
    overlays: getTipVideoOverlays(tip).filter((overlay) => overlay.cid !== cid),
  });

/** From where the author sees a saved text or break come in. */
export const getMarkerBefore = ({ startPos }: TipOverlay): number => Math.max(0, startPos - 1000);
