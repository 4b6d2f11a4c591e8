import { runsOf } from '@meridane/server/routes/activeLessons';
import { holdBack } from '@meridane/tests/login';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { fetchAll } from '../sync/fetchAll';
import { getAllOngoingLessons, getLessonFromId } from './selectors';

/** A learner's first login, with a lesson in progress. */
async function logIn() {
  const { store, server } = await openStore({ as: 'learner' });
  const { lessons } = server.state.content;
  const { _id: learner } = store.getState().userProfile;
  const begun = [...runsOf(server.state).values()].filter(({ _userId }) => _userId === learner);
  const place = lessons.findIndex(({ _id }) =>
    begun.some(({ _lessonId, achieved }) => _lessonId === _id && Number(achieved) !== 100),
  );
  const lesson = lessons[place];
  if (!lesson) throw new Error('The learner has no lesson in progress');
  const late = (request: `GET /${string}`) => ({
    release: holdBack(server, request),
    isAsked: () => server.received(request).length > 0,
  });
  return {
    store,
    list: late('GET /user/lessons/private/*/*'),
    alone: late(`GET /user/lessons/${lesson._id}`),
    /** From now on the server tells of the lesson as it was, or as it has become. */
    tell: (version: 'before' | 'later') => {
      const later = { ...lesson, title: 'Later', lastUpdate: new Date().toISOString() };
      lessons.splice(place, 1, version === 'later' ? later : lesson);
    },
    shown: () => getAllOngoingLessons(store.getState()).some(({ _id }) => _id === lesson._id),
    title: () => getLessonFromId(store.getState(), lesson._id)?.title,
  };
}

test('the lessons in progress stand there before the list of all lessons has come', async () => {
  const { store, list, alone, shown } = await logIn();
  const fetching = run(fetchAll());
  alone.release();
  await expect.poll(shown).toBe(true);
  expect(store.getState().lessonsPrivate.loading).toBe(true);
  list.release();
  await fetching;
  const { lessonsPrivate } = store.getState().lessonsPrivate;
  expect(Object.values(lessonsPrivate).filter(({ fetchedAlone }) => fetchedAlone)).toEqual([]);
});

test.each([
  ['the list', 'list'],
  ['the answer about it alone', 'alone'],
] as const)('a lesson keeps its later version when %s is late with an earlier one', async (_name, late) => {
  const phone = await logIn();
  const fetching = run(fetchAll());
  await expect.poll(phone[late].isAsked).toBe(true);
  phone.tell('later');
  (late === 'list' ? phone.alone : phone.list).release();
  await expect.poll(phone.title).toBe('Later');
  phone.tell('before');
  phone[late].release();
  await fetching;
  expect(phone.title()).toBe('Later');
});
