import type { ImageType } from '../common/images';
import { imageUrl } from '../common/images';
import type { MaybePerson } from './person';

/** The address of the picture of exactly this type; false when there is none. */
export const getUserDisplayImage = (user: MaybePerson, type: ImageType = 'mobile'): string | false =>
  imageUrl(user?.img, type) ?? false;

const addressIn = (field: unknown): string => (typeof field === 'string' ? field : '');

/** Whoever has taken the own picture away has an empty address in its place: no other one of theirs may show then. */
export function getUserProfilePicture(user: MaybePerson): string | null {
  const { thumbnail_url, thumbnail_url_base64 } = user?.fields ?? {};
  const own = addressIn(thumbnail_url) || addressIn(thumbnail_url_base64);
  if (own || thumbnail_url === '') return own || null;
  return getUserDisplayImage(user) || user?.img?.[0]?.url || null;
}

/** The photo that the profile's fields name, without the mark that its address may carry. */
export function getUserPhoto(user: MaybePerson): string | null {
  const url = addressIn(user?.fields?.thumbnail_url);
  return (url && (url.replace('~', '') || addressIn(user?.fields?.thumbnail_url_base64))) || null;
}

/** Any picture with an address will do; the type only lets one without an address count. */
export const getUserImageByType = (user: MaybePerson, type?: ImageType | null): string | null =>
  user?.userImg?.find((image) => image.type === type || image.url)?.url ?? null;
