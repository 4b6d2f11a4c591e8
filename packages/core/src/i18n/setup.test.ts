/*
 * Runs the language setup against a stub store and a played device locale, then checks the texts,
 * letter case and dates that come out. `start` does this for one imagined phone and returns the
 * dispatched actions, which show whether a language was newly chosen. The i18next instance, the
 * dayjs locale, the clock and the overrides live in modules and outlast a test, so each test is
 * followed by a reset to English; tests that never call `start` rely on it.
 */
import { playDeviceLocale } from '@meridane/platform/locale/index.web';
import { createStore, type UnknownAction } from 'redux';
import { firstValueFrom } from 'rxjs';
import { afterEach, describe, expect, it } from 'vitest';
import { setClock } from '../common/clock';
import { CHANGE_PREFERRED_LOCALE } from '../state/appActionTypes';
import { initialState, type RootState } from '../state/rootState';
import { type AppStore, setStore } from '../state/store';
import { formatCalendar, formatDate, formatFromNow, humanizeSeconds } from './dates';
import { lowerCase, upperCase } from './letterCase';
import { getAllowedLocale } from './locales';
import { getInterfaceLocale, isUsingFallbackLocale } from './selectors';
import { initI18n, loadLocale } from './setup';
import { getTranslate, onLanguageChange, t, translateComputed } from './translate';

const withLocales = (locales: Partial<RootState['appContextNatif']>): RootState => ({
  ...initialState,
  appContextNatif: { ...initialState.appContextNatif, ...locales },
});

/** Starts on a phone with this locale and state; gives the actions dispatched meanwhile. */
async function start(device: string, stored: Partial<RootState['appContextNatif']> = {}, overrides = {}) {
  const actions: UnknownAction[] = [];
  const state = withLocales(stored);
  const store = createStore((_: unknown, action: UnknownAction) => {
    // Redux sends an init action of its own, whose type starts with "@@", when the store is made;
    // the expected lists hold only the app's actions.
    if (!action.type.startsWith('@@')) actions.push(action);
    // The state never changes, so a dispatched choice of language is recorded but not stored.
    return state;
  });
  // Store and device locale must be in place before `initI18n` is subscribed to, as it reads the
  // state first and the device when the state yields no language.
  setStore(store as unknown as AppStore);
  playDeviceLocale(device);
  await firstValueFrom(initI18n({ translationsOverride: overrides }));
  return actions;
}

afterEach(async () => {
  setClock();
  playDeviceLocale();
  // The empty overrides are needed: left out, they would default to those of the last `start`,
  // which would then leak into the next test.
  await firstValueFrom(loadLocale('en', {}));
});

describe('lookups', () => {
  it.each([
    [0, '0 views'],
    [1, '1 view'],
    [2, '2 views'],
  ])('count %s', (count, text) => {
    expect(t('global-user:viewsWithCount', { count })).toBe(text);
  });

  // The name holds a replacement pattern, a placeholder and a nested lookup; each must come out as
  // typed, which needs `nest: false` and unescaped interpolation.
  it('shows values as they are', () => {
    const username = "O'Neil & Co <$&> {{count}} $t(seeAll)";
    expect(t('global-user:comment.respondingTo', { username })).toBe(`Responding to ${username}`);
  });

  it('finds keys that look like numbers or differ by a capital', () => {
    expect(translateComputed('global-user:webAppErrors.401')).toMatch(/expired$/);
    expect([t('global-user:relativeTime.m'), t('global-user:relativeTime.M')]).toEqual(['1 min', 'a month']);
  });

  it('shows something readable for a key that no table holds', () => {
    expect(t('global-user:loading')).toBe('loading');
    expect(t('global-user:login.shopLogin')).toBe('Shop login');
    expect(translateComputed('global-user:employeeNumber')).toBe('employeeNumber');
    expect(translateComputed('global-user:profile')).toBe('profile');
  });
});

