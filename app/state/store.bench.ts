import type { LessonRecord } from '@meridane/core/lessons/records';
import { RESTORE_NAVIGATION_STATE } from '@meridane/core/state/actionTypes';
import { UPDATE_FILTER } from '@meridane/core/state/appActionTypes';
import { initialState } from '@meridane/core/state/rootState';
import { bench, describe } from 'vitest';
import { buildReducers } from './reducers';

const reduce = buildReducers();

function storedLessons(count: number) {
  const lessons: Record<string, LessonRecord> = {};
  for (let i = 0; i < count; i++) lessons[`lesson-${i}`] = { _id: `lesson-${i}`, title: `Lesson ${i}` };
  return { ...initialState, lessonsPrivate: { ...initialState.lessonsPrivate, lessonsPrivate: lessons } };
}

describe.each([20, 2000])('an action, with %i lessons stored', (count) => {
  const state = storedLessons(count);
  bench('that no slice handles', () => {
    reduce(state, { type: RESTORE_NAVIGATION_STATE, logged: true });
  });
  bench('that changes a filter', () => {
    reduce(state, { type: UPDATE_FILTER, filterKey: 'catalog', filter: 'social', value: 'featured' });
  });
});
