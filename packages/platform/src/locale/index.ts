import { getLocales } from 'expo-localization';
import { withoutTraditionalScript } from './tag';

/** The locale that the user's device puts first, such as "pt-BR". */
export function getDeviceLocale(): string | undefined {
  const [first] = getLocales();
  return first && withoutTraditionalScript(first.languageTag);
}

/** Where the user's device is told to be, such as "GB". */
export const getDeviceRegion = (): string | undefined => getLocales()[0]?.regionCode ?? undefined;

/** On phones the screen reader chooses its voice itself. */
export function declareInterfaceLanguage(_code: string): void {}
