import { declareInterfaceLanguage } from '@meridane/platform/locale';
import { concat, defer, forkJoin, from, last, map, type Observable, tap } from 'rxjs';
import type { TranslationOverrides } from '../config/records';
import { CHANGE_PREFERRED_LOCALE } from '../state/appActionTypes';
import { getCurrentState, getDispatch } from '../state/store';
import { addBundleRessource } from './bundles';
import { changeDateFormatLocale, loadDateFormatLocale, type RelativeTimes, setRelativeTimes } from './dates';
import { DEFAULT_LOCALE, getAllowedLocale, getUserPhonePreferedLocale } from './locales';
import { getInterfaceLocale, getPreferedLocale } from './selectors';
import { i18n, NAMESPACE } from './translate';

let editionOverrides: TranslationOverrides = {};

interface Settings {
  readonly translationsOverride?: TranslationOverrides;
}

/**
 * Chooses the language of the run: that of the content where the interface speaks it, else the one chosen for the
 * interface, else the device's, which counts as the user's from then on. Asked for once, when the stored state is back.
 */
export function initI18n({ translationsOverride = {} }: Settings = {}): Observable<null> {
  return defer(() => {
    editionOverrides = translationsOverride;
    const state = getCurrentState();
    const locale = getInterfaceLocale(state) ?? getUserPhonePreferedLocale();
    if (!getPreferedLocale(state)) getDispatch()({ type: CHANGE_PREFERRED_LOCALE, locale });
    return loadLocale(locale);
  });
}

/** Makes a language the interface language. English comes along for the texts that the language lacks. */
export function loadLocale(locale: unknown, overrides = editionOverrides): Observable<null> {
  return defer(() => {
    const code = getAllowedLocale(locale);
    const bundles = [...new Set([code, DEFAULT_LOCALE])].map((each) =>
      addBundleRessource({ locale: each, bundleOverride: overrides }),
    );
    return concat(
      forkJoin(bundles),
      loadDateFormatLocale(code),
      changeDateFormatLocale(code).pipe(tap(() => setRelativeTimes(code, findRelativeTimes(code)))),
      defer(() => from(i18n.changeLanguage(code))).pipe(tap(() => declareInterfaceLanguage(code))),
    ).pipe(
      last(),
      map(() => null),
    );
  });
}

/** The whole group: the date formatting has no fallback for a single phrase. */
const findRelativeTimes = (code: string): RelativeTimes => ({
  ...i18n.getResource(DEFAULT_LOCALE, NAMESPACE, 'relativeTime'),
  ...i18n.getResource(code, NAMESPACE, 'relativeTime'),
});
