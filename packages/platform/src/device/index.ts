import { Platform } from 'react-native';

export type Phone = 'android' | 'ios';

/** The phone that the app runs on. */
export const getPhone = (): Phone => (Platform.OS === 'ios' ? 'ios' : 'android');

export const isIos = (): boolean => getPhone() === 'ios';
export const isAndroid = (): boolean => getPhone() === 'android';
