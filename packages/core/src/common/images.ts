export type ImageType = 'original' | 'site' | 'site-low-res' | 'mobile' | 'small' | 'tiny';

/** One size of a picture. */
export interface ImageEntry {
  readonly type?: ImageType;
  readonly url?: string;
  readonly mimetype?: string;
  /** Where the downloaded copy lies. */
  readonly localUrl?: string;
  /** What the tool that drew it needs to open it again. */
  readonly integration?: Readonly<Record<string, unknown>>;
}

/** The sizes of one picture. */
export type ImageList = readonly ImageEntry[];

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
