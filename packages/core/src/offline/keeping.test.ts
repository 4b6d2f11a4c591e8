import * as files from '@meridane/platform/files';
import { typeOfFile } from '@meridane/platform/mediaTypes';
import { openDatabase } from '@meridane/platform/sql';
import { drills } from '@meridane/server/content/lessons/drills';
import { firstSaturday } from '@meridane/server/content/lessons/firstSaturday';
import { sampleContent } from '@meridane/server/content/sample';
import type { Lesson } from '@meridane/server/content/types';
import { openWithDownloads } from '@meridane/tests/downloading';
import { run } from '@meridane/tests/openStore';
import { expect, onTestFinished, test, vi } from 'vitest';
import { fetchAllPrivateLessonsSinceLastUpdate } from '../lessons/thunks';
import { finishActiveLesson } from '../progress/actions';
import { PULL_INITIAL_LESSON_FROM_DB, UPDATE_ALLOWED_MAX_FILE_SIZE } from '../state/actionTypes';
import { getDownloadFilesProgress } from './cache';
import { fetchSingleFile } from './downloads';
import { offlineFolder } from './localPaths';
import { downloadLessonMedias, updateAllowedMaxFileSize } from './thunks';

/** The media of the sample: pictures by their mere name. */
const pathOf = (name: string) => (name.includes('/') ? name : `pictures/${name}.png`);

/** A learner whose lessons have only these pictures. */
async function openWith(pictures: Readonly<Record<string, readonly string[]>>) {
  const sample = sampleContent();
  const [pattern] = sample.lessons;
  const picture = (name: string) => ({
    type: 'site' as const,
    url: `{media}/${pathOf(name)}`,
    mimetype: typeOfFile(pathOf(name)),
  });
  const teach = (_id: string, names: readonly string[], lastUpdate = '2026-01-01'): Lesson => ({
    ...pattern,
    _id,
    lastUpdate,
    images: [],
    icons: [],
    chapters: [{ _id: `${_id}-1`, type: 'standard', name: _id, iconsPreview: names.map(picture) }],
  });
  const lessons = Object.entries(pictures).map(([_id, names]) => teach(_id, names));
  const app = await openWithDownloads({ content: { ...sample, lessons } });
  const { server, store, offline, media } = app;
  const url = (name: string) => media(pathOf(name));
  return {
    ...app,
    url,
    /** Of the lessons' pictures. */
    there: () =>
      Object.entries(offline().files)
        .filter(([, { priority }]) => !priority)
        .map(([address]) => address)
        .sort(),
    urls: (...names: readonly string[]) => names.map(url).sort(),
    fetchLessons: () => run(fetchAllPrivateLessonsSinceLastUpdate()),
    setLimit: (megabytes: number) => store.dispatch(updateAllowedMaxFileSize(megabytes)),
    progress: () => getDownloadFilesProgress(store.getState()),
    /** In place of the lesson, or beside the others. */
    put: (id: string, names: readonly string[], lastUpdate: string) => {
      const { lessons: taught } = server.state.content;
      const at = taught.findIndex(({ _id }) => _id === id);
      taught.splice(at < 0 ? taught.length : at, at < 0 ? 0 : 1, teach(id, names, lastUpdate));
    },
    withdraw: (id: string) => {
      const { lessons: taught } = server.state.content;
      taught.splice(
        taught.findIndex(({ _id }) => _id === id),
        1,
      );
    },
  };
}

const HOUR = 3_600_000;

