/*
 * Follows the status of sessions whose lessons are not loaded, from a refused lesson request to a
 * complete fetch that clears it and lets sessions be listed.
 */
import { openStore, run } from '@meridane/tests/openStore';
import { catchError, EMPTY } from 'rxjs';
import { expect, test } from 'vitest';
import { fetchAllPrivateLessons } from '../lessons/thunks';
import { fetchAll } from '../sync/fetchAll';
import { getListedLiveSessions, getMissingSessionsStatus } from './selectors';
import { fetchLessonSessions } from './thunks';

test('sessions whose lessons could not be loaded are missing until these have come', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  server.disturb('GET /user/lessons/private/*/*', { kind: 'refuse', status: 500, answer: {} }, 1);
  // The refusal is swallowed here, or the run would reject and end the test before the sessions
  // are fetched.
  await run((dispatch) => dispatch(fetchAllPrivateLessons()).pipe(catchError(() => EMPTY)));
  await run(fetchLessonSessions());
  expect(getMissingSessionsStatus(store.getState())).toBe('loading-error');
  await run(fetchAll());
  expect(getMissingSessionsStatus(store.getState())).toBeNull();
  expect(getListedLiveSessions(store.getState())).not.toEqual([]);
});
