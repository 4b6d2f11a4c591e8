import { Platform } from 'react-native';

/** A browser has no driver beside the script; asking for one there only brings a warning. */
export const hasNativeDriver = Platform.OS !== 'web';
