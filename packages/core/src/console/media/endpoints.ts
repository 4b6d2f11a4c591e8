/*
 * Describes the HTTP calls for a member's media library. These functions only build endpoint
 * descriptions; the media thunks hand them to requestThunk.
 */
import { path } from '../../requests/endpoint';
import { memberEndpoint } from '../endpoint';
import type { Opaque } from '../ids';
import type { MediaReference } from './records';

export interface AboutMedia {
  readonly mediaId: string;
}

export interface MediaUpdate extends Partial<AboutMedia> {
  /** The file's address, percent-encoded; it names a medium whose id is not known. */
  readonly src?: string;
  readonly data?: object;
}

/** A path encodes its ids itself. */
function decoded(src: string): string {
  // decodeURIComponent throws on a malformed escape, such as the lone % in "100%"; the text is
  // then used as it came.
  try {
    return decodeURIComponent(src);
  } catch {
    return src;
  }
}

export const getMediasUrl = () => memberEndpoint<readonly Opaque[]>('GET', path`member/media`);

export const createMediaReferenceUrl = (reference: MediaReference) =>
  memberEndpoint<Opaque>('POST', path`member/media`, { json: reference });

/**
 * A non-empty mediaId wins over src. Decoding src first keeps it from being encoded twice: a%2Fb
 * turns into a/b and leaves as a%2Fb, not as a%252Fb.
 */
export const updateMediaReferenceUrl = ({ src = '', mediaId, data = {} }: MediaUpdate) =>
  memberEndpoint<Opaque>(
    'PUT',
    mediaId ? path`member/media/${mediaId}/byid` : path`member/media/${decoded(src)}`,
    { json: data },
  );

export const enableSubtitleOnMediaUrl = ({ mediaId }: AboutMedia) =>
  memberEndpoint('PUT', path`member/media/${mediaId}/subtitles`, { json: {} });

export const deleteMediaUrl = ({ mediaId }: AboutMedia) =>
  memberEndpoint('DELETE', path`member/media/${mediaId}`);
