import { Platform } from 'react-native';

// What this build is. Code that asks keeps only its phone branch.
export const isMobile = true;
export const isIE = false;
export const isMobileSafari = false;

export const canUseRipple = Platform.OS === 'android';

/** Only a desktop edition has a pointer that hovers. */
export const canUseHover = false;
