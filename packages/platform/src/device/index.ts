import { Platform } from 'react-native';

export type Phone = 'android' | 'ios';

/** The phone that the app runs on. */
export const getPhone = (): Phone => (Platform.OS === 'ios' ? 'ios' : 'android');

export const isIos = (): boolean => getPhone() === 'ios';
export const isAndroid = (): boolean => getPhone() === 'android';

/** Which Android the phone runs; only asked for on Android. */
export const getAndroidApiLevel = (): number => Number(Platform.Version);
