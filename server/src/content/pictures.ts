import type { Pictures } from './types';

/** One drawing of the sample's media folder, in every size that the app asks for. */
export function picture(name: string): Pictures {
  const url = `{media}/pictures/${name}.png`;
  const types = ['original', 'site', 'site-low-res', 'mobile', 'small'] as const;
  return types.map((type) => ({ type, url, mimetype: 'image/png' }));
}
