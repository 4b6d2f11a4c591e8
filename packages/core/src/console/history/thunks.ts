/*
 * Builds the requests and local actions around a lesson's change history, and folds recorded
 * changes into a lesson. Both folding thunks pass the changes to `withChanges` oldest first, then
 * dispatch APPLY_LESSON_PATCHES with the lesson before and after. One starts from the copy in the
 * state. The other fetches the lesson first, because the history request needs its version, taken
 * as 1 when it has none.
 */
import { map, mergeMap, type Observable } from 'rxjs';
import { compareText } from '../../common/order';
import { actingAs } from '../../requests/acting';
import { requestThunk } from '../../requests/request';
import * as Type from '../../state/actionTypes';
import type { Thunk } from '../../state/store';
import { fetchLesson } from '../editor/fetches';
import { selectOriginalLesson } from '../lessons/selectors';
import { localThunk } from '../localThunk';
import type { ActingIds } from '../state';
import * as endpoints from './endpoints';
import { withChanges, withUnsentEdits } from './recorded';

/** For the account for which the member acts, unless another one is given. */
export const createLessonHistory = (entry: endpoints.NewHistoryEntry, account?: ActingIds) => {
  const factory = endpoints.addHistoryEntryUrl(entry);
  return requestThunk(account ? actingAs(account, factory) : factory, Type.ADD_LESSON_HISTORY_VERSION, entry);
};

export const fetchLessonAutoSaveHistory = (query: endpoints.HistoryQuery) =>
  requestThunk(endpoints.lessonHistoriesUrl(query), Type.FETCH_LESSON_AUTOSAVE_HISTORY);

export const getLessonVersionFromHistoryDate = (moment: endpoints.LessonAtDate) =>
  requestThunk(
    endpoints.getLessonVersionFromHistoryDateUrl(moment),
    Type.FETCH_LESSON_HISTORY_VERSION_FROM_DATE,
  );

export const udpateConnectedUserNumber = (data: {
  readonly connectedUsers: unknown;
  readonly lessonId: string;
}) => localThunk({ type: Type.UPDATE_CONNECTED_USERS, data });

export const cleanLastSyncVersion = () => ({ type: Type.CLEAN_LAST_SYNC_VERSION }) as const;

type Changes = readonly endpoints.LessonChange[];

/**
 * Takes optional changes, so entries without one can be sorted too; a missing date reaches
 * `compareText` as undefined.
 */
const oldestFirst = (a?: endpoints.LessonChange, b?: endpoints.LessonChange) =>
  compareText(a?.lastUpdate, b?.lastUpdate);

export const applyIncomingLessonChanges =
  ({ incomingChanges, lessonId }: { readonly incomingChanges: Changes; readonly lessonId: string }): Thunk =>
  (dispatch, getState) => {
    // Without a copy of the lesson in the state there is nothing to build on, so the thunk ends
    // without any dispatch.
    const originalLesson = selectOriginalLesson(getState(), lessonId);
    if (!originalLesson) return;
    // `sort` works in place, so it gets a copy and the caller's readonly array keeps its order.
    const lesson = withChanges(originalLesson, [...incomingChanges].sort(oldestFirst));
    dispatch({ type: Type.APPLY_LESSON_PATCHES, originalLesson, lesson });
  };

/** Rebuilds the lesson from its last save and all that any editor has changed since. */
export const applyLessonHistoriesToLocalLesson =
  (lessonId: string, _userId?: string): Thunk<Observable<undefined>> =>
  (dispatch) =>
    dispatch(fetchLesson(lessonId)).pipe(
      mergeMap(({ body: originalLesson }) =>
        dispatch(fetchLessonAutoSaveHistory({ lessonId, version: originalLesson.version ?? 1 })).pipe(
          map(({ body }) => {
            // Whole entries are sorted, not just their changes, because the action also carries
            // them as `appliedPatches` in the order in which they were applied.
            const appliedPatches = [...body].sort((a, b) => oldestFirst(a.changes, b.changes));
            const rebuilt = withChanges(
              originalLesson,
              appliedPatches.map(({ changes }) => changes),
            );
            // Comes after the recorded changes and builds on their result; `body` still has the
            // order of the answer.
            const lesson = withUnsentEdits(rebuilt, body);
            dispatch({ type: Type.APPLY_LESSON_PATCHES, originalLesson, lesson, appliedPatches });
            return undefined;
          }),
        ),
      ),
    );
