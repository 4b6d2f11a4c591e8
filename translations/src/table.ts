import type { TRANSLATIONS_EN } from './en';

/** A group of texts; groups nest, and the leaves are texts. */
export interface TranslationGroup {
  readonly [key: string]: string | TranslationGroup;
}

type Leaves<Group, Prefix extends string = ''> = {
  [Key in keyof Group & (string | number)]: Group[Key] extends string
    ? `${Prefix}${Key}`
    : Leaves<Group[Key], `${Prefix}${Key}.`>;
}[keyof Group & (string | number)];

/** The path of every text, for example `lesson.noLessons`. */
export type TranslationPath = Leaves<typeof TRANSLATIONS_EN>;

type Part<Group> = {
  readonly [Key in keyof Group]?: Group[Key] extends string ? string : Part<Group[Key]>;
};

/** A table of another language: what it lacks shows in English, and a key of its own does not compile. */
export type TranslationTable = Part<typeof TRANSLATIONS_EN>;

/** The languages that have a table. */
export type TableCode =
  | 'ar'
  | 'da'
  | 'de'
  | 'el'
  | 'en'
  | 'es'
  | 'fi'
  | 'fr'
  | 'hu'
  | 'it'
  | 'ja'
  | 'ko'
  | 'nb'
  | 'nl'
  | 'pl'
  | 'pt'
  | 'pt-br'
  | 'ro'
  | 'ru'
  | 'sv'
  | 'tr'
  | 'uk'
  | 'vi'
  | 'zh'
  | 'zh-hk'
  | 'zh-tw';
