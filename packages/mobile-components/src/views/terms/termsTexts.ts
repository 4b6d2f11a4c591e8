import { getEdition } from '@meridane/core/config/edition';
import type { TextByLocale } from '@meridane/core/design/records';
import { getInterfaceLocale, getPreferedLocale } from '@meridane/core/i18n/selectors';
import type { RootState } from '@meridane/core/state/rootState';

const inReadersLanguage = (state: RootState, texts: TextByLocale | null | undefined): string | undefined =>
  typeof texts === 'string'
    ? texts || undefined
    : [getPreferedLocale(state), getInterfaceLocale(state), 'en', 'fr']
        .map((locale) => (locale ? texts?.[locale] : undefined))
        .find(Boolean);

/** The organisation's terms, else those of the edition. */
export const getTermsText = (state: RootState): string =>
  inReadersLanguage(state, state.appContext.tosContent) ?? getEdition().termsText ?? '';

/** Where the full terms stand; not every organisation has them on the web. */
export const getTermsAddress = (state: RootState): string | undefined =>
  inReadersLanguage(state, state.appContext.tosUrl);
