import type { ImageList } from './images';
import type { ShapeOf } from './shape';

export const IMAGES: ShapeOf<ImageList> = [
  { type: 'text', url: 'text', mimetype: 'text', localUrl: 'text', integration: 'anything' },
];
