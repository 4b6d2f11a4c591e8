import { TRANSLATIONS_EN } from '@meridane/translations/en';
import { EXTRAS_EN } from '@meridane/translations/extras/en';
import type { Blanks, TranslationBlanks, TranslationPath } from '@meridane/translations/table';
import { createInstance, type Module } from 'i18next';
import { mergeDeep } from '../common/merge';
import { DEFAULT_TEXTS } from './defaultTexts';
import { ALLOWED_LOCALES, DEFAULT_LOCALE } from './locales';

export const NAMESPACE = 'global-user';

type Blank = TranslationBlanks | Blanks<typeof DEFAULT_TEXTS>;

/** What either form of a text leaves to be filled in; lookups name the singular. */
type NamesIn<Key> = Key extends `${typeof NAMESPACE}:${infer Singular}`
  ? Extract<Blank, { readonly path: Singular | `${Singular}_plural` }>['names']
  : never;

type AnyKey = `${typeof NAMESPACE}:${TranslationPath | keyof typeof DEFAULT_TEXTS}`;

/** The key of a text that leaves nothing to fill in. */
export type TranslationKey = { [Key in AnyKey]: [NamesIn<Key>] extends [never] ? Key : never }[AnyKey];

/** Values for the placeholders of a text; `count` also chooses between singular and plural. */
export interface TranslationValues {
  readonly count?: number;
  readonly [name: string]: string | number | undefined;
}

/** French says "0 vue"; everywhere else only 1 takes the singular. */
const isSingular = (count: number, language: string) => (language === 'fr' ? count <= 1 : count === 1);

/**
 * Tables know two forms, whatever the language's grammar: the plain key and `_plural`. The library's own rules look
 * for more of them, and for plural data that phones' script engines may lack.
 */
const twoForms: Module & {
  addLookupKeys(
    keys: string[],
    key: string,
    language: string,
    namespace: string,
    values: TranslationValues,
  ): void;
} = {
  type: 'i18nFormat',
  addLookupKeys(keys, key, language, _namespace, { count }) {
    if (count !== undefined && !isSingular(count, language)) keys.push(`${key}_plural`);
  },
};

/** The library behind every lookup; English stands ready from the first line on. */
export const i18n = createInstance().use(twoForms);
i18n.init({
  initAsync: false,
  lng: DEFAULT_LOCALE,
  fallbackLng: DEFAULT_LOCALE,
  supportedLngs: ALLOWED_LOCALES,
  lowerCaseLng: true,
  load: 'currentOnly',
  ns: NAMESPACE,
  defaultNS: NAMESPACE,
  resources: {},
  interpolation: { escapeValue: false },
  showSupportNotice: false,
});

/** The texts of a language from now on: each layer is laid over those before. */
export function setTexts(locale: string, layers: readonly unknown[]): void {
  i18n.removeResourceBundle(locale, NAMESPACE);
  // The library would walk through all texts for each layer.
  const texts = layers.reduce((under, over) => mergeDeep(under, over), {});
  i18n.addResourceBundle(locale, NAMESPACE, texts);
}
setTexts(DEFAULT_LOCALE, [TRANSLATIONS_EN, EXTRAS_EN]);

const defaultTexts: ReadonlyMap<string, string> = new Map(Object.entries(DEFAULT_TEXTS));

/** Finished texts by key: a screen asks for hundreds, and most of them have nothing to fill in. */
const finished = new Map<string, string>();
const forget = () => finished.clear();
i18n.store.on('added', forget);
i18n.store.on('removed', forget);
i18n.on('languageChanged', forget);

/** `t` for a key that is put together from data; a key found nowhere shows itself without the namespace. */
export function translateComputed(key: string, values?: TranslationValues): string {
  if (values) return lookUp(key, values);
  const known = finished.get(key);
  if (known !== undefined) return known;
  const text = lookUp(key);
  finished.set(key, text);
  return text;
}

function lookUp(key: string, values?: TranslationValues): string {
  const path = key.slice(key.indexOf(':') + 1);
  const text: unknown = i18n.t(key, { ...values, nest: false, defaultValue: defaultTexts.get(path) || path });
  return typeof text === 'string' ? text : path;
}

/** A misspelt key stands for all of them: then the compiler shall complain of the key. */
type ValuesFor<Key> = [NamesIn<Key>] extends [never]
  ? [values?: TranslationValues]
  : AnyKey extends Key
    ? [values?: TranslationValues]
    : [values: TranslationValues & Readonly<Record<NamesIn<Key>, string | number>>];

export type Translate = <Key extends AnyKey>(key: Key, ...values: ValuesFor<Key>) => string;

/** The text of a key in the interface language, else in English. */
export const t: Translate = translateComputed;

let current: Translate = t;
i18n.on('languageChanged', () => {
  current = translateComputed.bind(undefined);
});

/** `t` as another function after each change of language, so that what depends on it is computed again. */
export const getTranslate = (): Translate => current;

/** Calls the listener after each change of language, until the returned function is called. */
export function onLanguageChange(listener: () => void): () => void {
  i18n.on('languageChanged', listener);
  return () => i18n.off('languageChanged', listener);
}
