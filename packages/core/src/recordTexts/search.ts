import { memo } from '../common/memo';
import { fieldName, translationsOf } from './fields';
import type { I18nValueList } from './records';

/** Letters that Unicode does not take apart into a base letter and a mark. */
const LETTERS: Readonly<Record<string, string>> = {
  ß: 'ss',
  æ: 'ae',
  œ: 'oe',
  ø: 'o',
  đ: 'd',
  ð: 'd',
  ł: 'l',
  ı: 'i',
  ħ: 'h',
  þ: 'th',
  // At the end of a Greek word; a search may end in the middle of one.
  ς: 'σ',
};
const UNDIVIDED = new RegExp(`[${Object.keys(LETTERS).join('')}]`, 'g');
const MARKS = /[\u0300-\u036f]/g;
const NOT_ASCII = /[^\0-\x7f]/;

const HYPHENS = /[\u2010-\u2015\u2212\ufe58\ufe63\uff0d]/g;
const APOSTROPHES = /[\u2018-\u201b\u2032\u02b9\u02bc\u00b4\uff07]/g;
const QUOTATION_MARKS = /[\u201c-\u201f\u2033\uff02]|« ?| ?»/g;
/** They only tell where a line may end. */
const INVISIBLE = /[\u00ad\u200b\u2060]/g;
const BLANKS = /\s+/g;

/**
 * With the blanks, hyphens, apostrophes and quotation marks that every keyboard has. Authors write others, and phones
 * put theirs in place of those typed, and a blank behind each word.
 */
export function withPlainSigns(text: string): string {
  const spaced = text.replace(BLANKS, ' ').trim();
  if (!NOT_ASCII.test(spaced)) return spaced;
  return spaced
    .replace(INVISIBLE, '')
    .replace(HYPHENS, '-')
    .replace(APOSTROPHES, "'")
    .replace(QUOTATION_MARKS, '"');
}

const HYPHEN_BETWEEN_BLANKS = / ?- ?/g;

/** A text without accents, in lower case and with plain signs, for comparing what people type. */
export function foldText(typed: string): string {
  const text = withPlainSigns(typed).replace(HYPHEN_BETWEEN_BLANKS, '-');
  if (!NOT_ASCII.test(text)) return text.toLowerCase();
  return text
    .normalize('NFD')
    .replace(MARKS, '')
    .normalize('NFC')
    .toLowerCase()
    .replace(UNDIVIDED, (letter) => LETTERS[letter]);
}

let typed = '';
let foldedTyped = '';

/** A search asks with the same text for every record. */
function foldTyped(text: string): string {
  if (text !== typed) [typed, foldedTyped] = [text, foldText(text)];
  return foldedTyped;
}

/** A text and its translations as one, with a sign between them that nobody types. */
function foldAll(own: unknown, translations: I18nValueList<unknown>): string {
  let all = typeof own === 'string' ? own : '';
  for (let i = 0; i < translations.length; i++) {
    const { value } = translations[i];
    if (typeof value === 'string') all += `\0${value}`;
  }
  return foldText(all);
}

const foldedTranslations = memo((translations: I18nValueList<unknown>) => foldAll(undefined, translations));

/**
 * Tells whether one field of a record contains a text, in any of its languages. Folding is what costs in a search, so it
 * is done once per record and not at every key press.
 */
export const searchIn = memo((name: string) => {
  const known = new WeakMap<object, string>();
  return (record: object, search: string): boolean => {
    let folded = known.get(record);
    if (folded === undefined) {
      folded = foldAll(Reflect.get(record, name), translationsOf(record, name));
      known.set(record, folded);
    }
    return folded.includes(foldTyped(search));
  };
});

export function searchEqual(text: string | null | undefined, search: string | null | undefined): boolean {
  return !search || foldText(text ?? '').includes(foldTyped(search));
}

export function searchEqualLangMatch(
  translations: I18nValueList<unknown> | null | undefined,
  search: string | null | undefined,
): boolean {
  if (!search || !translations) return false;
  return foldedTranslations(translations).includes(foldTyped(search));
}

/** What is worth keeping, the folded texts, is kept already. */
export const searchEqualLangMatchMemoized = searchEqualLangMatch;

interface FieldSearch {
  readonly obj: object | null | undefined;
  readonly keyName: string;
  readonly searchText?: string | null;
  readonly alternativeKeyName?: string | null;
}

/** Whether a field of a record contains the text, in any of its languages. */
export function matchSearchValue({ obj, keyName, searchText, alternativeKeyName }: FieldSearch): boolean {
  if (!searchText) return true;
  if (!obj || typeof obj !== 'object') return false;
  return searchIn(fieldName(obj, keyName, alternativeKeyName))(obj, searchText);
}

/** The same for callers that hand over one argument after the other. */
export const matchSearchValueMemoized = (
  obj: object | null | undefined,
  searchText: string | null | undefined,
  keyName: string,
  alternativeKeyName?: string | null,
): boolean => matchSearchValue({ obj, keyName, searchText, alternativeKeyName });
