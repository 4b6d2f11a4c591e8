import { getDeviceLocale } from '@meridane/platform/locale';
import { getLanguageTagFromLocale, getNormalizedLocale } from '../recordTexts/locales';

/** The codes that lead to a table of texts. */
export const ALLOWED_LOCALES = [
  'ar',
  'da',
  'de',
  'el',
  'en',
  'es',
  'fi',
  'fr',
  'hu',
  'it',
  'ja',
  'ko',
  'nl',
  'nb',
  'no',
  'nn',
  'pl',
  'pt-br',
  'pt-BR',
  'pt',
  'ro',
  'ru',
  'sv',
  'tr',
  'uk',
  'vi',
  'zh',
  'zh-cn',
  'zh-CN',
  'zh-hk',
  'zh-tw',
  'zh-TW',
] as const;

export type AllowedLocale = (typeof ALLOWED_LOCALES)[number];

export const DEFAULT_LOCALE: AllowedLocale = 'en';

const find = (locale: string | undefined) => ALLOWED_LOCALES.find((allowed) => allowed === locale);

/** The allowed code of any locale text: "pt_BR" gives "pt-br", "fr-CA" gives "fr", "sr" gives English or nothing. */
export function getAllowedLocale(
  locale: unknown,
  options: { readonly noDefault: true },
): AllowedLocale | undefined;
export function getAllowedLocale(locale: unknown): AllowedLocale;
export function getAllowedLocale(locale: unknown, options?: { readonly noDefault: true }) {
  const allowed = find(getNormalizedLocale(locale)) ?? find(getLanguageTagFromLocale(locale));
  return allowed ?? (options?.noDefault ? undefined : DEFAULT_LOCALE);
}

export const getUserPhonePreferedLocale = (): AllowedLocale => getAllowedLocale(getDeviceLocale());
