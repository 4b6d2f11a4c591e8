import type { Lesson } from '@meridane/server/content/types';
import { ratingsOf, sharesOf } from '@meridane/server/routes/lessons';
import type { LearningServer } from '@meridane/server/server';
import { longestPageOf } from '@meridane/server/state';
import { diskAtRest } from '@meridane/tests/device';
import { type OpenedStore, openStore, run, runAll } from '@meridane/tests/openStore';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startLesson } from '../progress/run';
import {
  CHANGE_OWNER_MEMBER_ID,
  INVALIDATE_CACHE,
  PULL_INITIAL_LESSON_FROM_DB,
  SAVE_CHAPTERS,
} from '../state/actionTypes';
import * as publicThunks from './publicThunks';
import { getAvailablePrivateLessons, getLessonFromId, getVisibleLessons } from './selectors';
import * as thunks from './thunks';

let server: LearningServer;
let store: OpenedStore['store'];
let restart: OpenedStore['restart'];
let maya: string;
let otherId: string;

function teach(_id: string, lastUpdate: string, more: Partial<Lesson> = {}): void {
  const [account] = server.state.accounts.values();
  const { lessons } = server.state.content;
  const chapters = [1, 2].map((n) => ({
    _id: `${_id}-${n}`,
    type: 'standard' as const,
    name: `${n}`,
    content: 'two words',
  }));
  const lesson = { _id, lastUpdate, title: _id, lang: 'en', status: 'online', chapters, ...more };
  const known = lessons.findIndex((other) => other._id === _id);
  lessons.splice(known < 0 ? lessons.length : known, 1, {
    _accessingUserGroupIds: account?.groups ?? [],
    ...lesson,
  });
}

beforeEach(async () => {
  ({ server, store, restart } = await openStore({ as: 'learner' }));
  server.state.content.lessons.length = 0;
  const [account, other] = server.state.accounts.values();
  maya = account?._id ?? '';
  otherId = other?._id ?? '';
});
afterEach(() => expect(server.complaints()).toEqual([]));

test('fetches what changed, keeps chapters apart, and has everything after a restart without network', async () => {
  teach('a', '2026-01-02');
  teach('b', '2026-01-01', { duration: 90 });
  const [[lessons, deleted] = []] = await runAll(thunks.fetchAllPrivateLessonsSinceLastUpdate());
  expect(lessons).toEqual(store.getState().lessonsPrivate.lessonsPrivate);
  expect(deleted).toEqual([]);
  expect(store.getState().lessonsPrivate).toMatchObject({
    lessonsPrivate: { a: { chapters: [], duration: 2 }, b: { chapters: [], duration: 90 } },
    since: '2026-01-02',
    loading: false,
    hasFetchLessons: true,
  });

  teach('c', '2026-01-03');
  server.state.content.lessons.splice(0, 1);
  await run(thunks.fetchAllPrivateLessonsSinceLastUpdate());
  const queries = server.received('GET /user/lessons/private/200/1').map(({ query }) => query);
  expect(queries).toEqual([
    { status: 'online', alreadyAccessedTracksIds: '' },
    { status: 'online', alreadyAccessedTracksIds: '', since: '2026-01-02' },
  ]);
  expect(Object.keys(store.getState().lessonsPrivate.lessonsPrivate)).toEqual(['b', 'c']);

  const { lessonsPrivate } = store.getState();
  await restart();
  store.dispatch({ type: PULL_INITIAL_LESSON_FROM_DB });
  await diskAtRest();
  expect(store.getState().lessonsPrivate.lessonsPrivate).toEqual(lessonsPrivate.lessonsPrivate);
  expect(Object.keys(store.getState().lessonsChapters.chapters).sort()).toEqual(['a', 'b', 'c']);
  expect(Object.values(store.getState().lessonsChapters.chapters.c ?? {})).toMatchObject([
    { _id: 'c-1', index: 1 },
    { _id: 'c-2', index: 2 },
  ]);
});

