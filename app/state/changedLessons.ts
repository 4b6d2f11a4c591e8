import { CHECK_LESSONS_MEDIAS, FETCH_LESSON, SAVE_LESSON_SHELL } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import type { RootState } from '@meridane/core/state/rootState';
import type { Middleware } from 'redux';
import { afterReducers, type StoreAccess } from './afterReducers';

/** Has the files of lessons compared with the server's once these lessons come in another version than the one known. */
export const checkFilesOfChangedLessons: Middleware = afterReducers((on) => {
  const check = (ids: readonly string[], { dispatch, getState }: StoreAccess, before: RootState) => {
    const { lessonsPrivate: known } = before.lessonsPrivate;
    const { lessonsPrivate: current } = getState().lessonsPrivate;
    const lessonIds = ids.filter((id) => known[id] && known[id].lastUpdate !== current[id]?.lastUpdate);
    if (lessonIds.length > 0) dispatch({ type: CHECK_LESSONS_MEDIAS, lessonIds });
  };
  on(SAVE_LESSON_SHELL, ({ lessons }, store, before) => check(Object.keys(lessons), store, before));
  on(resolve(FETCH_LESSON), ({ payload }, store, before) => check([payload._id], store, before));
});
