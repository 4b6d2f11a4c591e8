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
/** Both characters are traditional as well, with another meaning. */
const NOT_TRADITIONAL = /[!?:()后]|准備/;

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
  'zh-hk': NOT_TRADITIONAL,
  'zh-tw': NOT_TRADITIONAL,
};

/**
 * The frequent characters of an old encoding, by the first bytes that they begin with. Each was made for one way of
 * writing: what it lacks was taken from another.
 */
function charactersOf(encoding: string, first: number, last: number): ReadonlySet<string> {
  const decoder = new TextDecoder(encoding);
  const seconds = Array.from({ length: 0xfe - 0x40 + 1 }, (_, place) => 0x40 + place);
  const rows = Array.from({ length: last - first + 1 }, (_, place) => first + place);
  return new Set(
    rows.flatMap((row) => seconds.map((second) => decoder.decode(new Uint8Array([row, second])))),
  );
}

const traditional = charactersOf('big5', 0xa4, 0xc6);
const japanese = charactersOf('shift_jis', 0x88, 0xea);
const simplified = charactersOf('gb18030', 0xb0, 0xf7);

/** The Chinese characters of the languages that have some. */
const CHARACTERS: Readonly<Partial<Record<TableCode, ReadonlySet<string>>>> = {
  ja: japanese,
  zh: simplified,
  'zh-hk': traditional,
  'zh-tw': traditional,
};

/** The alphabets beside the Latin one, which product names and loan words have everywhere. */
const ALPHABETS: Readonly<Partial<Record<TableCode, RegExp>>> = {
  ar: /\p{Script=Arabic}/u,
  el: /\p{Script=Greek}/u,
  ja: /[\p{Script=Hiragana}\p{Script=Katakana}ー]/u,
  ko: /\p{Script=Hangul}/u,
  ru: /\p{Script=Cyrillic}/u,
  uk: /\p{Script=Cyrillic}/u,
};

/** An alphabet's letters look alike in others: in a word of both, one was typed with the wrong keyboard. */
const MIXED_WORD =
  /\p{Script=Latin}[\p{Script=Cyrillic}\p{Script=Greek}]|[\p{Script=Cyrillic}\p{Script=Greek}]\p{Script=Latin}/u;

const isForeignLetter = (letter: string, code: TableCode): boolean =>
  !/[\p{Script=Latin}\p{Script=Inherited}\p{Script=Common}]/u.test(letter) &&
  !ALPHABETS[code]?.test(letter) &&
  !CHARACTERS[code]?.has(letter);

/** Letters that the language is not written in. */
const foreignLetters = (text: string, code: TableCode): string =>
  [...text].filter((letter) => isForeignLetter(letter, code)).join('') || (MIXED_WORD.exec(text)?.[0] ?? '');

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
    ...texts.flatMap(([path, text]) => {
      const letters = foreignLetters(String(text), code);
      return letters ? [`${path}: ${letters} in "${text}"`] : [];
    }),
  ];
}
