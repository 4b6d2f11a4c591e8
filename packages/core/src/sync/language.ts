import { reportException } from '@meridane/platform/crashReporting';
import { changePreferedLocale } from '../i18n/thunks';
import { INVALIDATE_CACHE } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { fetchAll } from './fetchAll';

/** The next fetches of lessons ask for all of them instead of those that changed. */
export const invalidateCache = (): Thunk => (dispatch) => {
  dispatch({ type: INVALIDATE_CACHE });
};

/** The user reads in another language from now on, both the interface and what the server sends. */
export const chooseLanguage =
  (locale: string): Thunk =>
  (dispatch) => {
    dispatch(invalidateCache());
    dispatch(changePreferedLocale(locale)).subscribe({ error: reportException });
    // At once: an answer in the old language, still on its way, would make a later fetch ask for changes only.
    dispatch(fetchAll()).subscribe();
  };
