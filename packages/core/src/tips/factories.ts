import type { ImageList } from '../lang/records';

/** The picture of a tip: the file on the device and its address on the server. */
export const createTipIconList = (url?: string, localUrl?: string): ImageList => [
  { type: 'original', url, localUrl },
];
