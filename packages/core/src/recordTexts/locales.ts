/** "pt_BR" gives "pt-br". */
export function getNormalizedLocale(locale: unknown): string | undefined {
  return typeof locale === 'string' ? locale.replace('_', '-').toLowerCase() : undefined;
}

/** "pt_BR" gives "pt". */
export function getLanguageTagFromLocale(locale: unknown): string | undefined {
  return getNormalizedLocale(locale)?.split('-')[0];
}

/** The languages that a browser names. */
export interface BrowserLanguages {
  readonly userLanguage?: string;
  readonly languages?: readonly string[];
  readonly language?: string;
}

interface LocaleOptions {
  readonly defaultLang?: string;
  /** Left out by the phone app, which has no browser language, wherever it runs. */
  readonly browser?: BrowserLanguages;
}

export function getBrowserLocale({ defaultLang, browser }: LocaleOptions = {}): string | undefined {
  const language = browser?.userLanguage || browser?.languages?.[0] || browser?.language;
  return language ? getNormalizedLocale(language) : defaultLang;
}

interface TagOptions {
  readonly defaultTag: string;
  readonly browser?: BrowserLanguages;
}

export function getBrowserLanguageTag({ defaultTag, browser }: TagOptions): string {
  return getLanguageTagFromLocale(getBrowserLocale({ browser })) ?? defaultTag;
}
