import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  getPendingResultAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { isIos } from '../device';
import { cacheFolder, readText, writeText } from '../files';
import { fit } from './fit';
import { toLocalPath } from './localPath';
import type { PickedPicture, PictureOptions } from './types';

export type { PickedPicture, PictureOptions };

type Launch = (options: ImagePickerOptions) => Promise<ImagePickerResult>;

/** Little enough to see, much less to send. */
const QUALITY = 0.9;

/** The phone's editor cuts a part out of the picture; the size is ours to give. */
async function scale({ uri, mimeType }: ImagePickerAsset, options: PictureOptions): Promise<PickedPicture> {
  const original = await ImageManipulator.manipulate(uri).renderAsync();
  const { crop, resize } = fit(original, options);
  const changes = ImageManipulator.manipulate(original);
  if (crop) changes.crop(crop);
  if (resize) changes.resize(resize);
  const scaled = crop || resize ? await changes.renderAsync() : original;
  // Other formats know no transparent parts, or not every server and phone reads them.
  const isPng = mimeType === 'image/png';
  const saved = await scaled.saveAsync({
    compress: QUALITY,
    format: isPng ? SaveFormat.PNG : SaveFormat.JPEG,
  });
  return {
    path: await toLocalPath(saved.uri),
    width: saved.width,
    height: saved.height,
    mimeType: isPng ? 'image/png' : 'image/jpeg',
  };
}

/** Milliseconds that an iPhone's picker takes to close, and some more: no sign tells when it has gone. */
const CLOSING_TIME = 700;

const pickerIsGone = (): Promise<void> =>
  new Promise((resolve) => (isIos() ? setTimeout(resolve, CLOSING_TIME) : resolve()));

/** What the last picture was wanted for. */
const purposeFile = (): string => `${cacheFolder()}/picture-purpose`;

async function pick(launch: Launch, options: PictureOptions): Promise<PickedPicture | undefined> {
  const { width, height, cropping, purpose = '' } = options;
  // Nobody waits for it: a browser opens its chooser only right after a press.
  writeText(purposeFile(), purpose).catch(() => undefined);
  const launched = launch({
    mediaTypes: ['images'],
    allowsEditing: cropping,
    aspect: width && height ? [width, height] : undefined,
    quality: 1,
  });
  // An iPhone answers while its picker still closes. Another one that is asked for in that time never opens.
  const gone = launched.then(pickerIsGone, pickerIsGone);
  try {
    const [chosen] = (await launched).assets ?? [];
    return chosen && (await scale(chosen, options));
  } catch (error) {
    console.warn('No picture could be taken over', error);
    return undefined;
  } finally {
    await gone;
  }
}

/**
 * An Android that needs the memory ends the app while its camera or library is open. Gives, once, the picture that was
 * chosen then for the same purpose.
 */
export async function findLostPicture(options: PictureOptions): Promise<PickedPicture | undefined> {
  const purpose = await readText(purposeFile()).catch(() => undefined);
  if (!purpose || purpose !== options.purpose) return undefined;
  const result = await getPendingResultAsync();
  const [chosen] = (result && 'assets' in result && result.assets) || [];
  return chosen && scale(chosen, options);
}

async function launchCamera(options: ImagePickerOptions): Promise<ImagePickerResult> {
  const { granted } = await requestCameraPermissionsAsync();
  return granted ? launchCameraAsync(options) : { canceled: true, assets: null };
}

/** Lets the user choose a picture of the library; gives nothing when they don't, or when it can't be read. */
export const openLibrary = (options: PictureOptions): Promise<PickedPicture | undefined> =>
  pick(launchImageLibraryAsync, options);

/** Lets the user take a picture; gives nothing without their leave to use the camera. */
export const openCamera = (options: PictureOptions): Promise<PickedPicture | undefined> =>
  pick(launchCamera, options);
