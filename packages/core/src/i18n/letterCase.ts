import { i18n } from './translate';

// For interface texts: Turkish has i/İ and ı/I, and Greek capitals drop their accents. `textTransform` would follow
// the language of the phone, or none.

export const upperCase = (text: string): string => text.toLocaleUpperCase(i18n.language);

/** For a text within another one. German nouns keep their capital there. */
export const lowerCase = (text: string): string =>
  i18n.language === 'de' ? text : text.toLocaleLowerCase(i18n.language);
