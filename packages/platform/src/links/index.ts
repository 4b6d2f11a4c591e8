import { Linking } from 'react-native';

/** Opens an address outside the app; fails when nothing on the phone can open it. */
export async function openAddress(address: string): Promise<void> {
  await Linking.openURL(address);
}

/** Something on the phone can open the address. */
export const canOpenAddress = (address: string): Promise<boolean> => Linking.canOpenURL(address);

/** Where the app was opened; a phone opens its pages by name, not by address. */
export const getStartAddress = (): string | null => null;
