/*
 * Gets a picture from the file picker or the design tool and gives it back as a list of sizes.
 * Both ways end in inAllSizes, which stores one resized copy per thumbnail setting and passes the
 * copies to saveImageThumbnails. With a dispatch, that list also goes to the media library.
 */
import { reportException } from '@meridane/platform/crashReporting';
import { getDesignTool, type PublishedDesign } from '@meridane/platform/designTool';
import { getFilePicker } from '@meridane/platform/filePicker';
import { defaultIfEmpty, defer, forkJoin, map, mergeMap, Observable, of } from 'rxjs';
import type { ImageEntry, ImageList } from '../../common/images';
import type { Dispatch } from '../../state/store';
import { DEFAULT_THUMBNAILS, type Thumbnail } from './records';
import { updateMediaReference } from './thunks';
import { type UploadArguments, UploadImage } from './uploads';

type Original = ImageEntry & { readonly url: string };

interface Size {
  readonly width?: number;
  readonly height?: number;
}

interface WithThumbnails {
  readonly thumbs?: readonly Thumbnail[];
  readonly dispatch?: Dispatch;
}

/**
 * defer starts the work only on subscription, so each subscription stores a new file.
 */
export const storeThumbnail = (image: Original, { type, resize }: Thumbnail): Observable<ImageEntry> =>
  defer(() => {
    const picker = getFilePicker();
    return picker.storeURL(picker.transform(image.url, { resize }));
  }).pipe(map((file) => (type ? { ...file, type } : file)));

/** Gives all sizes at once; the media library hears of them in the background. */
export function saveImageThumbnails(
  images: ImageList,
  original: Original,
  dispatch?: Dispatch,
): Observable<ImageList> {
  // The original comes first: with the four default thumbnails the list has five entries.
  const thumbnails = [original, ...images];
  // The url is encoded because updateMediaReferenceUrl decodes src. A failed update is reported,
  // and the caller gets the list all the same.
  dispatch?.(updateMediaReference({ src: encodeURIComponent(original.url), data: { thumbnails } })).subscribe(
    { error: reportException },
  );
  return of(thumbnails);
}

/**
 * forkJoin waits for all copies, keeps the order of thumbs and fails when one copy fails. With
 * empty thumbs it completes without a value, so defaultIfEmpty is needed to give back the original
 * alone.
 */
const inAllSizes = (original: Original, { thumbs = DEFAULT_THUMBNAILS, dispatch }: WithThumbnails) =>
  forkJoin(thumbs.map((thumb) => storeThumbnail(original, thumb))).pipe(
    defaultIfEmpty([]),
    mergeMap((images) => saveImageThumbnails(images, original, dispatch)),
  );

export const pickImageFromFileStack = (
  options: UploadArguments & WithThumbnails = {},
): Observable<ImageList> =>
  UploadImage(options).pipe(mergeMap((file) => inAllSizes({ ...file, type: 'original' }, options)));

/** Fails without a value when the author closes the tool, or when there is none. */
export const openDesignTool = (designId?: string, { width, height }: Size = {}) =>
  new Observable<PublishedDesign>((subscriber) => {
    const tool = getDesignTool();
    // A width or height of 0 is left out, just like a missing one.
    const session = {
      ...(width ? { width } : {}),
      ...(height ? { height } : {}),
      onDesignPublish: (design: PublishedDesign) => {
        // A completed subscriber ignores a later error, so closing the tool after publishing is
        // not a failure.
        subscriber.next(design);
        subscriber.complete();
      },
      onDesignClose: () => subscriber.error(),
    };
    if (!tool) subscriber.error();
    else if (designId) tool.editDesign({ ...session, designId });
    else tool.createDesign({ ...session, type: 'Poster' });
  });

export const pickImageFromCanvas = (
  options: WithThumbnails & { readonly designId?: string; readonly imageTargetSize?: Size } = {},
): Observable<ImageList> =>
  openDesignTool(options.designId, options.imageTargetSize).pipe(
    mergeMap(({ exportUrl, designId }) =>
      inAllSizes({ url: exportUrl, type: 'original', integration: { canvas: { designId } } }, options),
    ),
  );
