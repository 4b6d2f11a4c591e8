export interface Frame {
  /** Seconds into the film; a time beyond its end gives the last picture. */
  readonly time: number;
  /** Where the picture is saved, as a JPEG. */
  readonly path: string;
}

export interface FrameOptions {
  /** In pixels; the height keeps the film's proportions. */
  readonly width: number;
  /** From 0 to 1, the best. */
  readonly quality: number;
}

/** Milliseconds after which a file that gives no sign counts as unreadable. */
export const PATIENCE = 15_000;

/** At its very end a film shows nothing any more. */
export const within = (time: number, duration: number): number => Math.max(0, Math.min(time, duration - 0.1));
