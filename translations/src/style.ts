import { flatten } from './check';
import type { TableCode, TranslationGroup } from './table';

/** How many texts a language shares with English: loan words, units, words that are the same. Elsewhere, none. */
const SHARED: Readonly<Partial<Record<TableCode, number>>> = {
  en: Number.POSITIVE_INFINITY,
  da: 35,
  de: 21,
  el: 3,
  es: 9,
  fi: 7,
  fr: 64,
  hu: 4,
  it: 19,
  nb: 35,
  nl: 39,
  pl: 11,
  pt: 22,
  'pt-br': 21,
  ro: 16,
  sv: 17,
  tr: 3,
  uk: 2,
  vi: 5,
};
const TOLERANCE = 10;

const HALF_WIDTH = /[!?:()]/;

/** What a language never writes, and so gives away a text that was taken from another. */
const NEVER: Readonly<Partial<Record<TableCode, RegExp>>> = {
  ar: /[?,\u200e\u200f\u202a-\u202e\u2066-\u2069]/,
  el: /\?/,
  es: /^[^¿]*\?|^[^¡]*!/,
  fr: /\S\?/,
  ja: HALF_WIDTH,
  ro: /[şţŞŢ]/,
  ru: /[ёіїє]/i,
  uk: /[ыэъё]/i,
  vi: /\p{Mark}/u,
  zh: HALF_WIDTH,
  'zh-hk': HALF_WIDTH,
  'zh-tw': HALF_WIDTH,
};

/** A few words can be the same by chance, a sentence can't; a language of another script shares none. */
const isCopy = (text: unknown, code: TableCode): boolean =>
  code !== 'en' && (!SHARED[code] || String(text).split(/\s+/).length > 2);

/** Signs of texts that were left in English or copied from a sister language; one line for each. */
export function findForeignTexts(
  table: TranslationGroup,
  reference: TranslationGroup,
  code: TableCode,
): string[] {
  const texts = [...flatten(table)];
  const english = flatten(reference);
  const shared = texts.filter(([path, text]) => text === english.get(path));
  return [
    ...(shared.length > (SHARED[code] ?? 0) + TOLERANCE ? [`${shared.length} texts read as in English`] : []),
    ...shared.filter(([, text]) => isCopy(text, code)).map(([path]) => `${path}: as in English`),
    ...texts.filter(([, text]) => NEVER[code]?.test(String(text))).map(([path, text]) => `${path}: ${text}`),
  ];
}
