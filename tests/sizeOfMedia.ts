import { statSync } from 'node:fs';

/** How many bytes one of the sample's files has: 'films/lift-a-box.mp4'. */
export const sizeOfMedia = (name: string): number =>
  statSync(new URL(`../server/src/content/media/${name}`, import.meta.url)).size;
