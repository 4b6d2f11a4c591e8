import { EMPTY } from 'rxjs';
import { now } from '../common/clock';
import { type JoinedLesson, lessonToPlay } from '../lessons/joinedLesson';
import {
  ARCHIVE_ACTIVE_LESSON,
  RESET_ACTIVE_LESSON,
  RESET_POMODORO_SESSION_DURATION,
  UPDATE_POMODORO_SESSION_DURATION,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { addPointsForLessonSuccess } from '../users/creditPoints';
import { updateTargetTime } from '../users/targetTime';
import { createActiveLesson, finishActiveLesson, type Queued } from './actions';
import { createActiveLesson as newActiveLesson, resetActiveLesson } from './factories';
import type { ActiveLesson } from './records';
import { getCurrentLessonActive, selectActiveLesson } from './selectors';
import { isFinished, isLaterRun, isOtherRun } from './traits';

type LessonToStart = Pick<JoinedLesson, '_id' | 'badge' | 'chapters' | 'lessonActive' | 'lessonAchieved'>;

/** Starts a lesson that the learner has never started; any other stays as it is. */
export const startLesson =
  (
    user: { readonly _id?: string },
    lesson: LessonToStart | null | undefined,
    targetTimeMinutes?: number | null,
    lessonSessionId?: string | null,
  ): Thunk<Queued> =>
  (dispatch, getState) => {
    if (!lesson) throw new Error('cannot start a lesson that does not exist');
    // The lesson object may be older than the run: a second press comes before the screen is drawn again.
    const isStarted =
      lesson.lessonActive || lesson.lessonAchieved || selectActiveLesson(getState(), lesson._id);
    if (isStarted) return EMPTY;
    if (targetTimeMinutes) dispatch(updateTargetTime(targetTimeMinutes));
    const run = newActiveLesson(user, lessonToPlay(getState(), lesson), null, lessonSessionId);
    return dispatch(createActiveLesson(run));
  };

interface Run {
  readonly lessonActive: ActiveLesson;
  readonly lesson?: Partial<Pick<JoinedLesson, '_id' | 'useExternalResults'>> | null;
}

/**
 * Finishes a run through a lesson, or the learner's side of a battle, and credits it. Finish screens call this
 * whenever they open: a run that is finished already stays as it is.
 */
export const finishLesson =
  ({ lessonActive, lesson }: Run): Thunk =>
  (dispatch) => {
    // The result comes from outside the app.
    if (lesson?.useExternalResults) return;
    const current = dispatch(getCurrentLessonActive(lessonActive)) ?? lessonActive;
    if (isFinished(current) || isLaterRun(current, lessonActive)) return;
    dispatch(addPointsForLessonSuccess());
    dispatch(finishActiveLesson({ ...current, achieved: 100 }));
  };

/**
 * Puts the learner's run aside, for the server to keep, and begins a new one. Another run that was finished beside it, on
 * another device, would take the place of the new one.
 */
export const retryLesson =
  (lesson: LessonToStart, lessonActive: ActiveLesson, lessonSessionId?: string | null): Thunk =>
  (dispatch, getState) => {
    const current = dispatch(getCurrentLessonActive(lessonActive)) ?? lessonActive;
    // A second press finds the new run, which must not be put aside in its turn.
    if (isLaterRun(current, lessonActive)) return;
    const timestamp = now();
    const { lessonsActiveHistory, lessonsActiveArchiveTemp } = getState().lessonsActive;
    const left = [current, ...Object.values(lessonsActiveArchiveTemp)];
    const others = Object.values(lessonsActiveHistory[current._lessonId] ?? {}).filter(
      (run) => !run.archived && left.every((known) => isOtherRun(run, known)),
    );
    for (const activeLesson of [current, ...others])
      dispatch({ type: ARCHIVE_ACTIVE_LESSON, activeLesson, timestamp });
    dispatch({
      type: RESET_ACTIVE_LESSON,
      activeLesson: resetActiveLesson(lessonToPlay(getState(), lesson), current, lessonSessionId),
      oldActiveLesson: current,
      timestamp,
    });
  };

export const updatePomodoroSessionDuration =
  (minutes: number, startTime: number | null = null): Thunk =>
  (dispatch) => {
    dispatch({ type: UPDATE_POMODORO_SESSION_DURATION, duration: minutes * 60_000, startTime });
  };

export const resetPomodoroSessionDuration = (): Thunk => (dispatch) => {
  dispatch({ type: RESET_POMODORO_SESSION_DURATION });
};
