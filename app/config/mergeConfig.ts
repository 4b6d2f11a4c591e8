import type {
  AppConfig,
  AppCreationParams,
  EditionConfig,
  ShippedImage,
  TranslationOverrides,
} from '@meridane/core/config/records';
import type { DesignRecord } from '@meridane/core/design/records';

/** An organisation's own texts come as a list; the app looks them up by locale, where the later one counts. */
const textsByLocale = (translations: DesignRecord['translations']): TranslationOverrides =>
  Array.isArray(translations)
    ? Object.fromEntries(translations.map(({ locale, value }) => [locale, value]))
    : { ...translations };

/** Lays an edition over the base configuration. */
export function mergeDefaultConfigWithAppConfig(base: AppConfig, edition: EditionConfig): AppCreationParams {
  const { overrides, appConfig, memberConfig } = edition;
  if (!memberConfig?.design) {
    throw new Error('The edition configuration lacks memberConfig.design: without it the app has no look.');
  }
  const translations = textsByLocale(memberConfig.design.translations);
  return {
    overrides: { ...overrides },
    appConfig: { ...base, ...appConfig },
    memberConfig: { ...memberConfig, design: { ...memberConfig.design, translations } },
    translations,
  };
}

interface LoginPictures {
  readonly logo: ShippedImage;
  readonly bgImage: ShippedImage;
}

/** What the app is built with: some things no edition may change. */
export function completeConfig(
  base: AppConfig,
  edition: EditionConfig,
  pictures: LoginPictures,
): AppCreationParams {
  const merged = mergeDefaultConfigWithAppConfig(base, edition);
  return {
    ...merged,
    overrides: {
      ...merged.overrides,
      loginConfig: { ...merged.overrides.loginConfig, ...pictures, minPasswordLength: 8 },
    },
    appConfig: { ...merged.appConfig, appFlavour: base.appFlavour, appName: base.appName },
  };
}
