import { nextTurn } from '@meridane/platform/interactions/nextTurn';
import { concatMap, from, type Observable } from 'rxjs';

/** Gives each entry in a turn of its own: touches are answered and frames drawn in between. */
export const inTurns = <T>(entries: readonly T[]): Observable<T> =>
  from(entries).pipe(concatMap((entry) => nextTurn().then(() => entry)));
