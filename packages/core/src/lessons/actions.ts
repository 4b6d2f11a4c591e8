import { Observable } from 'rxjs';
import {
  DISMISS_QUIZZ_HELP,
  DISPLAY_QUIZZ_HELP,
  PULL_LESSON_LIST_FROM_DB,
  PULL_LESSONS_FROM_DB,
} from '../state/actionTypes';
import { SELECT_LESSON_TO_SUGGEST_CONTENT } from '../state/appActionTypes';
import type { Thunk } from '../state/store';

/** Brings the lesson's chapters from the device's database into the state. */
export const lessonDisplayed =
  (lessonId: string): Thunk =>
  (dispatch) => {
    dispatch({ type: PULL_LESSONS_FROM_DB, lessonId });
  };

/** The same for any number of lessons; the stream ends when all that the database has of them is in the state. */
export const pullChapters =
  (lessonIds: readonly string[]): Thunk<Observable<never>> =>
  (dispatch, getState) =>
    new Observable((reading) => {
      const { chapters } = getState().lessonsChapters;
      const missing = lessonIds.filter((lessonId) => !chapters[lessonId]);
      if (missing.length === 0) reading.complete();
      else dispatch({ type: PULL_LESSON_LIST_FROM_DB, lessonIds: missing, onRead: () => reading.complete() });
    });

export const selectLessonToSuggestContent = (lessonId: string) =>
  ({ type: SELECT_LESSON_TO_SUGGEST_CONTENT, lessonId }) as const;

export const dismissTutorialLesson = () => ({ type: DISMISS_QUIZZ_HELP }) as const;

let quizHelpOffered = false;

/** Offers the help on quizzes to someone without points, once in a run of the app. */
export const tentativelyDisplayQuizzHelp = (): Thunk => (dispatch, getState) => {
  if (quizHelpOffered || getState().userProfile.points) return;
  quizHelpOffered = true;
  dispatch({ type: DISPLAY_QUIZZ_HELP });
};
