/*
 * Opens the file picker for one kind of media and lists the stored files in the member's media
 * library. uploadOf makes the upload functions; each of them merges its options with the caller's
 * and runs uploadWithFilePicker, which sends every chosen file through register. With a dispatch,
 * the state also learns when the popup opens and closes. RemoveUploadedLogo goes the other way and
 * removes stored files by their handles.
 */
import { reportException } from '@meridane/platform/crashReporting';
import { getFilePicker, type PickerOptions, type StoredFile } from '@meridane/platform/filePicker';
import {
  catchError,
  defer,
  EMPTY,
  from,
  ignoreElements,
  map,
  mergeAll,
  mergeMap,
  Observable,
  of,
  share,
  tap,
  throwError,
} from 'rxjs';
import { entryOf } from '../../common/unknown';
import { getInterfaceLocale } from '../../i18n/selectors';
import { FILESTACK_POPUP_OPEN } from '../../state/actionTypes';
import { type Dispatch, getCurrentState } from '../../state/store';
import type { Maybe } from '../ids';
import { FILE_PICKER_SOURCES, MEDIA_SERVICES, MEDIA_TYPES, type MediaType } from './records';
import { createMediaReference } from './thunks';

export interface UploadArguments {
  /** The folder below the account's own. */
  readonly path?: string;
  readonly config?: PickerOptions;
  /** Without it the file is stored, but nobody hears of it. */
  readonly dispatch?: Dispatch;
}

/**
 * A function and not a constant, so that the language is read from the state at each upload.
 */
const commonOptions = (): PickerOptions => ({
  lang: getInterfaceLocale(getCurrentState()) ?? 'fr',
  storeTo: { location: 's3', access: 'public' },
  uploadInBackground: false,
});

/** Records merge key by key, and a list replaces the other one whole. */
function mergeOptions(base: PickerOptions, over: PickerOptions = {}): PickerOptions {
  // crop lies two levels down, where a plain spread would replace it whole. When base has no crop,
  // the result of the spreads stands.
  const crop = base.transformations?.crop;
  // lang is set again after the spreads: the merge in uploadOf can leave a lang key that is
  // undefined, and spreading that key would wipe out the language from commonOptions.
  return {
    ...base,
    ...over,
    lang: over.lang ?? base.lang,
    storeTo: { ...base.storeTo, ...over.storeTo },
    ...(crop && { transformations: { crop: { ...crop, ...over.transformations?.crop } } }),
  };
}

/** A cancelled picker fails without a value. */
const pickFiles = (options: PickerOptions) =>
  new Observable<readonly StoredFile[]>((subscriber) => {
    getFilePicker().open({
      ...options,
      onUploadDone: ({ filesUploaded }) => {
        subscriber.next(filesUploaded);
        subscriber.complete();
      },
      // The first failed file ends the stream, and a later onUploadDone is then ignored.
      onFileUploadFailed: (error) => subscriber.error(error),
      onCancel: () => subscriber.error(),
    });
  });

function register(file: StoredFile, type: MediaType, dispatch?: Dispatch): Observable<StoredFile> {
  if (!dispatch) return of(file);
  // tap only looks at the error: it is reported and still fails the upload.
  return dispatch(createMediaReference({ type, data: file, service: MEDIA_SERVICES.FILESTACK })).pipe(
    tap({ error: reportException }),
    // Its end action must come, also after the request of another file has failed.
    share({ resetOnRefCountZero: false }),
    map(() => file),
  );
}

/** Gives each chosen file once the media library lists it. */
export function uploadWithFilePicker(
  type: MediaType,
  config?: PickerOptions,
  dispatch?: Dispatch,
): Observable<StoredFile> {
  // The flag is raised when uploadWithFilePicker is called, but the picker opens on subscription.
  // The result must therefore be subscribed to, as only its completion, failure or unsubscription
  // lowers the flag.
  const tellOpen = (fileStackActive: boolean) => dispatch?.({ type: FILESTACK_POPUP_OPEN, fileStackActive });
  const close = () => tellOpen(false);
  tellOpen(true);
  return pickFiles(mergeOptions(commonOptions(), config)).pipe(
    mergeAll(),
    mergeMap((file) => register(file, type, dispatch)),
    tap({ complete: close, error: close, unsubscribe: close }),
  );
}

/**
 * With the path "abc", audio goes to abc/audio/ below the account's folder and an image to abc
 * itself. The caller's config is merged last, so a storeTo.path in it replaces this one.
 */
const uploadOf =
  (type: MediaType, folder: string, options: PickerOptions) =>
  ({ path = '', config, dispatch }: UploadArguments = {}) =>
    uploadWithFilePicker(
      type,
      mergeOptions({ ...options, storeTo: { path: `kavrimo/${path}${folder}` } }, config),
      dispatch,
    );

export const UploadImage = uploadOf(MEDIA_TYPES.IMAGE, '', {
  accept: 'image/*',
  fromSources: FILE_PICKER_SOURCES,
  transformations: { crop: { force: false } },
});

export const UploadAudio = uploadOf(MEDIA_TYPES.AUDIO, '/audio/', {
  accept: ['audio/*', '.mp3', '.m4a'],
  fromSources: FILE_PICKER_SOURCES,
});

export const UploadVideo = uploadOf(MEDIA_TYPES.VIDEO, '/video/', { accept: ['video/mp4', '.mp4'] });

export const UploadScormPackage = uploadOf(MEDIA_TYPES.SCORM, '/scorm-package/', {
  accept: ['application/zip', '.zip'],
});

const ALREADY_GONE = 171;

/**
 * A null or missing list completes at once. A file that is already gone counts as removed; another
 * error ends the stream with one general message. defer lets catchError also see what
 * getFilePicker throws directly.
 */
export const RemoveUploadedLogo = (handles?: Maybe<readonly string[]>): Observable<never> =>
  from(handles ?? []).pipe(
    mergeMap((handle) =>
      defer(() => getFilePicker().remove(handle)).pipe(
        catchError((error) =>
          entryOf(error, 'code') === ALREADY_GONE
            ? EMPTY
            : throwError(() => new Error('can not remove image resource')),
        ),
      ),
    ),
    ignoreElements(),
  );
