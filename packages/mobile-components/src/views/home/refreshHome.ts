import type { Thunk } from '@meridane/core/state/store';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { refreshKnownWidgets } from '@meridane/core/widgets/thunks';
import { merge, type Observable } from 'rxjs';

/** All data of the learner, and the figures that the home alone shows. */
export const refreshHome = (): Thunk<Observable<unknown>> => (dispatch) =>
  merge(dispatch(fetchAll()), dispatch(refreshKnownWidgets()));