describe('the language of the run', () => {
  it.each([
    ['pt_BR', 'pt-br'],
    ['fr-CA', 'fr'],
    ['en_GB', 'en'],
    ['sr', 'en'],
    ['zh-Hant-TW', 'zh-tw'],
    ['zh-Hans-CN', 'zh'],
  ])('a device in %s speaks %s, which becomes the choice of the user', async (device, locale) => {
    // With no stored preference the resolved code is dispatched, not the device's own text: "sr"
    // has no table, so "en" is stored.
    expect(await start(device)).toEqual([{ type: CHANGE_PREFERRED_LOCALE, locale }]);
  });

  it.each([
    ['nn', 'Lagre og avslutt'],
    ['pt-BR', 'Salvar e sair'],
    ['pt-PT', 'Guardar e sair'],
    ['zh-CN', '保存并退出'],
    ['zh-Hant-HK', '儲存並退出'],
    ['zh_TW', '儲存並離開'],
  ])('%s finds its table', async (device, text) => {
    await start(device);
    expect(t('global-user:saveAndQuit')).toBe(text);
  });

  it('is the one that the user chose before', async () => {
    // A stored preference beats the German device and leaves nothing to dispatch. French then
    // counts 0 as singular.
    expect(await start('de', { preferredLocale: 'fr' })).toEqual([]);
    expect([0, 1, 2].map((count) => t('global-user:viewsWithCount', { count }))).toEqual([
      '0 vue',
      '1 vue',
      '2 vues',
    ]);
  });

  // "br" has no table, so the stored `locale` decides, and without one the device. The preference
  // itself stays, hence no action.
  it.each([
    ['the interface', { preferredLocale: 'br', locale: 'de' }, 'Speichern und verlassen'],
    ['the phone', { preferredLocale: 'br' }, 'Enregistrer et quitter'],
  ])('is that of %s where the content has one without texts', async (_, stored, text) => {
    expect(await start('fr', stored)).toEqual([]);
    expect(t('global-user:saveAndQuit')).toBe(text);
  });

  // The override lies under `en` yet shows in a German run, because lookups go on to English for
  // what German lacks.
  it('falls back to English, with the plural rule of English', async () => {
    await start('de', {}, { en: { certificate: 'Diploma' } });
    expect(translateComputed('global-user:scorm.closeModal.title')).toBe('Leave module');
    expect(translateComputed('global-user:lesson.additionalLessonsTitle', { count: 0 })).toMatch(
      /^0 .*capsules/,
    );
    expect(translateComputed('global-user:certificate')).toBe('Diploma');
  });

  it('names the controls that show only a sign, beside the texts of the same group', async () => {
    await start('nn');
    expect([t('global-user:menu-bar.title'), t('global-user:menu-bar.header.home')]).toEqual([
      'Meny',
      'Startside',
    ]);
  });

  // Turkish pairs i with İ and ı with I, Greek capitals lose their accents, and "de-AT" resolves
  // to `de`, where `lowerCase` leaves the text alone.
  it.each([
    ['tr', 'Işık için', 'IŞIK İÇİN', 'ışık için'],
    ['el', 'Κάψουλα', 'ΚΑΨΟΥΛΑ', 'κάψουλα'],
    ['zh-CN', 'Tips', 'TIPS', 'tips'],
    ['de-AT', 'Kapseln', 'KAPSELN', 'Kapseln'],
  ])('changes the case of letters as %s does', async (locale, text, upper, lower) => {
    await start(locale);
    expect([upperCase(text), lowerCase(text)]).toEqual([upper, lower]);
  });

  it('tells the screens when it changes', async () => {
    let calls = 0;
    const stop = onLanguageChange(() => calls++);
    const before = getTranslate();
    await firstValueFrom(loadLocale('fr'));
    // Stopping before the second load keeps the count at 1, although the language changes again.
    stop();
    await firstValueFrom(loadLocale('en'));
    expect(calls).toBe(1);
    expect(getTranslate()).not.toBe(before);
  });

  // "sr" is preferred but English is shown, so the two differ and it counts as a fallback; "nn" is
  // shown as chosen.
  it.each([
    [{ preferredLocale: 'sr', locale: 'en' }, 'en', true],
    [{ preferredLocale: 'nn' }, 'nn', false],
  ])('%o', (stored, shown, isFallback) => {
    const state = withLocales(stored);
    expect([getInterfaceLocale(state), isUsingFallbackLocale(state)]).toEqual([shown, isFallback]);
  });
});

describe('overrides', () => {
  it('change only the texts that they name, and only in the run that has them', async () => {
    await start('en', {}, { en: { lesson: { noLessons: 'Nothing here' } } });
    expect(t('global-user:lesson.noLessons')).toBe('Nothing here');
    expect(t('global-user:lesson.noAccess')).toBe('You no longer have access to this capsule');
    await firstValueFrom(loadLocale('en', {}));
    expect(t('global-user:lesson.noLessons')).toBe('No capsule available');
  });

  // "pt-BR" is resolved to "pt-br" before overrides are looked up, so only the entry under that
  // code applies.
  it('count under the code itself', async () => {
    await start('pt-BR', {}, { 'pt-BR': { close: 'A' }, 'pt-br': { cancel: 'B' } });
    expect(t('global-user:close')).not.toBe('A');
    expect(t('global-user:cancel')).toBe('B');
  });
});

describe('dates', () => {
  // Months count from zero, so this is 9 March, 15:05 local time.
  const date = new Date(2026, 2, 9, 15, 5);

  it('speak the interface language, with its phrases from the table', async () => {
    setClock(() => date.getTime());
    // From midnight on 6 March to the set clock is about 3.6 days, which dayjs rounds to 4.
    expect(formatFromNow(new Date(2026, 2, 6))).toBe('4 days ago');
    // Below 45 seconds dayjs uses one fixed phrase, so 20 seconds also reads "30 sec".
    expect([humanizeSeconds(20), humanizeSeconds(3600)]).toEqual(['30 sec', 'an hour']);
    await start('fr');
    expect(formatFromNow(new Date(2026, 2, 6))).toBe('il y a 4 jours');
    expect(formatDate(date, 'LL')).toBe('9 mars 2026');
  });

  // Both devices resolve to `en`; only their region decides whether the month or the day comes
  // first.
  it.each([
    ['en-US', 'March 9, 2026 3:05 PM', '03/09/2026'],
    ['en-GB', '9 March 2026 3:05 PM', '09/03/2026'],
  ])('English follows the region of %s', async (locale, long, short) => {
    await start(locale);
    expect([formatDate(date, 'LLL'), formatCalendar(date)]).toEqual([long, short]);
  });

  // Romanian months are lower case and Greek ones take the form used after a day, both through the
  // locale updates in dates.ts.
  it.each([
    ['ro', '9 martie 2026 15:05'],
    ['el', '9 Μαρτίου 2026 3:05 μ.μ.'],
    ['ar', '9 مارس 2026 15:05'],
  ])('%s writes %s', async (locale, text) => {
    await start(locale);
    expect(formatDate(date, 'LLL')).toBe(text);
  });

  it.each(['no', 'nn', 'nb'])('%s is formatted as Norwegian', async (locale) => {
    await start(locale);
    expect(formatDate(date, 'LL')).toBe('9. mars 2026');
  });
});

it('takes anything for a locale', () => {
  expect([undefined, null, 4, ''].map((locale) => getAllowedLocale(locale))).toEqual([
    'en',
    'en',
    'en',
    'en',
  ]);
  expect(getAllowedLocale('sr', { noDefault: true })).toBeUndefined();
});
