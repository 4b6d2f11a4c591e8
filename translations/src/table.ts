import type { TRANSLATIONS_EN } from './en';
import type { EXTRAS_EN } from './extras/en';
import type { LACKING } from './gaps';

/** A group of texts; groups nest, and the leaves are texts. */
export interface TranslationGroup {
  readonly [key: string]: string | TranslationGroup;
}

type Leaves<Group, Prefix extends string = ''> = {
  [Key in keyof Group & (string | number)]: Group[Key] extends string
    ? `${Prefix}${Key}`
    : Leaves<Group[Key], `${Prefix}${Key}.`>;
}[keyof Group & (string | number)];

type Lacking = (typeof LACKING)[number];

/** The path of every text that a screen may show, for example `lesson.noLessons`. */
export type TranslationPath =
  Exclude<Leaves<typeof TRANSLATIONS_EN>, Lacking | `${Lacking}.${string}`> | Leaves<typeof EXTRAS_EN>;

type NamesIn<Text> = Text extends `${string}{{${infer Name}}}${infer Rest}` ? Name | NamesIn<Rest> : never;

/** The texts of a group that leave something to fill in, each with the names of it. */
export type Blanks<Group, Prefix extends string = ''> = {
  [Key in keyof Group & string]: Group[Key] extends string
    ? Group[Key] extends `${string}{{${string}`
      ? { readonly path: `${Prefix}${Key}`; readonly names: NamesIn<Group[Key]> }
      : never
    : Blanks<Group[Key], `${Prefix}${Key}.`>;
}[keyof Group & string];

export type TranslationBlanks = Blanks<typeof TRANSLATIONS_EN> | Blanks<typeof EXTRAS_EN>;

type Part<Group> = {
  readonly [Key in keyof Group]?: Group[Key] extends string ? string : Part<Group[Key]>;
};

/** A table of another language: what it lacks shows in English, and a key of its own does not compile. */
export type TranslationTable = Part<typeof TRANSLATIONS_EN>;

/** The extras of another language, likewise. */
export type ExtrasTable = Part<typeof EXTRAS_EN>;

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
