import type { Pictures } from './types';

/** One drawing of the sample's media folder, in every size that the app asks for. */
export function picture(name: string): Pictures {
  const url = `{media}/pictures/${name}.png`;
  const types = ['original', 'site', 'site-low-res', 'mobile', 'small'] as const;
  return types.map((type) => ({ type, url, mimetype: 'image/png' }));
}

/** Where things are on the drawing "storage-room", as zones of an image map. */
export const STORAGE_ROOM = {
  exit: { left: 1980, top: 2010, width: 800, height: 620 },
  cable: { left: 360, top: 2420, width: 1420, height: 340 },
  topShelf: { left: 380, top: 20, width: 1040, height: 390 },
};
