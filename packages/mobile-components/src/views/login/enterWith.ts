import { fetchAllDesigns } from '@meridane/core/design/thunks';
import type { LoginAnswer } from '@meridane/core/state/actions/session';
import type { Answer } from '@meridane/core/state/lifecycle';
import type { Thunk } from '@meridane/core/state/store';
import { concatMap, EMPTY, type Observable } from 'rxjs';

export type LoginRequest = Thunk<Observable<Answer<LoginAnswer | null>>>;

/** Logs in and brings the organisation's looks along, which the first page needs. */
export const enterWith =
  (request: LoginRequest): Thunk<Observable<unknown>> =>
  (dispatch) =>
    dispatch(request).pipe(
      concatMap(({ body }): Observable<unknown> => (body ? dispatch(fetchAllDesigns()) : EMPTY)),
    );
