/*
 * Checks that a page that polls its run and a synchronisation pass, which both send the same run,
 * don't undo each other's work. The tests use a store joined to a test server that can delay or
 * refuse requests and lists what it received. They compare the requests sent with what the server,
 * and in one test the store, holds in the end.
 */
import { firstAid } from '@meridane/server/content/additions/webContent';
import { runsOf } from '@meridane/server/routes/activeLessons';
import { openStore, run, runAll } from '@meridane/tests/openStore';
import { firstValueFrom, lastValueFrom, Subject, tap, timer } from 'rxjs';
import { expect, test } from 'vitest';
import { getSynchronisationActions } from '../sync/sending';
import { syncTempData } from '../sync/synchronisation';
import { createActiveLesson, markContentAsRead } from './actions';
import type { ActiveLesson } from './records';
import { retryLesson } from './run';
import { selectActiveLesson } from './selectors';
import { pollOnLessonActive } from './thunks';

/**
 * It has no `_id`, so its first send is a POST. The tests never change this object: reading that
 * turns up in a request must have come from the store.
 */
const record: ActiveLesson = { _lessonId: firstAid._id, clientId: 'run' };
const CREATE = 'POST /user/active-lessons';
const UPDATE = 'PUT /user/active-lessons/*/';
const READ = { viewedContent: [{ _chapterId: 'chapter' }] };

test('tracked content sends the record as it is by then, until a send fails', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  await run(createActiveLesson(record));
  server.disturb(UPDATE, { kind: 'refuse', status: 500, answer: {} });

  // This runs after a successful send, so the chapter is marked between the POST and the PUT. The
  // refused PUT then ends the stream with an error, without which `lastValueFrom` would go on
  // waiting.
  const readOn = () => store.dispatch(markContentAsRead(firstAid, record, 'chapter'));
  await expect(
    lastValueFrom(store.dispatch(pollOnLessonActive(record)).pipe(tap(readOn))),
  ).rejects.toBeDefined();
  expect(server.received(CREATE)).toHaveLength(1);
  expect(server.received(UPDATE)).toMatchObject([{ body: READ }]);
});

test('a slow send of a page that is gone does not land on a newer one of the pass', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  await run(createActiveLesson(record));
  const slow = new Subject<void>();
  // `firstValueFrom` subscribes at once, which matters because a `Subject` doesn't replay a value
  // to those who come later.
  server.disturb(CREATE, { kind: 'delay', until: firstValueFrom(slow) }, 1);
  const page = store.dispatch(pollOnLessonActive(record)).subscribe();
  // The page may leave only when its request is under way, or there would be no slow send to wait
  // for.
  await expect.poll(() => server.received(CREATE)).toHaveLength(1);
  page.unsubscribe();

  store.dispatch(markContentAsRead(firstAid, record, 'chapter'));
  const pass = runAll(syncTempData());
  // Time enough for the pass to overtake, if it did not wait.
  await Promise.race([pass, firstValueFrom(timer(500))]);
  slow.next();
  await pass;
  // A single accepted PUT shows that the pass waited for the POST and then sent the reading as a
  // change to the stored run.
  await expect.poll(() => server.received(UPDATE).map(({ status }) => status)).toEqual([200]);
  expect(runsOf(server.state).get('run')).toMatchObject(READ);
  expect(selectActiveLesson(store.getState(), firstAid._id)).toMatchObject(READ);
});

test('a pass does not send its older copy after the page has sent a newer one', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  await run(createActiveLesson(record));
  // Taken before the chapter is marked as read, and run after the page has sent the newer state.
  const [[older]] = store.dispatch(getSynchronisationActions());
  store.dispatch(markContentAsRead(firstAid, record, 'chapter'));
  await firstValueFrom(store.dispatch(pollOnLessonActive(record)));

  await runAll(() => older);
  expect(runsOf(server.state).get('run')).toMatchObject(READ);
});

test('a pass does not send a run that was put aside after it began', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  await run(createActiveLesson(record));
  const [[older]] = store.dispatch(getSynchronisationActions());
  store.dispatch(retryLesson({ _id: firstAid._id }, record));

  await runAll(() => older);
  // The run was never sent before, so a pass that ignored the retry would show up here as a POST.
  expect(server.received(CREATE)).toEqual([]);
});

test('a run that has not changed here is polled without its history', async () => {
  const { store, server } = await openStore({ as: 'learner' });
  await run(createActiveLesson(record));
  // The pass brings the run to the server first, so the poll that follows has nothing new to tell,
  // yet still sends its one PUT.
  await run(syncTempData());
  await firstValueFrom(store.dispatch(pollOnLessonActive(record)));
  expect(server.received(UPDATE)).toHaveLength(1);
  expect(server.received('GET /user/lessons/*/lessons-active')).toEqual([]);
});