test('nobody waits for the list of downloads to see the lessons', async () => {
  const images = [{ type: 'site' as const, url: 'https://media.example/a.jpg', mimetype: 'image/jpeg' }];
  teach('a', '2026-01-02', { images });
  const queuedFiles = () => store.getState().offlineFiles.filesToDownload.flatMap(Object.keys);
  const whenSeen = new Promise((resolve) => {
    const leave = store.subscribe(() => {
      if (!store.getState().lessonsPrivate.lessonsPrivate.a) return;
      leave();
      resolve(queuedFiles());
    });
  });
  await run(thunks.fetchAllPrivateLessons());
  expect([await whenSeen, queuedFiles()]).toEqual([[], ['https://media.example/a.jpg']]);
});

test('a failed fetch leaves the lessons and their date', async () => {
  teach('a', '2026-01-02');
  await run(thunks.fetchAllPrivateLessons());
  const before = store.getState().lessonsPrivate;
  server.disturb('GET /user/lessons/private/*/*', { kind: 'refuse', status: 500 }, 1);
  await expect(run(thunks.fetchAllPrivateLessonsSinceLastUpdate())).rejects.toMatchObject({ status: 500 });
  expect(store.getState().lessonsPrivate).toEqual(before);
  expect(store.getState().loadingStatus.lessons).toBe('loading-error');
});

test('what has come of a list that breaks off is stored and queued before its failure is told', async () => {
  for (let n = 0; n < 61; n += 1) {
    const images = [{ type: 'site' as const, url: `https://media.example/${n}.jpg`, mimetype: 'image/jpeg' }];
    teach(`lesson-${n}`, '2026-01-02', { images });
  }
  longestPageOf(server.state).length = 60;
  server.disturb('GET /user/lessons/private/200/2', { kind: 'refuse', status: 500 }, 1);
  const held = () => {
    const { lessonsPrivate, offlineFiles } = store.getState();
    return [lessonsPrivate.lessonsPrivate, ...offlineFiles.filesToDownload].map(
      (kept) => Object.keys(kept).length,
    );
  };
  const whenTold = new Promise((resolve) => {
    store.subscribe(() => store.getState().loadingStatus.lessons === 'loading-error' && resolve(held()));
  });
  await expect(run(thunks.fetchAllPrivateLessons())).rejects.toMatchObject({ status: 500 });
  expect(await whenTold).toEqual([60, 60]);
  expect(store.getState().lessonsPrivate.since).toBeNull();
});

const answerWith = (answer: unknown) =>
  server.disturb('GET /user/lessons/private/*/*', { kind: 'refuse', status: 200, answer }, 1);

test.each([
  [{ _id: 'odd', icons: [null] }],
  [{ _id: 'odd', images: {} }],
  [{ _id: 'odd', chapters: [null] }],
  [{ _id: 'odd', chapters: 'none' }],
  [{ _id: 'odd', chapters: [{ content: 7 }] }],
  [null],
])('the lesson %j costs no other, now or at the next start', async (odd) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  answerWith({ results: [odd, { _id: 'a', chapters: [{ _id: 'c' }] }], deleted: null });
  await run(thunks.fetchAllPrivateLessons());
  const held = { lessonsPrivate: { a: { _id: 'a' } }, loading: false };
  expect(store.getState().lessonsPrivate).toMatchObject(held);
  await restart();
  expect(store.getState().lessonsPrivate).toMatchObject(held);
});

test('an answer that is no list ends the loading', async () => {
  answerWith({ results: 7 });
  await expect(run(thunks.fetchAllPrivateLessons())).rejects.toThrow();
  expect(store.getState().lessonsPrivate.loading).toBe(false);
  expect(store.getState().loadingStatus.lessons).toBe('loading-error');
});

test('lessons of an organisation that the user has left meanwhile are not stored', async () => {
  teach('a', '2026-01-02');
  const fetching = runAll(thunks.fetchAllPrivateLessons());
  store.dispatch({ type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'another' });
  expect(await fetching).toEqual([]);
  expect(store.getState().lessonsPrivate).toMatchObject({ lessonsPrivate: {}, since: null });
  expect(store.getState().loadingStatus.lessons).not.toBe('loading');
});

