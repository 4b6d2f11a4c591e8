import type { PermissionResponse } from 'expo';
import { Camera } from 'expo-camera';
import { getMediaLibraryPermissionsAsync, requestMediaLibraryPermissionsAsync } from 'expo-image-picker';
import { Linking } from 'react-native';
import type { PermissionName, PermissionStatus } from './types';

export { PERMISSIONS } from './types';
export type { PermissionName, PermissionStatus };

type Ask = () => Promise<PermissionResponse>;

/** The picture library: newer Android versions pick pictures without a permission and answer "granted". */
const CALLS: Readonly<Record<PermissionName, { readonly check: Ask; readonly request: Ask }>> = {
  camera: { check: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync },
  microphone: {
    check: Camera.getMicrophonePermissionsAsync,
    request: Camera.requestMicrophonePermissionsAsync,
  },
  mediaLibrary: {
    check: () => getMediaLibraryPermissionsAsync(),
    request: () => requestMediaLibraryPermissionsAsync(),
  },
};

async function statusOf(ask: Ask): Promise<PermissionStatus> {
  try {
    const { granted, canAskAgain } = await ask();
    if (granted) return 'granted';
    return canAskAgain ? 'denied' : 'blocked';
  } catch {
    return 'unavailable';
  }
}

export const check = (name: PermissionName): Promise<PermissionStatus> => statusOf(CALLS[name].check);

/** Shows the system's prompt when the user may still answer it. */
export const request = (name: PermissionName): Promise<PermissionStatus> => statusOf(CALLS[name].request);

export const openSettings = (): Promise<void> => Linking.openSettings();
