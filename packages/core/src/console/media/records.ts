/*
 * Holds the fixed values and record shapes that the media code shares. MediaType and MediaService
 * are derived from the constant objects, so a new entry there widens the union as well.
 */
import type { Resize, StoredFile } from '@meridane/platform/filePicker';
import type { ImageType } from '../../common/images';

export const MEDIA_TYPES = { AUDIO: 'audio', IMAGE: 'image', SCORM: 'scorm', VIDEO: 'video' } as const;
export type MediaType = (typeof MEDIA_TYPES)[keyof typeof MEDIA_TYPES];

/** Where a medium is held. */
export const MEDIA_SERVICES = {
  LIBCAST: 'libcast',
  INTERNAL: 'internal',
  YOUTUBE: 'youtube',
  FILESTACK: 'filestack',
} as const;
export type MediaService = (typeof MEDIA_SERVICES)[keyof typeof MEDIA_SERVICES];

/** Lists a stored file in the member's media library. */
export interface MediaReference {
  /**
   * The empty string means that no kind was given; createMediaReference fills it in.
   */
  readonly type: MediaType | '';
  readonly data: Partial<StoredFile>;
  readonly service: MediaService | '';
}

export interface Thumbnail {
  readonly type?: ImageType;
  readonly resize?: Resize;
}

/**
 * Used when the caller gives no thumbs. The order counts, for inAllSizes keeps it in the list it
 * gives back.
 */
export const DEFAULT_THUMBNAILS: readonly Thumbnail[] = [
  { type: 'site', resize: { width: 800 } },
  { type: 'site-low-res', resize: { width: 400 } },
  { type: 'mobile', resize: { width: 236 } },
  { type: 'small', resize: { width: 50, height: 50, fit: 'scale' } },
];

export const FILE_PICKER_SOURCES: readonly string[] = [
  'local_file_system',
  'facebook',
  'googledrive',
  'instagram',
  'picasa',
  'webcam',
  'onedrive',
  'imagesearch',
  'dropbox',
];
