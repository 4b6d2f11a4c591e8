import type { PictureOptions } from './types';

interface Size {
  readonly width: number;
  readonly height: number;
}

export interface Fit {
  readonly crop?: Size & { readonly originX: number; readonly originY: number };
  readonly resize?: Size;
}

const isSame = (a: Size, b: Size) => a.width === b.width && a.height === b.height;

/** What is left to do with a picture to give it the size asked for. */
export function fit(source: Size, { width, height, cropping }: PictureOptions): Fit {
  if (!cropping || !width || !height) {
    const scale = Math.min(
      1,
      (width || source.width) / source.width,
      (height || source.height) / source.height,
    );
    const size = {
      width: Math.max(1, Math.round(source.width * scale)),
      height: Math.max(1, Math.round(source.height * scale)),
    };
    return isSame(size, source) ? {} : { resize: size };
  }
  // Phones let the user cut out a square, or nothing at all: the middle of it is what counts.
  const scale = Math.min(source.width / width, source.height / height);
  const part = { width: Math.round(width * scale), height: Math.round(height * scale) };
  const originX = Math.floor((source.width - part.width) / 2);
  const originY = Math.floor((source.height - part.height) / 2);
  return {
    ...(!isSame(part, source) && { crop: { originX, originY, ...part } }),
    ...(!isSame(part, { width, height }) && { resize: { width, height } }),
  };
}
