import { toPixels } from '@meridane/platform/window';

/** The length of a second on the editor's timeline. */
export const ONE_SECOND_WIDTH = 55;

// Widths in pixels of the pictures that are made from clips.

/** One for each second, as wide as that second on the timeline. */
export const VIDEO_FRAME_SIZE = toPixels(ONE_SECOND_WIDTH);
/** The cover. */
export const VIDEO_PREVIEW_SIZE = 600;
