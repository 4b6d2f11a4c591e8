import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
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

async function pick(launch: Launch, options: PictureOptions): Promise<PickedPicture | undefined> {
  const { width, height, cropping } = options;
  try {
    const { assets } = await launch({
      mediaTypes: ['images'],
      allowsEditing: cropping,
      aspect: width && height ? [width, height] : undefined,
      quality: 1,
    });
    const [chosen] = assets ?? [];
    return chosen && (await scale(chosen, options));
  } catch (error) {
    console.warn('No picture could be taken over', error);
    return undefined;
  }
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
