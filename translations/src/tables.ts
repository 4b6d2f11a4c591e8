import { TRANSLATIONS_EN } from './en';
import type { TableCode, TranslationTable } from './table';

/** The tables there are. A new language is one file, named after its code, and one line here. */
export const TABLES: { readonly [Code in TableCode]?: () => TranslationTable } = {
  en: () => TRANSLATIONS_EN,
};
