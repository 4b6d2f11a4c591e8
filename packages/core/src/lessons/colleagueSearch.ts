import { map, mergeMap, type Observable } from 'rxjs';
import { withPlainSigns } from '../recordTexts/search';
import { searchAsYouType } from '../requests/searchQuery';
import type { Thunk } from '../state/store';
import type { LessonUser } from '../users/peopleRecords';
import { fetchLessonUsers } from './thunks';

export type ColleaguesFound =
  { readonly kind: 'searching' } | { readonly kind: 'found'; readonly users: readonly LessonUser[] };

/** Only longer texts are searched for. */
const MIN_LENGTH = 2;

/** Nothing is searched for yet. */
export const isTooShort = (typed: string): boolean => withPlainSigns(typed).length <= MIN_LENGTH;

/** Follows what is typed into a search for other learners of a lesson. A failed search is repeated until a newer one. */
export const searchColleagues =
  (lessonId: string, texts: Observable<string>): Thunk<Observable<ColleaguesFound>> =>
  (dispatch, getState) =>
    searchAsYouType<ColleaguesFound>(texts.pipe(map(withPlainSigns)), {
      meanwhile: { kind: 'searching' },
      minLength: MIN_LENGTH,
      query: (text) =>
        dispatch(fetchLessonUsers(lessonId, text)).pipe(
          mergeMap(({ body }): readonly ColleaguesFound[] => {
            const users = body?.results?.filter(({ _id }) => _id !== getState().userProfile._id);
            return users ? [{ kind: 'found', users }] : [];
          }),
        ),
    });
