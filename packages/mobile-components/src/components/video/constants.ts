import { ONE_SECOND_WIDTH } from '@meridane/core/tips/clips/pictureSizes';

/** The grain of players and timelines, and the measures of the editor's timeline. */
export const TRIMMER = {
  /** Milliseconds between two reports of a player, two steps of its bar, two ticks of the ruler. */
  TIME_PER_TICK: 200,
  /** Of the position marker and the trim handles. */
  PICKER_SIZE: 16,
  TICK_WIDTH: 2,
  TICK_HEIGHT: 12,
  /** Of a tick that marks a whole second. */
  BIG_TICK_HEIGHT: 18,
  ONE_SECOND_WIDTH,
} as const;

/** Of a video that names none. */
export const DEFAULT_VIDEO_RATIO = 16 / 9;
