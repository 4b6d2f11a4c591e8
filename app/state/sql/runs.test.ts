import { ensureChapters } from '@meridane/core/lessons/ensureChapters';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { markContentAsRead } from '@meridane/core/progress/actions';
import { retryLesson } from '@meridane/core/progress/run';
import { pointsWon } from '@meridane/core/progress/score';
import { FETCH_ACTIVE_LESSONS, STORE_FINISHED_RUNS } from '@meridane/core/state/actionTypes';
import { resolvedAction } from '@meridane/core/state/lifecycle';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { syncTempData } from '@meridane/core/sync/synchronisation';
import { readText } from '@meridane/platform/files';
import { openDatabase } from '@meridane/platform/sql';
import { emptyDatabases } from '@meridane/platform/sql/index.node';
import { mergingOf, runsOf } from '@meridane/server/routes/activeLessons';
import { diskAtRest, stateFile } from '@meridane/tests/device';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { expect, test, vi } from 'vitest';
import { configureStore } from '../configureStore';
import { buildReducers } from '../reducers';
import { keepRunsApart } from './runs';

const finishedIn = ({ store }: OpenedStore) =>
  Object.values(store.getState().lessonsActive.lessonsActive).filter(({ achieved }) => achieved === 100);

const playedIn = ({ store }: OpenedStore, lessonId: string) => {
  const lesson = getLessonFromId(store.getState(), lessonId);
  return { points: pointsWon(lesson, lesson?.lessonActive), answers: lesson?.lessonActive?.answers };
};

/** A learner whose finished runs lie apart since the last start of the app, and what one of them held. */
async function withRunsApart() {
  const opened = await openStore({ as: 'second learner' });
  await run(fetchAll());
  const known = finishedIn(opened).find(({ answers = [] }) => answers.length > 1);
  const lessonId = known?._lessonId ?? '';
  const played = playedIn(opened, lessonId);
  expect(played.points).toBeGreaterThan(0);
  await opened.restart();
  opened.store.dispatch({ type: STORE_FINISHED_RUNS });
  await expect.poll(() => finishedIn(opened).every(({ isKeptApart }) => isKeptApart)).toBe(true);
  await opened.restart();
  return { ...opened, opened, lessonId, played };
}

test('what was done in finished runs leaves the state, and can still be seen offline', async () => {
  const { opened, server, lessonId, played, restart } = await withRunsApart();
  expect(finishedIn(opened).flatMap(({ answers = [] }) => answers)).toEqual([]);
  await server.close();
  await run(ensureChapters(lessonId));
  expect(playedIn(opened, lessonId)).toEqual(played);
  // What was only read is not written once more.
  const { length } = await readText(stateFile());
  await restart();
  expect((await readText(stateFile())).slice(length)).not.toContain(lessonId);
});

test('a run that is begun anew before it was read goes to the server whole', async () => {
  const { store, server, lessonId, played } = await withRunsApart();
  const lesson = getLessonFromId(store.getState(), lessonId);
  if (!lesson?.lessonActive) throw new Error('The run is gone');
  store.dispatch(retryLesson(lesson, lesson.lessonActive));
  await run(syncTempData());
  const [sent] = server.received('POST /user/active-lessons/archive/*');
  expect(sent.body).toMatchObject({ answers: played.answers });
  expect(sent.body).not.toHaveProperty('isKeptApart');
  const history = store.getState().lessonsActive.lessonsActiveHistory[lessonId];
  expect(history[lesson.lessonActive._id ?? '']).toMatchObject({ archived: true, answers: played.answers });
});

test('a run that is changed after the device has lost it takes nothing from a server that merges nothing', async () => {
  const { store, server, lessonId, played } = await withRunsApart();
  await emptyDatabases();
  mergingOf(server.state).isOn = false;
  const held = store.getState().lessonsActive.lessonsActive[lessonId];
  store.dispatch(markContentAsRead(undefined, held, 'chapter'));
  await run(syncTempData());
  expect(runsOf(server.state).get(held.clientId ?? '')).toMatchObject({ answers: played.answers });
});

test('what the device has lost comes from the server, and is kept again', async () => {
  const { opened, lessonId, played, restart } = await withRunsApart();
  await emptyDatabases();
  await run(ensureChapters(lessonId));
  expect(playedIn(opened, lessonId)).toEqual(played);
  await restart();
  expect(opened.store.getState().lessonsActive.lessonsActive[lessonId].isKeptApart).toBeUndefined();
});

test('a lesson that is being opened keeps what was done in it', async () => {
  const opened = await openStore({ as: 'second learner' });
  const { store, server, restart } = opened;
  await run(fetchAll());
  const [lessonId, other] = finishedIn(opened)
    .filter(({ answers = [] }) => answers.length > 1)
    .map(({ _lessonId }) => _lessonId);
  const played = playedIn(opened, lessonId);
  await restart();
  await emptyDatabases();
  let deliver = () => {};
  const until = new Promise<void>((resolve) => {
    deliver = resolve;
  });
  server.disturb(`GET /user/lessons/${lessonId}/chapters`, { kind: 'delay', until });
  const opening = run(ensureChapters(lessonId));
  await diskAtRest();
  store.dispatch({ type: STORE_FINISHED_RUNS });
  await expect.poll(() => store.getState().lessonsActive.lessonsActive[other].isKeptApart).toBe(true);
  deliver();
  await opening;
  expect(playedIn(opened, lessonId)).toEqual(played);
});

test('what the database refuses stays in the state', async () => {
  const transaction = vi.fn().mockResolvedValueOnce(undefined).mockRejectedValue(new Error('full'));
  const database = { ...openDatabase('refusal'), transaction };
  const store = configureStore([keepRunsApart(database)])(buildReducers());
  const run = { _id: 'r', _lessonId: 'a', achieved: 100, answers: [{ _questionId: 'q', values: [1] }] };
  store.dispatch(resolvedAction(FETCH_ACTIVE_LESSONS, { results: [run] }, undefined));
  store.dispatch({ type: STORE_FINISHED_RUNS });
  await expect.poll(() => transaction.mock.calls.length).toBe(2);
  await diskAtRest();
  expect(store.getState().lessonsActive.lessonsActive).toEqual({ a: run });
});
