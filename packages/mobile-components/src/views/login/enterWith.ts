import { fetchAllDesigns } from '@meridane/core/design/thunks';
import type { LoginAnswer } from '@meridane/core/state/actions/session';
import type { Answer } from '@meridane/core/state/lifecycle';
import type { Thunk } from '@meridane/core/state/store';
import { catchError, concatMap, EMPTY, type Observable } from 'rxjs';

export type LoginRequest = Thunk<Observable<Answer<LoginAnswer>>>;

/** Logs in and brings the organisation's looks along. Without them the user is in all the same: they are fetched again. */
export const enterWith =
  (request: LoginRequest): Thunk<Observable<unknown>> =>
  (dispatch) =>
    dispatch(request).pipe(concatMap(() => dispatch(fetchAllDesigns()).pipe(catchError(() => EMPTY))));
