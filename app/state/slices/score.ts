/*
 * Stores scores by group and rankings by lesson, along with their loading states. The full score
 * list and the single group score share one status, while each lesson's ranking has its own, so
 * rankings can load side by side.
 */
import { keyBy } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import { FETCH_GROUP_SCORE, FETCH_LESSON_RANKING, FETCH_SCORES } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialScore, type ScoreState } from '@meridane/core/state/slices/score';
import { followStatus, resetWithUser, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

/**
 * Copies the map as well as the state, which leaves the status of other lessons as it was.
 */
const withLessonStatus = (
  state: ScoreState,
  lessonId: string,
  status: ScoreState['loadingStatusByCapsule'][string],
): ScoreState => ({
  ...state,
  loadingStatusByCapsule: { ...state.loadingStatusByCapsule, [lessonId]: status },
});

export const score = sliceReducer(initialScore, (on) => {
  followStatus(on, FETCH_SCORES, 'status');
  // The list replaces the known scores: a group it omits disappears, and equal entries keep their
  // objects.
  on(resolve(FETCH_SCORES), (state, { payload }) => ({
    ...state,
    scores: replaceWith(state.scores, keyBy(payload, 'groupId')),
    status: 'loading-success',
  }));
  followStatus(on, FETCH_GROUP_SCORE, 'status');
  // A single score adds or overwrites its own group and leaves the others.
  on(resolve(FETCH_GROUP_SCORE), (state, { payload }) => ({
    ...state,
    scores: { ...state.scores, [payload.groupId]: payload },
    status: 'loading-success',
  }));
  on(FETCH_LESSON_RANKING, (state, { payload }) => withLessonStatus(state, payload.lessonId, 'loading'));
  // The lesson id is taken from the request data, as the payload is stored whole.
  on(resolve(FETCH_LESSON_RANKING), (state, { payload, originalData: { lessonId } }) => ({
    ...withLessonStatus(state, lessonId, 'loaded'),
    scoreByCapsule: { ...state.scoreByCapsule, [lessonId]: payload },
  }));
  on(reject(FETCH_LESSON_RANKING), (state, { originalData }) =>
    withLessonStatus(state, originalData.lessonId, 'loading-error'),
  );
  restoreSlice(on, 'score', initialScore);
  resetWithUser(on, initialScore);
});
