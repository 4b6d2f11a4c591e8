import { nextTurn } from '@meridane/platform/interactions/nextTurn';
import { concatMap, from, type Observable } from 'rxjs';

/** Time slicing: gives each entry in a turn of its own, so that touches are answered and frames drawn in between. */
export const inTurns = <T>(entries: readonly T[]): Observable<T> =>
  from(entries).pipe(concatMap((entry) => nextTurn().then(() => entry)));
