import type { TipOverlay } from '@meridane/core/tips/records';
import { formatTime } from '../../../components/audio/formatTime';
import { TRIMMER } from '../../../components/video/constants';

/** The length that a time takes on the timeline. */
export const widthOf = (time: number): number => (TRIMMER.ONE_SECOND_WIDTH * time) / 1000;

/** The row of pictures is as high as a second is wide. */
export const FRAME_SIZE = TRIMMER.ONE_SECOND_WIDTH;

/** Of the marker's line and of a trim handle's. */
export const LINE_WIDTH = TRIMMER.TICK_WIDTH + 1;

/** Around a line, for a finger. */
export const TOUCH_WIDTH = 44;

/** A time for a screen reader, exact to a tick. */
export const spokenTime = (time: number): string => `${formatTime(time)}.${Math.floor((time % 1000) / 100)}`;

const liesIn = (one: TipOverlay, other: TipOverlay): boolean =>
  one.startPos >= other.startPos && one.endPos <= other.endPos;

/** Two that only touch do not overlap, unless one has no length: it is drawn all the same. */
const overlaps = (one: TipOverlay, other: TipOverlay): boolean =>
  (one.startPos < other.endPos && one.endPos > other.startPos) || liesIn(one, other) || liesIn(other, one);

/** Each text goes into the first lane that has room for it. */
export function lanesOf(overlays: readonly TipOverlay[]): readonly (readonly TipOverlay[])[] {
  const lanes: TipOverlay[][] = [];
  for (const overlay of overlays) {
    const free = lanes.find((lane) => !lane.some((placed) => overlaps(overlay, placed)));
    if (free) free.push(overlay);
    else lanes.push([overlay]);
  }
  return lanes;
}

/** The share of the window, at either edge, that the marker is kept out of. */
const EDGE = 0.22;

/** Where to scroll when the marker has moved; nowhere while it is well in sight. */
export function offsetToFollow(from: number, to: number, offset: number, window: number): number | undefined {
  const edge = EDGE * window;
  if (to === 0) return 0;
  if (to > from) return to > offset + window - edge ? offset + 2 * edge : undefined;
  return to < offset + edge ? Math.max(0, offset - 2 * edge) : undefined;
}
