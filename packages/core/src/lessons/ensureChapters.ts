import { concat, defer, EMPTY, type Observable } from 'rxjs';
import { lacksContent } from '../progress/keptApart';
import { fetchLostContent } from '../progress/thunks';
import type { Thunk } from '../state/store';
import { pullChapters } from './actions';
import { doesLessonHaveChapters } from './completion';
import { getLessonFromId } from './selectors';
import { fetchLessonChapters } from './thunks';

/** Gets a lesson's chapters into the state: from the device, else from the server. */
export const ensureChapters =
  (lessonId: string): Thunk<Observable<unknown>> =>
  (dispatch, getState) => {
    const lesson = () => getLessonFromId(getState(), lessonId);
    const { token } = getState().userProfile;
    // The read of the device also ends when its user leaves.
    const isWanted = () => getState().userProfile.token === token && !doesLessonHaveChapters(lesson());
    return concat(
      dispatch(pullChapters([lessonId])),
      // The chapters wait for what was done in them.
      defer(() =>
        isWanted() && lacksContent(getState(), lessonId) ? dispatch(fetchLostContent(lessonId)) : EMPTY,
      ),
      defer(() => (isWanted() ? dispatch(fetchLessonChapters(lessonId)) : EMPTY)),
    );
  };
