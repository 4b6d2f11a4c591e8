import { Linking } from 'react-native';
import { isAndroid } from '../device';
import { plainHostOf } from './plainHost';

/** Opens an address outside the app; fails when nothing on the phone can open it. */
export async function openAddress(address: string): Promise<void> {
  await Linking.openURL(address);
}

/** Something on the phone can open the address. From Android 11 on, the app is told of browsers for `https` only. */
export const canOpenAddress = (address: string): Promise<boolean> =>
  Linking.canOpenURL(address.replace(/^http:/i, 'https:'));

/**
 * The page is for the phone's browser: Android gives an app plain HTTP from the phone itself, and for its web views it
 * makes no exception. Only a build for development may load it.
 */
export const mustOpenOutside = (address: string): boolean =>
  !['localhost', undefined].includes(plainHostOf(address)) && isAndroid() && !__DEV__;

/** Where the app was opened; a phone opens its pages by name, not by address. */
export const getStartAddress = (): string | null => null;
