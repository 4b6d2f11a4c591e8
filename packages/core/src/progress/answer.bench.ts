/*
 * Measures what storing one answer costs when the store already holds few or many finished
 * lessons. For each size, a store is filled once through the app's own reducers and one more
 * lesson is started in it; the timed function then dispatches replies to that lesson alone. The
 * replies are the same for both sizes, so a difference in time comes from what else the store
 * holds.
 */
import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { bench, describe } from 'vitest';
import type { LessonRecord } from '../lessons/records';
import { FETCH_ACTIVE_LESSONS, FETCH_ACTIVE_LESSONS_HISTORY } from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import type { ActiveLesson } from './records';
import { replyQuizz } from './replies';
import { startLesson } from './run';
import { selectActiveLesson } from './selectors';

const question = (_id: string) => ({ _id, type: 'simple' as const, choices: [{ value: 1, good: true }] });
const lesson: LessonRecord = {
  _id: 'played',
  chapters: Array.from({ length: 10 }, (_, i) => ({
    _id: `chapter ${i}`,
    quizz: { lifeNumber: 3, questions: [question(`${i} a`), question(`${i} b`)] },
  })),
};

/** A run through a lesson of ten chapters, as the server gives it. */
const run = (lessonId: string, attempt: number): ActiveLesson => ({
  _id: `${lessonId} ${attempt}`,
  clientId: `client ${lessonId} ${attempt}`,
  _lessonId: lessonId,
  achieved: 100,
  lastDate: '2026-01-01T00:00:00.000Z',
  answers: Array.from({ length: 20 }, (_, i) => ({ _questionId: `${lessonId} ${i}`, values: [1] })),
});

/** A learner with this many finished lessons, three earlier runs of each, and one lesson being played. */
function learner(lessons: number) {
  const store = configureStore()(buildReducers());
  const ids = Array.from({ length: lessons }, (_, i) => `lesson ${i}`);
  // Attempt 4 keeps the ids of these runs apart from those of the history below, which uses 1 to
  // 3.
  const results = ids.map((id) => run(id, 4));
  store.dispatch(resolvedAction(FETCH_ACTIVE_LESSONS, { results }, undefined));
  for (const _id of ids) {
    const runs = [1, 2, 3].map((attempt) => run(_id, attempt));
    // With 2000 lessons, this and the dispatch above send 8000 runs of 20 answers each through the
    // reducers before any timing starts.
    store.dispatch(resolvedAction(FETCH_ACTIVE_LESSONS_HISTORY, runs, { _id }));
  }
  store.dispatch(startLesson({ _id: 'learner' }, lesson));
  return store;
}

describe('recording an answer', () => {
  for (const lessons of [20, 2000]) {
    const store = learner(lessons);
    const opened = selectActiveLesson(store.getState(), 'played');
    let turn = 0;
    bench(`with ${lessons} lessons stored`, () => {
      if (!opened) throw new Error('Not started');
      // Goes from 1 to 9 and then to 0, so successive replies land in different chapters, and
      // after ten turns the same questions come round again.
      turn = (turn + 1) % 10;
      store.dispatch(replyQuizz(lesson, opened, question(`${turn} a`), turn, [1], 'quizz'));
    });
  }
});
