import { defer, from, mergeMap, type Observable } from 'rxjs';
import { compareText } from '../common/order';
import { isFinished } from '../progress/attempts';
import { unlessFailed } from '../progress/thunks';
import { fsaRequest, type RequestFactory } from '../requests/request';
import { FETCH_LESSON } from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { getLessonUrl } from './endpoints';
import type { LessonRecord } from './records';
import { isLessonKnown } from './selectors';

/** More than the home shows, and few enough not to hold up the list of all lessons. */
const MOST = 10;

const lessonsInProgress = ({ lessonsActive }: RootState): readonly string[] =>
  Object.values(lessonsActive.lessonsActive)
    .filter((run) => !isFinished(run))
    .sort((a, b) => compareText(b.lastDate, a.lastDate))
    .slice(0, MOST)
    .map(({ _lessonId }) => _lessonId);

/** What the list has brought meanwhile is not overtaken by this answer. */
const fetchAhead =
  (lessonId: string): Thunk<Observable<never>> =>
  (dispatch, getState) => {
    const takenBy = (tell: () => void) => {
      if (!isLessonKnown(getState(), lessonId)) tell();
    };
    const factory: RequestFactory<LessonRecord> = (apiUrl, context) => ({
      ...getLessonUrl(lessonId)(apiUrl, context),
      takenBy,
    });
    return unlessFailed(fsaRequest(dispatch, getState, factory, FETCH_LESSON));
  };

/**
 * Asks one by one for the lessons in progress, with which the home begins. Before the list of all lessons has been read to
 * its end once, it may bring them with its last page.
 */
export const fetchLessonsAhead = (): Thunk<Observable<never>> => (dispatch, getState) =>
  defer(() => {
    const state = getState();
    const wanted = state.lessonsPrivate.since ? [] : lessonsInProgress(state);
    return from(wanted.filter((id) => !isLessonKnown(state, id))).pipe(
      mergeMap((id) => dispatch(fetchAhead(id))),
    );
  });