test('a file that never comes holds nothing up, and is asked for less and less', async () => {
  const app = await openWith({ a: ['rose', 'ladder'], b: ['paint'] });
  const { server, progress, there, urls, until, pass, restart, startDownloads, store } = app;
  server.disturb('GET /media/pictures/rose.png', { kind: 'lose', when: 'before' });
  const asked = () => server.received('GET /media/pictures/rose.png').length;
  await app.fetchLessons();
  startDownloads();
  await until(() => expect(progress()).toBe(100));
  expect(there()).toEqual(urls('ladder', 'paint'));
  const before = asked();
  for (let minute = 0; minute < 60; minute += 1) {
    pass(HOUR / 60);
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
  expect(asked() - before).toBeGreaterThan(2);
  expect(asked() - before).toBeLessThan(12);

  await restart();
  startDownloads();
  app.put('c', ['drill'], '2026-01-02');
  expect(progress()).toBe(100);
  await app.fetchLessons();
  await until(() => expect(there()).toEqual(urls('drill', 'ladder', 'paint')));
  await until(() => expect(progress()).toBe(100));
  expect(store.getState().lessonsChapters.chapters).toEqual({});
});

test('a file that is alone in not coming is told from a missing network', async () => {
  const { server, progress, until, startDownloads, put, fetchLessons } = await openWith({ a: ['ladder'] });
  await fetchLessons();
  startDownloads();
  await until(() => expect(progress()).toBe(100));
  server.disturb('GET /media/pictures/rose.png', { kind: 'lose', when: 'before' });
  put('b', ['rose'], '2026-01-02');
  await fetchLessons();
  expect(progress()).toBeLessThan(100);
  await until(() => expect(progress()).toBe(100));
});

test('a full device stops the downloads, says so once, and they go on when there is room', async () => {
  const app = await openWith({ a: ['rose', 'ladder'] });
  const room = vi.spyOn(files, 'freeRoom').mockResolvedValue(1_000_000);
  onTestFinished(() => room.mockRestore());
  await app.fetchLessons();
  app.startDownloads();
  await app.until(() => expect(room.mock.calls.length).toBeGreaterThan(5));
  const archive = { fileUrl: app.url('rose'), fileExtension: 'zip', ids: ['a'] };
  await expect(run(fetchSingleFile(archive))).rejects.toThrow('no room');
  expect(app.requested()).toEqual([]);
  expect(app.progress()).toBe(100);
  expect(app.store.getState().notificationSystem.notifications).toHaveLength(1);
  room.mockResolvedValue(1_000_000_000);
  await app.until(() => expect(app.there()).toEqual(app.urls('ladder', 'rose')));
});

test('the files of a withdrawn lesson go, but not those that another one shows', async () => {
  const app = await openWith({ a: ['rose', 'ladder'], b: ['ladder', 'paint'] });
  const { there, urls, until, restart, startDownloads } = app;
  await app.fetchLessons();
  startDownloads();
  await until(() => expect(there()).toEqual(urls('ladder', 'paint', 'rose')));
  await until(() => expect(app.progress()).toBe(100));
  await restart();
  startDownloads();
  app.withdraw('a');
  await app.fetchLessons();
  await until(() => expect(there()).toEqual(urls('ladder', 'paint')));
  await restart();
  startDownloads();
  app.put('b', ['paint'], '2026-01-02');
  await app.fetchLessons();
  await until(() => expect(there()).toEqual(urls('paint')));
  const names = await files.list(offlineFolder());
  expect(names.filter((name) => name.endsWith('.png'))).toHaveLength(Object.keys(app.offline().files).length);
});

test('chapters that are still in the database bring no files of a withdrawn lesson back', async () => {
  const app = await openWith({ a: ['rose'], b: ['paint'] });
  await app.fetchLessons();
  app.startDownloads();
  await app.until(() => expect(app.there()).toEqual(app.urls('paint', 'rose')));
  app.withdraw('a');
  await app.fetchLessons();
  await app.until(() => expect(app.there()).toEqual(app.urls('paint')));
  await app.restart();
  // As at each start of a learner who is logged in.
  app.store.dispatch({ type: PULL_INITIAL_LESSON_FROM_DB });
  await vi.waitFor(() => expect(app.store.getState().lessonsChapters.chapters).toHaveProperty('b'), 10_000);
  expect(app.waiting()).toEqual([]);
  expect(app.there()).toEqual(app.urls('paint'));
});

test('the cache never holds more than its limit, and what had no room comes when there is some', async () => {
  // Between 8 and 35 kilobytes each.
  const names = ['cover', 'rose', 'ladder', 'paint', 'drill', 'lamp', 'apron', 'keys', 'bits', 'tag'];
  const app = await openWith({ a: names });
  const { offline, there, urls, until, restart, startDownloads } = app;
  const used = () => Object.values(offline().files).reduce((sum, { size }) => sum + size, 0);
  app.setLimit(0.07);
  await app.fetchLessons();
  startDownloads();
  await until(() => expect(app.progress()).toBe(100));
  expect(used()).toBeLessThanOrEqual(0.07);
  expect(used()).toBeGreaterThan(0.04);
  await restart();
  startDownloads();
  app.setLimit(100);
  await until(() => expect(there()).toEqual(urls(...names)));

  app.setLimit(0.05);
  await until(() => expect(there()).not.toEqual(urls(...names)));
  await restart();
  startDownloads();
  app.setLimit(100);
  await until(() => expect(there()).toEqual(urls(...names)));
});

test('a picture that was replaced under its address comes anew once its lesson has changed', async () => {
  const app = await openWith({ a: ['rose', 'ladder'] });
  const { there, urls, url, until, restart, startDownloads, contentOf } = app;
  await app.fetchLessons();
  startDownloads();
  await until(() => expect(there()).toEqual(urls('ladder', 'rose')));
  app.server.disturb('GET /media/pictures/rose.png', {
    kind: 'answer',
    status: 200,
    text: 'a new rose',
    type: 'image/png',
  });
  app.put('a', ['rose', 'ladder'], '2026-01-02');
  await app.fetchLessons();
  await restart();
  startDownloads();
  const isNew = async () => expect(String(await contentOf(url('rose')))).toBe('a new rose');
  await vi.waitFor(isNew, 10_000);
  const answers = (name: string) =>
    app.server.received(`GET /media/pictures/${name}.png`).map(({ status }) => status);
  await until(() =>
    expect([answers('rose'), answers('ladder')]).toEqual([
      [200, 200],
      [200, 304],
    ]),
  );
});

test('at a start the largest films of finished lessons go, as long as the cache is above its limit', async () => {
  const films = ['lift-a-box', 'prune-a-rose', 'round-the-shop', 'water-seedlings'].map(
    (name) => `films/${name}.mp4`,
  );
  const [lift, prune, round, water] = films;
  const app = await openWith({ done: [lift, prune, water], open: [round, water] });
  const { store, offline, url, until, restart, startDownloads } = app;
  const there = () => films.filter((name) => offline().files[url(name)]);
  const used = () => Object.values(offline().files).reduce((sum, { size }) => sum + size, 0);
  await app.fetchLessons();
  // It was opened here, and finished on another device.
  await store.dispatch(downloadLessonMedias('done'));
  store.dispatch(finishActiveLesson({ _lessonId: 'done', achieved: 100 }));
  startDownloads();
  await app.untilAllIsThere();
  await restart();
  startDownloads();
  await app.untilAllIsThere();
  expect(there()).toEqual(films);

  // The largest one of the finished lesson is enough.
  const limit = used() - 0.05;
  store.dispatch({ type: UPDATE_ALLOWED_MAX_FILE_SIZE, size: limit });
  for (const _start of [1, 2]) {
    await restart();
    expect(there()).toEqual([lift, round, water]);
    startDownloads();
    await until(() => expect(app.progress()).toBe(100));
    expect(there()).toEqual([lift, round, water]);
  }
  expect(used()).toBeLessThanOrEqual(limit);
});

test('what the questions of finished lessons show and play stays, however full the cache is', async () => {
  const lessons = [firstSaturday, drills];
  const app = await openWithDownloads({ content: { ...sampleContent(), lessons } });
  await run(fetchAllPrivateLessonsSinceLastUpdate());
  for (const { _id } of lessons) app.store.dispatch(finishActiveLesson({ _lessonId: _id, achieved: 100 }));
  app.startDownloads();
  await app.untilAllIsThere();
  const before = Object.keys(app.offline().files);
  const podcast = app.media('sounds/three-drills.wav');
  expect(before).toEqual(expect.arrayContaining([podcast, app.media('sounds/door-bell.wav')]));

  app.store.dispatch({ type: UPDATE_ALLOWED_MAX_FILE_SIZE, size: 0 });
  const left = before.filter((url) => url !== podcast);
  await app.restart();
  expect(Object.keys(app.offline().files)).toEqual(left);
  // A lesson whose chapters got lost is fetched again, but its sounds would find no room.
  await openDatabase('kavrimo-training-lesson-table.db').transaction((sql) => sql('DELETE FROM Chapters'));
  await app.restart();
  expect(Object.keys(app.offline().files)).toEqual(left);
});
