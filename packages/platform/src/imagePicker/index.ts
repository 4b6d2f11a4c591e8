import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { isIos } from '../device';
import { cacheFolder, exists, list, readText, remove, sizeOf, writeText } from '../files';
import { toUri } from '../files/uri';
import { fit } from './fit';
import { toLocalPath } from './localPath';
import type { PickedPicture, PictureOptions } from './types';

export type { PickedPicture, PictureOptions };

type Launch = (options: ImagePickerOptions, ready: Promise<unknown>) => Promise<ImagePickerResult>;

/** Little enough to see, much less to send. */
const QUALITY = 0.9;

/** The phone's editor cuts a part out of the picture; the size is ours to give. */
async function scale(
  { uri, mimeType }: Pick<ImagePickerAsset, 'uri' | 'mimeType'>,
  options: PictureOptions,
): Promise<PickedPicture> {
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

/** Where Android's camera puts a picture. */
const cameraFolder = (): string => `${cacheFolder()}/ImagePicker`;
/** What the picture is for that is being chosen. */
const purposeFile = (): string => `${cacheFolder()}/picture-purpose`;

const forget = (): Promise<void> => remove(purposeFile()).catch(() => undefined);

async function pick(launch: Launch, options: PictureOptions): Promise<PickedPicture | undefined> {
  const { width, height, cropping, purpose = '' } = options;
  // An earlier picture would pass for this one. Only the camera waits for it: a browser opens its chooser right after a
  // press, or not at all.
  const noted = remove(cameraFolder())
    .then(() => writeText(purposeFile(), purpose))
    .catch(forget);
  const request = {
    mediaTypes: ['images'],
    allowsEditing: cropping,
    aspect: width && height ? [width, height] : undefined,
    quality: 1,
  } satisfies ImagePickerOptions;
  const launched = launch(request, noted).finally(() => noted.then(forget));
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

const launchCamera: Launch = async (options, ready) => {
  const { granted } = await requestCameraPermissionsAsync();
  await ready;
  return granted ? launchCameraAsync(options) : { canceled: true, assets: null };
};

/** The picture that an Android's camera has left. */
async function leftPicture(): Promise<string | undefined> {
  const folder = cameraFolder();
  for (const name of (await exists(folder)) ? await list(folder) : []) {
    const path = `${folder}/${name}`;
    // It is empty when none was taken.
    if ((await sizeOf(path)) > 0) return path;
  }
  return undefined;
}

/**
 * A phone that needs the memory ends the app while its camera or library is open, and the module forgets what it has asked
 * for. Gives, once, the picture that was taken then for the same purpose.
 */
export async function findLostPicture(options: PictureOptions): Promise<PickedPicture | undefined> {
  const purpose = await readText(purposeFile()).catch(() => undefined);
  if (!purpose || purpose !== options.purpose) return undefined;
  await forget();
  const path = await leftPicture();
  return path ? scale({ uri: toUri(path) }, options) : undefined;
}

/** For the app's start. Tells once of a choice that was cut short so and has left nothing. */
export async function isChoiceLost(): Promise<boolean> {
  const isLost = (await exists(purposeFile())) && !(await leftPicture());
  if (isLost) await forget();
  return isLost;
}

/** Lets the user choose a picture of the library; gives nothing when they don't, or when it can't be read. */
export const openLibrary = (options: PictureOptions): Promise<PickedPicture | undefined> =>
  pick(launchImageLibraryAsync, options);

/** Lets the user take a picture; gives nothing without their leave to use the camera. */
export const openCamera = (options: PictureOptions): Promise<PickedPicture | undefined> =>
  pick(launchCamera, options);
