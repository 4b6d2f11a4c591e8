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
    // The logged-in area is built anew in the new language, and fetches everything then.
    dispatch(changePreferedLocale(locale)).subscribe({
      error: (error: unknown) => {
        reportException(error);
        dispatch(fetchAll()).subscribe();
      },
    });
  };
