import { concat, defer, ignoreElements, type Observable, of } from 'rxjs';
import { updateRefreshKey } from '../context/actions';
import { CHANGE_LOCALE, CHANGE_PREFERRED_LOCALE } from '../state/appActionTypes';
import type { Thunk } from '../state/store';
import { getAllowedLocale } from './locales';
import { loadLocale } from './setup';

/** Shows the interface in a language, in English when no table holds it; every page is built anew. */
export const changeInterfaceLocale =
  (code: string): Thunk<Observable<null>> =>
  (dispatch) => {
    const locale = getAllowedLocale(code);
    const show = defer(() => {
      dispatch({ type: CHANGE_LOCALE, locale });
      dispatch(updateRefreshKey());
      return of(null);
    });
    return concat(loadLocale(locale).pipe(ignoreElements()), show);
  };

/** The language in which the server sends its content, whether the interface speaks it or not. */
export const changePreferedLocale =
  (locale: string): Thunk<Observable<null>> =>
  (dispatch) => {
    dispatch({ type: CHANGE_PREFERRED_LOCALE, locale });
    return dispatch(changeInterfaceLocale(locale));
  };
