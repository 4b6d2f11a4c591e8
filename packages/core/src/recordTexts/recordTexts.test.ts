/*
 * Checks how texts of records are chosen and found across languages: locale names are brought to
 * one form, a field gives its translation or its own text, and a search ignores differences that a
 * reader would not notice. The search tests go from the folding of single texts, through comparing
 * a text with what was typed, to matching a whole record with its translations.
 */
import { describe, expect, it } from 'vitest';
import { getBrowserLanguageTag, getLanguageTagFromLocale, getNormalizedLocale } from './locales';
import { foldText, matchSearchValue, searchEqual, searchEqualLangMatch } from './search';
import { getI18nValueForCurrentLang } from './translatedValue';

describe('locales', () => {
  // Only the first underscore turns into a hyphen, so 'zh_Hant_TW' keeps its second one. The
  // language is still right, as it is what stands before the first hyphen.
  it.each([
    ['pt_BR', 'pt-br', 'pt'],
    ['zh_Hant_TW', 'zh-hant_tw', 'zh'],
    ['en', 'en', 'en'],
    [undefined, undefined, undefined],
  ])('%s is %s and its language %s', (locale, normalized, tag) => {
    expect(getNormalizedLocale(locale)).toBe(normalized);
    expect(getLanguageTagFromLocale(locale)).toBe(tag);
  });

  // Without a browser the default tag is used, whatever the machine running the test offers. With
  // one, the first of `languages` goes before `language`: 'fr-CA' becomes 'fr-ca', then 'fr'.
  it('reads only a browser that is handed over', () => {
    expect(getBrowserLanguageTag({ defaultTag: 'en' })).toBe('en');
    expect(
      getBrowserLanguageTag({ defaultTag: 'en', browser: { languages: ['fr-CA'], language: 'de' } }),
    ).toBe('fr');
  });
});

interface Titled {
  readonly lang?: string;
  readonly title?: string;
  readonly name?: string;
  readonly title_i18n?: readonly { readonly lang: string; readonly value?: string }[];
  readonly name_i18n?: readonly { readonly lang: string; readonly value?: string }[];
}

describe('translated values', () => {
  // A French record with one English translation, whose text each case picks; an empty one must
  // count as missing.
  const translated = (value: string): Titled => ({
    lang: 'fr',
    title: 'École',
    title_i18n: [{ lang: 'en', value }],
  });
  // The own text wins when the record is already in the language asked for, even if a translation
  // for that language stands beside it. The record without a title falls back to `name`, and its
  // translation must then come from `name_i18n`.
  it.each<[string, Titled | undefined, string | undefined, string | undefined]>([
    ['the own text in the own language', { ...translated('School'), lang: 'en' }, undefined, 'École'],
    ['English when no language is given', translated('School'), undefined, 'School'],
    ['the own text for an empty translation', translated(''), undefined, 'École'],
    ['the own text for a missing language', translated('School'), 'de', 'École'],
    [
      'the other field and its translation',
      { name: 'a', name_i18n: [{ lang: 'de', value: 'b' }] },
      'de',
      'b',
    ],
    ['nothing without a record', undefined, 'de', undefined],
  ])('give %s', (_, record, language, expected) => {
    expect(getI18nValueForCurrentLang(record, 'title', 'name', language)).toBe(expected);
  });
});

describe('search', () => {
  // Stripping accents after Unicode decomposition is not enough here: Ł, Đ, ø, ı and ß do not
  // decompose and need replacements of their own. The final sigma ς must equal σ. Nor may every
  // mark go: ガ would become カ, and Korean syllables must come out whole, not split into letters.
  it.each([
    ['ÉCOLE', 'ecole'],
    ['Łódź', 'lodz'],
    ['İstanbul ışık', 'istanbul isik'],
    ['Đường', 'duong'],
    ['Smørrebrød', 'smorrebrod'],
    ['Größe', 'grosse'],
    ['Ελλάδα', 'ελλαδα'],
    ['Όρος', 'οροσ'],
    ['한국어', '한국어'],
    ['ガイド', 'ガイド'],
  ])('folds %s to %s', (text, folded) => expect(foldText(text)).toBe(folded));

  // An empty search finds even a missing text in `searchEqual`, but finds nothing in
  // `searchEqualLangMatch`, which also has to pass over a translation without a value.
  it('finds texts whatever the accents on either side', () => {
    expect(searchEqual('Une école', 'ecole')).toBe(true);
    expect(searchEqual('Une ecole', 'ÉCOLE')).toBe(true);
    expect(searchEqual(undefined, '')).toBe(true);
    expect(searchEqual(undefined, 'a')).toBe(false);
    expect(searchEqualLangMatch([{ lang: 'fr' }, { lang: 'pt', value: 'Lição' }], 'licao')).toBe(true);
    expect(searchEqualLangMatch([{ lang: 'pt', value: 'Lição' }], '')).toBe(false);
  });

  // Each row differs in characters that look alike or cannot be seen, on the side of the text or
  // of the search. Blanks around a dash do not count either: 'prix – 20' finds 'Prix-20'.
  it.each([
    ['a blank that a keyboard added', 'Behind the yard', 'yard '],
    ['two blanks', 'Yard sale', ' yard  sale'],
    ['blanks that keep words on one line', 'Déjà vu\u00a0: 20\u202f€', 'vu : 20 €'],
    ['another apostrophe', 'Serrer l’étau', "l'etau"],
    ['an apostrophe that a keyboard has curved', "Serrer l'étau", 'l’étau'],
    ['a hyphen for a dash', 'Prix – 20', 'prix - 20'],
    ['a hyphen between blanks, and one without', 'Prix-20', 'prix – 20'],
    ['a hyphen that keeps a word on one line', 'E\u2011learning', 'e-learning'],
    ['a word that may be cut', 'Wall\u00adpaper', 'wallpaper'],
    ['another sort of quotation marks', '« Ton » sur “ton”', '"ton"'],
  ])('is not misled by %s', (_, text, search) => expect(searchEqual(text, search)).toBe(true));

  // The lesson is found by its own title and by its French translation; a record with only a
  // `name` is found through the alternative key. Without a record a search text finds nothing, yet
  // no search text at all still matches, so an empty search box hides nothing.
  it('finds a record by any of its languages', () => {
    const lesson: Titled = { lang: 'en', title: 'School', title_i18n: [{ lang: 'fr', value: 'École' }] };
    const found = (searchText: string, obj: object | undefined = lesson) =>
      matchSearchValue({ obj, keyName: 'title', searchText, alternativeKeyName: 'name' });
    expect(found('school')).toBe(true);
    expect(found('ecole')).toBe(true);
    expect(found('schule')).toBe(false);
    expect(found('schule', { name: 'Schule' })).toBe(true);
    expect(matchSearchValue({ obj: undefined, keyName: 'title', searchText: 'a' })).toBe(false);
    expect(matchSearchValue({ obj: undefined, keyName: 'title' })).toBe(true);
  });
});
