import type { Size } from './imageSize';

/** How an enlarged picture lies in its box: where its top left corner is, and how large it is. */
export interface Zoom {
  readonly x: number;
  readonly y: number;
  readonly scale: number;
}

export const UNZOOMED: Zoom = { x: 0, y: 0, scale: 1 };

const MAX_SCALE = 3;

/** Moved as far as it can go without leaving a gap in its box. */
export function movedBy({ x, y, scale }: Zoom, dx: number, dy: number, box: Size): Zoom {
  'worklet';
  return {
    x: Math.min(0, Math.max(box.width * (1 - scale), x + dx)),
    y: Math.min(0, Math.max(box.height * (1 - scale), y + dy)),
    scale,
  };
}

/** Enlarged so that what lies at this place of the box stays there. */
export function scaledBy(zoom: Zoom, factor: number, atX: number, atY: number, box: Size): Zoom {
  'worklet';
  const scale = Math.min(MAX_SCALE, Math.max(1, zoom.scale * factor));
  const growth = scale / zoom.scale - 1;
  return movedBy({ ...zoom, scale }, (zoom.x - atX) * growth, (zoom.y - atY) * growth, box);
}
