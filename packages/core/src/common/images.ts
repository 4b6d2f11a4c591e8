import type { ImageList, ImageType } from '../lang/records';

/** Looks for a type, then for the fallback, then for "original". */
export function getImageUrlWithType(
  images: ImageList | null | undefined,
  type?: ImageType | null,
  fallbackType?: ImageType | null,
): string | null {
  const fallback = fallbackType ?? 'original';
  for (const wanted of [type ?? fallback, fallback, 'original']) {
    const image = images?.find((entry) => entry.type === wanted);
    if (image) return image.url ?? null;
  }
  return null;
}

/** The address of the picture of exactly this type; nothing when the list has none. */
export const imageUrl = (
  images: ImageList | null | undefined,
  type: ImageType | null | undefined,
): string | undefined => images?.find((entry) => entry.type === type)?.url;
