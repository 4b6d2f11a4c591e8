import { i18n } from './translate';

// For interface texts: Turkish has i/İ and ı/I, and Greek capitals drop their accents. `textTransform` would follow
// the language of the phone, or none.

export const upperCase = (text: string): string => text.toLocaleUpperCase(i18n.language);
export const lowerCase = (text: string): string => text.toLocaleLowerCase(i18n.language);
