import { concatMap, defer, type Observable } from 'rxjs';
import { portions } from '../common/portions';
import type { QuestionRecord } from '../quizzes/records';
import {
  DISMISS_QUIZZ_HELP,
  DISPLAY_QUIZZ_HELP,
  PULL_LESSON_LIST_FROM_DB,
  PULL_LESSONS_FROM_DB,
  QUEUE_LESSON_RATING,
  READ_CHAPTERS_FROM_DB,
  WRITE_SUGGESTION,
} from '../state/actionTypes';
import { SELECT_LESSON_TO_SUGGEST_CONTENT } from '../state/appActionTypes';
import type { ById } from '../state/status';
import type { Thunk } from '../state/store';
import type { StoredChapters } from './records';
import type { LessonRating } from './sharing';

/** Brings the lesson's chapters from the device's database into the state. */
export const lessonDisplayed =
  (lessonId: string): Thunk =>
  (dispatch) => {
    dispatch({ type: PULL_LESSONS_FROM_DB, lessonId });
  };

/** So many lessons' chapters come into the state together: reading more would keep touches waiting. */
const LESSONS_AT_ONCE = 40;

/** The same for any number of lessons, as long as it is listened to. The stream gives a sign after each portion. */
export const pullChapters =
  (wanted: readonly string[]): Thunk<Observable<void>> =>
  (dispatch, getState) =>
    defer(() => {
      const { chapters } = getState().lessonsChapters;
      return portions(
        wanted.filter((lessonId) => !chapters[lessonId]),
        LESSONS_AT_ONCE,
      );
    }).pipe(
      concatMap(
        (lessonIds) =>
          new Promise<void>((onRead) => dispatch({ type: PULL_LESSON_LIST_FROM_DB, lessonIds, onRead })),
      ),
    );

/** For who needs chapters only once: those that just the device's database has come past the state. */
export const findChapters =
  (lessonIds: readonly string[]): Thunk<Promise<ById<StoredChapters>>> =>
  async (dispatch, getState) => {
    const { chapters } = getState().lessonsChapters;
    const held = Object.fromEntries(
      lessonIds.flatMap((id) => (chapters[id] ? [[id, chapters[id]] as const] : [])),
    );
    const missing = lessonIds.filter((id) => !chapters[id]);
    if (missing.length === 0) return held;
    const read = await new Promise<ById<StoredChapters>>((onRead) =>
      dispatch({ type: READ_CHAPTERS_FROM_DB, lessonIds: missing, onRead }),
    );
    return { ...held, ...read };
  };

export const selectLessonToSuggestContent = (lessonId: string) =>
  ({ type: SELECT_LESSON_TO_SUGGEST_CONTENT, lessonId }) as const;

/** Keeps the question that is being written, until it is proposed. */
export const writeSuggestion = (question: QuestionRecord) => ({ type: WRITE_SUGGESTION, question }) as const;

export const queueLessonRating = (rating: LessonRating) => ({ type: QUEUE_LESSON_RATING, rating }) as const;

export const dismissTutorialLesson = () => ({ type: DISMISS_QUIZZ_HELP }) as const;

let quizHelpOffered = false;

/** Offers the help on quizzes to someone without points, once in a run of the app. */
export const tentativelyDisplayQuizzHelp = (): Thunk => (dispatch, getState) => {
  if (quizHelpOffered || getState().userProfile.points) return;
  quizHelpOffered = true;
  dispatch({ type: DISPLAY_QUIZZ_HELP });
};
