import {
  debounceTime,
  defer,
  distinctUntilChanged,
  filter,
  mergeMap,
  type Observable,
  retry,
  share,
  startWith,
  switchMap,
} from 'rxjs';
import type { Thunk } from '../state/store';
import type { LessonUser } from '../users/peopleRecords';
import { fetchLessonUsers } from './thunks';

export type ColleaguesFound =
  { readonly kind: 'searching' } | { readonly kind: 'found'; readonly users: readonly LessonUser[] };

/** Follows what is typed into a search for other learners of a lesson. A failed search is repeated until a newer one. */
export const searchColleagues =
  (lessonId: string, texts: Observable<string>): Thunk<Observable<ColleaguesFound>> =>
  (dispatch, getState) =>
    texts.pipe(
      filter((text) => text.length > 2),
      debounceTime(750),
      distinctUntilChanged(),
      switchMap((text) =>
        defer(() => dispatch(fetchLessonUsers(lessonId, text))).pipe(
          // A request that nobody waits for any more still ends, for the sake of its slice.
          share({ resetOnRefCountZero: false }),
          retry({ delay: 2000 }),
          mergeMap(({ body }): readonly ColleaguesFound[] => {
            const users = body?.results?.filter(({ _id }) => _id !== getState().userProfile._id);
            return users ? [{ kind: 'found', users }] : [];
          }),
          startWith<ColleaguesFound>({ kind: 'searching' }),
        ),
      ),
    );
