/*
 * Maps each language code to a function that returns the extra interface texts of that language. A
 * lookup by code gives the function, and calling it gives the table; repeated calls return the
 * same object. The `Record` type ties the keys to `TableCode`, so a new language needs its code
 * there, a table, an import and an entry here.
 */
import type { ExtrasTable, TableCode } from '../table';
import { EXTRAS_AR } from './ar';
import { EXTRAS_DA } from './da';
import { EXTRAS_DE } from './de';
import { EXTRAS_EL } from './el';
import { EXTRAS_EN } from './en';
import { EXTRAS_ES } from './es';
import { EXTRAS_FI } from './fi';
import { EXTRAS_FR } from './fr';
import { EXTRAS_HU } from './hu';
import { EXTRAS_IT } from './it';
import { EXTRAS_JA } from './ja';
import { EXTRAS_KO } from './ko';
import { EXTRAS_NB } from './nb';
import { EXTRAS_NL } from './nl';
import { EXTRAS_PL } from './pl';
import { EXTRAS_PT } from './pt';
import { EXTRAS_PT_BR } from './pt-br';
import { EXTRAS_RO } from './ro';
import { EXTRAS_RU } from './ru';
import { EXTRAS_SV } from './sv';
import { EXTRAS_TR } from './tr';
import { EXTRAS_UK } from './uk';
import { EXTRAS_VI } from './vi';
import { EXTRAS_ZH } from './zh';
import { EXTRAS_ZH_HK } from './zh-hk';
import { EXTRAS_ZH_TW } from './zh-tw';

/** Like the tables themselves, each is built when its function is first called. */
export const EXTRAS: Readonly<Record<TableCode, () => ExtrasTable>> = {
  // The compiler checks that each code has an entry, not that it has the right one: the tables
  // share a type, so two swapped constants would still compile.
  ar: () => EXTRAS_AR,
  da: () => EXTRAS_DA,
  de: () => EXTRAS_DE,
  el: () => EXTRAS_EL,
  en: () => EXTRAS_EN,
  es: () => EXTRAS_ES,
  fi: () => EXTRAS_FI,
  fr: () => EXTRAS_FR,
  hu: () => EXTRAS_HU,
  it: () => EXTRAS_IT,
  ja: () => EXTRAS_JA,
  ko: () => EXTRAS_KO,
  nb: () => EXTRAS_NB,
  nl: () => EXTRAS_NL,
  pl: () => EXTRAS_PL,
  pt: () => EXTRAS_PT,
  'pt-br': () => EXTRAS_PT_BR,
  ro: () => EXTRAS_RO,
  ru: () => EXTRAS_RU,
  sv: () => EXTRAS_SV,
  tr: () => EXTRAS_TR,
  uk: () => EXTRAS_UK,
  vi: () => EXTRAS_VI,
  // Simplified characters; the two entries below are traditional.
  zh: () => EXTRAS_ZH,
  'zh-hk': () => EXTRAS_ZH_HK,
  'zh-tw': () => EXTRAS_ZH_TW,
};
