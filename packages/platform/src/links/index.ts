import { Linking } from 'react-native';
import { isAndroid } from '../device';
import { completeAddress, openerOf, plainHostOf } from './schemes';

/** Opens an address outside the app; fails when nothing on the phone can open it. */
export async function openAddress(address: string): Promise<void> {
  await Linking.openURL(completeAddress(address));
}

/** Something on the phone can open the address. From Android 11 on, the app is told of browsers for `https` only. */
export const canOpenAddress = (address: string): Promise<boolean> =>
  Linking.canOpenURL(address.replace(/^http:/i, 'https:'));

/**
 * The address is for another app: mail, telephone, or the phone's browser. Android gives an app plain HTTP from the phone
 * itself, and for its web views it makes no exception. Only a build for development may load it.
 */
export const mustOpenOutside = (address: string): boolean =>
  openerOf(address) === 'phone' ||
  (!['localhost', undefined].includes(plainHostOf(address)) && isAndroid() && !__DEV__);

/** Where the app was opened; a phone opens its pages by name, not by address. */
export const getStartAddress = (): string | null => null;