test('asks for each thing where the server has it', async () => {
  teach('a', '2026-01-02', { category: 'x', categories: ['x'], author: { _userId: 'w' } });
  teach('b', '2026-01-01', { category: 'x' });
  teach('c', '2026-01-01', { visibility: 'catalog', _accessingUserGroupIds: [] });
  teach('d', '2026-01-01', { _externalId: '7' });
  store.dispatch({ type: SAVE_CHAPTERS, chapters: { a: {} } });
  await run(thunks.fetchCatalogSinceLastUpdate());
  await run(thunks.refreshExternalPrivateLessons([]));
  await run(thunks.fetchLessonChapters('a'));
  await run(thunks.fetchLessonRecommandations('a'));
  await run(thunks.fetchLessonsActiveHistory('a'));
  await run(thunks.fetchRankingOnCapsule('a'));
  await run(thunks.fetchLesson('b'));
  const state = store.getState();
  expect(Object.keys(state.lessonsCatalog.lessons)).toEqual(['c']);
  expect(Object.keys(state.lessonsExternal.lessons)).toEqual(['d']);
  expect(state.lessonsChapters.chapters.a).toMatchObject([{ _id: 'a-1' }, { _id: 'a-2' }]);
  expect(state.lessonRecommandations.relatedContent.a?.lessons).toMatchObject([{ _id: 'b' }]);
  expect(state.lessonsPrivate.lessonsPrivate.b?.chapters).toHaveLength(2);

  await run(thunks.fetchLessonUsers('a', 'JO'));
  await run(thunks.fetchLessonUsers('a', null, 1));
  expect(server.received('GET /user/lessons/*/users').map(({ query }) => query)).toEqual([
    { search: 'jo' },
    { search: '', maxResults: '1' },
  ]);

  await run(thunks.rateLesson({ _lessonId: 'a', _memberId: maya, type: 'review', score: 4 }));
  expect([...ratingsOf(server.state).values()]).toEqual([{ lessonId: 'a', score: 4 }]);
  const share = store.dispatch(thunks.createLessonToShare('a', otherId));
  expect(store.getState().lessonsShare.lessonsSharedTemp).toEqual({ [share.clientId]: share });
  await run(thunks.sendLessonShared(share));
  expect(sharesOf(server.state).size).toBe(1);
  expect(store.getState().lessonsShare.lessonsSharedTemp).toEqual({});

  await run(publicThunks.fetchLesson('a'));
  await run(publicThunks.fetchCategoryLessons('x'));
  await run(publicThunks.fetchLessonForAuthors('w'));
});

test('gives the public lessons page by page, but for the last one', async () => {
  for (let i = 0; i < 70; i++) teach(`lesson ${i}`, '2026-01-01');
  const pages = await runAll(publicThunks.fetchLessons());
  expect(pages.map((page) => page.length)).toEqual([30, 30]);
  expect(server.received('GET /public/lessons/30/3')).toHaveLength(1);
});

test('a lesson that a push has opened is listed once it is begun, or comes with the learner’s own', async () => {
  teach('own', '2026-01-01');
  teach('foreign', '2026-01-01', { _accessingUserGroupIds: ['others'] });
  const listed = () => getVisibleLessons(store.getState()).map(({ _id }) => _id);
  await run(thunks.fetchAllPrivateLessonsSinceLastUpdate());
  await run(thunks.fetchLesson('own'));
  await run(thunks.fetchLesson('foreign'));
  await run(thunks.fetchLesson('foreign'));
  expect(listed()).toEqual(['own']);
  expect(getAvailablePrivateLessons(store.getState())).toHaveLength(1);

  const lesson = getLessonFromId(store.getState(), 'foreign');
  if (!lesson) throw new Error('The push could not open its lesson');
  store.dispatch(startLesson(store.getState().userProfile, lesson));
  expect(listed()).toEqual(['own', 'foreign']);
  store.dispatch({ type: INVALIDATE_CACHE });
  teach('late', '2026-01-01');
  await run(thunks.fetchLesson('late'));
  expect(listed()).not.toContain('late');
  await run(thunks.fetchAllPrivateLessonsSinceLastUpdate());
  expect(listed()).toContain('late');
});
