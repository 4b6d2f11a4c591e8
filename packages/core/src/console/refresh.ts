import type { Observable } from 'rxjs';
import { MaxRefresh } from '../requests/refresh';
import type { Thunk } from '../state/store';

/** A fetch behind a throttle of its own. It is given no key, so it holds nothing back. */
export function refreshOf<T>(fetch: () => Thunk<Observable<T>>, seconds: number): () => Thunk<Observable<T>> {
  const guard = MaxRefresh(seconds);
  return () => (dispatch) => guard(() => dispatch(fetch()));
}
