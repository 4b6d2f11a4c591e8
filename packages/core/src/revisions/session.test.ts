import { revisionsOf } from '@meridane/server/routes/revisions';
import { openStore, run, runAll } from '@meridane/tests/openStore';
import { expect, it } from 'vitest';
import { now, setClock } from '../common/clock';
import { getStore } from '../state/store';
import { fetchAll } from '../sync/fetchAll';
import { syncTempData } from '../sync/synchronisation';
import { availableQuizzes, currentRevisionQuizzes } from './pool';
import * as session from './session';
import { loadCompletedLessons } from './thunks';

const state = () => getStore().getState();

/** Gives the right answer to a question with one choice. */
function answerOne(): void {
  const question = currentRevisionQuizzes(state()).questions.find(({ type }) => type === 'simple');
  if (!question) throw new Error('There is no such question');
  const values = (question.choices ?? []).filter(({ good }) => good).map(({ value = null }) => value);
  getStore().dispatch(session.answerRevisionQuizz(question, values, question.lesson, question.chapter));
}

it('credits and sends a finished session once, and one that was left never', async () => {
  const { store, server } = await openStore({ as: 'second learner' });
  await run(fetchAll());
  await run(loadCompletedLessons());
  const { points = 0, _id = '' } = state().userProfile;

  const time = now();
  setClock(() => time);
  store.dispatch(session.startRevisionSession());
  answerOne();
  await run(syncTempData());
  store.dispatch(session.updateRevisionSessionDuration(150));
  store.dispatch(session.startRevisionSession());
  setClock();
  expect(state().revision).toMatchObject({ duration: 9_000_000, currentQuestionIndex: 0 });
  expect(state().revision.answers).toEqual({});

  const { questions } = currentRevisionQuizzes(state());
  answerOne();
  answerOne();
  expect(currentRevisionQuizzes(state()).questions).toBe(questions);
  store.dispatch(session.finishRevisionSession());
  store.dispatch(session.finishRevisionSession());
  server.disturb('POST /user/revision', { kind: 'twice' });
  await run(syncTempData());
  // The last record is now that of the session that was left.
  store.dispatch(session.finishRevisionSession());
  await run(syncTempData());

  expect(revisionsOf(server.state).map(({ answers }) => answers.length)).toEqual([1]);
  expect(state().userProfile.points).toBe(points + 1);
  expect(server.state.accounts.get(_id)?.profile.points).toBe(points + 1);
});

it('sends a second session also where the clock was set back to the beginning of the first', async () => {
  const { store, server, restart } = await openStore({ as: 'second learner' });
  const time = now();
  setClock(() => time);
  for (const _ of ['first', 'second']) {
    store.dispatch(session.startRevisionSession());
    store.dispatch(session.finishRevisionSession());
    await run(syncTempData());
    await restart();
  }
  setClock();
  expect(revisionsOf(server.state)).toHaveLength(2);
});

it('finds the questions again after a restart', async () => {
  const { restart } = await openStore({ as: 'second learner' });
  await run(fetchAll());
  await run(loadCompletedLessons());
  const pool = () => Object.keys(availableQuizzes(state()).questions);
  const before = pool();
  await restart();
  expect(pool()).toEqual([]);
  await runAll(loadCompletedLessons());
  expect(pool()).toEqual(before);
});

it.each([
  [25, 'minus25'],
  [50, 'minus50'],
  [50.1, 'minus75'],
  [75, 'minus75'],
  [76, 'plus75'],
])('%d percent get the message %s', (ratio, band) => {
  expect(session.successBandOf(ratio)).toBe(band);
});
