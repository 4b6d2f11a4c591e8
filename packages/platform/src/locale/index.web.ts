import { withoutTraditionalScript } from './tag';

let played: string | undefined;

/** The locale that the browser puts first, such as "pt-BR". */
export function getDeviceLocale(): string | undefined {
  const tag = played ?? globalThis.navigator?.language;
  return tag === undefined ? undefined : withoutTraditionalScript(tag);
}

/** Where the user's device is told to be, such as "GB". */
export const getDeviceRegion = (): string | undefined => /-([A-Z]{2})$/.exec(getDeviceLocale() ?? '')?.[1];

/** Lets tests play a device of another language; without an argument the browser's counts again. */
export function playDeviceLocale(locale?: string): void {
  played = locale;
}

/** Screen readers take their voice from the page's language, and the browser its rules for capitals and line breaks. */
export function declareInterfaceLanguage(code: string): void {
  globalThis.document?.documentElement.setAttribute('lang', code);
}
