import { sampleContent } from '@meridane/server/content/sample';
import type { Content } from '@meridane/server/content/types';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { expect, onTestFinished, test } from 'vitest';
import { fetchConfig } from '../design/thunks';
import { writeMessage } from '../discussions/actions';
import { writeSuggestion } from '../lessons/actions';
import { createLessonToShare } from '../lessons/thunks';
import { getLosses } from '../sync/queues';
import { resetSynchronisation, stopSynchronisation } from '../sync/synchronisation';
import { createNewTip } from '../tips/factories';
import { createLocalTip } from '../tips/localThunks';
import { leave, stay } from './leaving';

const SHARE = 'POST /user/lessons/*/share/*';

async function open(content?: Content) {
  const app = await openStore({ as: 'learner', content });
  const { store, server } = app;
  const [lesson] = server.state.content.lessons;
  const [colleague] = server.state.accounts.keys();
  return {
    ...app,
    share: () => store.dispatch(createLessonToShare(lesson._id, colleague)),
    step: () => store.getState().appContextNatif.leaving,
    isLoggedIn: () => !!store.getState().userProfile.token,
  };
}

const kinds = ({ store }: Pick<OpenedStore, 'store'>) => getLosses(store.getState()).map(({ kind }) => kind);

test('a logout sends first what waits, after what is on its way, and tells what it waits for', async () => {
  const { store, server, share, step, isLoggedIn } = await open();
  onTestFinished(() => store.dispatch(stopSynchronisation()));
  let answer = () => {};
  const until = new Promise<void>((resolve) => {
    answer = resolve;
  });
  server.disturb(SHARE, { kind: 'delay', until }, 1);
  share();
  store.dispatch(resetSynchronisation());
  await expect.poll(() => server.received(SHARE)).toHaveLength(1);
  share();
  store.dispatch(leave());
  await expect.poll(step).toBe('sending');
  expect(isLoggedIn()).toBe(true);
  answer();
  await expect.poll(isLoggedIn).toBe(false);
  expect(server.received(SHARE).map(({ status }) => status)).toEqual([200, 200]);
  expect(step()).toBeUndefined();
});

test('what the server does not take, or only the device has, is asked about', async () => {
  const app = await open();
  const { store, server, share, step, isLoggedIn } = app;
  const recover = server.disturb(SHARE, { kind: 'refuse', status: 500, answer: {} });
  share();
  store.dispatch(createLocalTip(createNewTip('information')));
  store.dispatch(writeMessage('lesson', { text: 'Half' }));
  store.dispatch(writeSuggestion({ title: 'Why' }));
  store.dispatch(leave());
  await expect.poll(step).toBe('asking');
  expect(kinds(app)).toEqual(['tip', 'discussion', 'lesson', 'suggestion']);
  store.dispatch(stay());
  expect([step(), isLoggedIn()]).toEqual([undefined, true]);

  recover();
  store.dispatch(leave());
  await expect.poll(step).toBe('asking');
  expect(kinds(app)).toEqual(['tip', 'discussion', 'suggestion']);
});

test('terms that are yet to be accepted let nothing out, so the question comes at once', async () => {
  const content = sampleContent();
  const { store, server, share, step, isLoggedIn, logIn } = await open({
    ...content,
    configurations: content.configurations.map((each) => ({ ...each, tosVersion: each.tosVersion + 1 })),
  });
  await run(fetchConfig());
  share();
  store.dispatch(leave());
  expect(step()).toBe('asking');
  expect(server.received(SHARE)).toEqual([]);
  // Its button would lie beneath the question.
  store.dispatch(leave());
  expect(isLoggedIn()).toBe(false);
  await logIn('learner');
  expect(Object.keys(store.getState().lessonsShare.lessonsSharedTemp)).toHaveLength(1);
});
