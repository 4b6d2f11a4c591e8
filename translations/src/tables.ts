import { TRANSLATIONS_AR } from './ar';
import { TRANSLATIONS_DA } from './da';
import { TRANSLATIONS_DE } from './de';
import { TRANSLATIONS_EL } from './el';
import { TRANSLATIONS_EN } from './en';
import { TRANSLATIONS_ES } from './es';
import { TRANSLATIONS_FI } from './fi';
import { TRANSLATIONS_FR } from './fr';
import { TRANSLATIONS_HU } from './hu';
import { TRANSLATIONS_IT } from './it';
import { TRANSLATIONS_JA } from './ja';
import { TRANSLATIONS_KO } from './ko';
import { TRANSLATIONS_NB } from './nb';
import { TRANSLATIONS_NL } from './nl';
import { TRANSLATIONS_PL } from './pl';
import { TRANSLATIONS_PT } from './pt';
import { TRANSLATIONS_PT_BR } from './pt-br';
import { TRANSLATIONS_RO } from './ro';
import { TRANSLATIONS_RU } from './ru';
import { TRANSLATIONS_SV } from './sv';
import type { TableCode, TranslationTable } from './table';
import { TRANSLATIONS_TR } from './tr';
import { TRANSLATIONS_UK } from './uk';
import { TRANSLATIONS_VI } from './vi';
import { TRANSLATIONS_ZH } from './zh';
import { TRANSLATIONS_ZH_HK } from './zh-hk';
import { TRANSLATIONS_ZH_TW } from './zh-tw';

/**
 * The tables there are. A new language is one file, named after its code, and one line here. The bundler builds a table
 * when its function is first called, as long as it is imported by name and used nowhere else.
 */
export const TABLES: Readonly<Record<TableCode, () => TranslationTable>> = {
  ar: () => TRANSLATIONS_AR,
  da: () => TRANSLATIONS_DA,
  de: () => TRANSLATIONS_DE,
  el: () => TRANSLATIONS_EL,
  en: () => TRANSLATIONS_EN,
  es: () => TRANSLATIONS_ES,
  fi: () => TRANSLATIONS_FI,
  fr: () => TRANSLATIONS_FR,
  hu: () => TRANSLATIONS_HU,
  it: () => TRANSLATIONS_IT,
  ja: () => TRANSLATIONS_JA,
  ko: () => TRANSLATIONS_KO,
  nb: () => TRANSLATIONS_NB,
  nl: () => TRANSLATIONS_NL,
  pl: () => TRANSLATIONS_PL,
  pt: () => TRANSLATIONS_PT,
  'pt-br': () => TRANSLATIONS_PT_BR,
  ro: () => TRANSLATIONS_RO,
  ru: () => TRANSLATIONS_RU,
  sv: () => TRANSLATIONS_SV,
  tr: () => TRANSLATIONS_TR,
  uk: () => TRANSLATIONS_UK,
  vi: () => TRANSLATIONS_VI,
  zh: () => TRANSLATIONS_ZH,
  'zh-hk': () => TRANSLATIONS_ZH_HK,
  'zh-tw': () => TRANSLATIONS_ZH_TW,
};
