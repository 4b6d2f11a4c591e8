import type { ImageEntry, ImageList, ImageType } from '../lang/records';

/** The picture of exactly this type. */
export const findImage = (
  images: ImageList | null | undefined,
  type: ImageType | null | undefined,
): ImageEntry | undefined => images?.find((entry) => entry.type === type);

/** Looks for a type, then for the fallback, then for "original". */
export function getImageUrlWithType(
  images: ImageList | null | undefined,
  type?: ImageType | null,
  fallbackType?: ImageType | null,
): string | null {
  const fallback: ImageType = fallbackType ?? 'original';
  for (const wanted of [type ?? fallback, fallback, 'original'] as const) {
    const image = findImage(images, wanted);
    if (image) return image.url ?? null;
  }
  return null;
}

/** The address of the picture of exactly this type; nothing when the list has none. */
export const imageUrl = (
  images: ImageList | null | undefined,
  type: ImageType | null | undefined,
): string | undefined => findImage(images, type)?.url;
