import type { RootState } from '../state/rootState';
import { getAllowedLocale } from './locales';

/** The language that the user chose; the interface may not speak it. */
export const getPreferedLocale = ({ appContextNatif }: RootState): string | undefined =>
  appContextNatif.preferredLocale;

export const getFallbackLocale = ({ appContextNatif }: RootState): string | undefined =>
  getAllowedLocale(appContextNatif.locale, { noDefault: true });

/** The language that the interface shows. */
export const getInterfaceLocale = (state: RootState): string | undefined =>
  getAllowedLocale(getPreferedLocale(state), { noDefault: true }) ?? getFallbackLocale(state);

export const isUsingFallbackLocale = (state: RootState): boolean =>
  getPreferedLocale(state) !== getInterfaceLocale(state);
