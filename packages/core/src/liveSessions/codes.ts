import {
  catchError,
  defer,
  EMPTY,
  filter,
  map,
  type Observable,
  of,
  share,
  switchMap,
  throttleTime,
  throwError,
} from 'rxjs';
import type { LessonWithCategory } from '../lessons/joinedLesson';
import { getLessonFromSession, lessonDataSelector } from '../lessons/selectors';
import { searchLessonByCode } from '../lessons/traits';
import { startLesson } from '../progress/run';
import type { RequestError } from '../state/lifecycle';
import type { Thunk } from '../state/store';
import type { LessonSessionRecord } from './records';
import { currentLessonSessions } from './selectors';
import { getSessionByAccessCode, searchLiveSessionByCode } from './sessions';
import { fetchLessonSessionByCode } from './thunks';

/** What a code opens: a lesson, or a live session of it. */
export interface CodeMatch {
  readonly lesson: LessonWithCategory;
  readonly liveSession?: LessonSessionRecord;
}

type Lookup = Thunk<Observable<CodeMatch | undefined>>;

/** Looks on the device, and once more when the server has been asked. Only a request that fails is an error. */
const findSession =
  (
    code: string,
    pick: (sessions: readonly LessonSessionRecord[]) => LessonSessionRecord | undefined,
  ): Lookup =>
  (dispatch, getState) => {
    const look = (): CodeMatch | undefined => {
      const liveSession = pick(currentLessonSessions(getState()));
      const lesson = getLessonFromSession(lessonDataSelector(getState()).lessons, liveSession);
      return lesson && { lesson, liveSession };
    };
    const known = look();
    if (known) return of(known);
    return defer(() => dispatch(fetchLessonSessionByCode(code))).pipe(
      map(look),
      catchError((error: RequestError) => (error.status === 404 ? of(undefined) : throwError(() => error))),
    );
  };

export const searchFromTypedCode = (text: string): Lookup =>
  findSession(text, (sessions) => getSessionByAccessCode(sessions, text.toLowerCase()));

/** Lessons come first. Reading a lesson's code starts the lesson, which is what unlocks it. */
const searchFromScannedCode =
  (text: string): Lookup =>
  (dispatch, getState) => {
    const lesson = searchLessonByCode(lessonDataSelector(getState()).lessons, text);
    if (!lesson) return dispatch(findSession(text, (sessions) => searchLiveSessionByCode(sessions, text)));
    dispatch(startLesson(getState().userProfile, lesson));
    return of({ lesson });
  };

/** A camera reports a code many times a second. */
const READ_INTERVAL = 750;

/** What the texts that a scanner reads open. A newer read takes the place of one that is still being looked up. */
export const matchesOfReads =
  (reads: Observable<string>): Thunk<Observable<CodeMatch>> =>
  (dispatch) =>
    reads.pipe(
      filter((text) => !!text),
      throttleTime(READ_INTERVAL),
      switchMap((text) =>
        dispatch(searchFromScannedCode(text)).pipe(
          catchError(() => EMPTY),
          // The request goes on unheard, or its slice would stay "loading".
          share({ resetOnRefCountZero: false }),
        ),
      ),
      filter((match) => match !== undefined),
    );
