import { exists, list } from '@meridane/platform/files';
import * as interactions from '@meridane/platform/interactions';
import { sampleContent } from '@meridane/server/content/sample';
import { openWithDownloads } from '@meridane/tests/downloading';
import { holdBack } from '@meridane/tests/login';
import { run } from '@meridane/tests/openStore';
import { sizeOfMedia } from '@meridane/tests/sizeOfMedia';
import { NEVER } from 'rxjs';
import { expect, onTestFinished, test, vi } from 'vitest';
import { changeAppState } from '../context/device';
import { logout } from '../session/actionsLogout';
import { REHYDRATE_OFFLINE_FILES } from '../state/actionTypes';
import { initialOfflineFiles } from '../state/slices/offlineFiles';
import { fetchAll } from '../sync/fetchAll';
import { getDownloadFilesProgress, getNextFilesToDownload } from './cache';
import { fetchSingleFile, unfinishedFolder } from './downloads';
import { getPathFileName } from './filePaths';
import { getLocalPathFromState, offlineFolder } from './localPaths';
import { removeOfflineFile } from './removal';
import { downloadLessonMedias, removePriorityFromFilesWithId, updateAllowedMaxFileSize } from './thunks';

const FILM_SIZE = sizeOfMedia('films/lift-a-box.mp4');

const open = () => {
  const sample = sampleContent();
  const people = sample.people.map((person) => {
    const fields = { ...person.profile.fields, thumbnail_url: '{media}/pictures/keys.png' };
    return { ...person, profile: { ...person.profile, fields } };
  });
  return openWithDownloads({ content: { ...sample, people } });
};

test('all that lessons show and play is on the device, and is not asked for again after a restart', async () => {
  const {
    store,
    server,
    offline,
    queued,
    until,
    untilAllIsThere,
    media,
    requested,
    contentOf,
    startDownloads,
    restart,
  } = await open();
  await run(fetchAll());
  expect(getDownloadFilesProgress(store.getState())).toBe(0);
  startDownloads();
  await untilAllIsThere();
  expect(getDownloadFilesProgress(store.getState())).toBe(100);

  const urls = Object.keys(offline().files);
  const some = [
    'pictures/logo.png',
    'pictures/keys.png',
    'pictures/seedling.png',
    'pictures/secateurs.png',
    'films/lift-a-box.mp4',
    'sounds/door-bell.wav',
    'sounds/three-drills.wav',
  ];
  expect(urls).toEqual(expect.arrayContaining(some.map(media)));
  const remote = await Promise.all(
    urls.map(async (url) => new Uint8Array(await (await fetch(url)).arrayBuffer())),
  );
  const count = requested().length;

  await restart();
  expect(store.getState().offlineFiles.files).toHaveProperty([media('pictures/logo.png')]);
  startDownloads();
  await run(fetchAll());
  await until(() => expect(queued()).toEqual([]));
  expect(requested()).toHaveLength(count);

  await server.close();
  const local = await Promise.all(urls.map(contentOf));
  expect(local.map((content) => content?.length)).toEqual(remote.map((content) => content.length));
  expect(local.every((content, i) => Buffer.from(content ?? []).equals(remote[i] ?? []))).toBe(true);
});

test('downloads that a restart has interrupted go on', async () => {
  const { offline, queued, until, startDownloads, restart } = await open();
  await run(fetchAll());
  const wanted = queued().toSorted();
  await restart();
  startDownloads();
  await until(() => expect(Object.keys(offline().files).toSorted()).toEqual(wanted));
});

test('of several films each is kept before the next one is there, also while the app is away', async () => {
  const { store, server, offline, queued, until, startDownloads } = await open();
  await run(fetchAll());
  const [first, second, third] = queued().filter((url) => url.endsWith('.mp4'));
  const release = holdBack(server, `GET /media/films/${getPathFileName(second)}`);
  startDownloads();
  await until(() => expect(offline().files).toHaveProperty([first]));
  await until(() => expect(server.received('GET /media/films/*')).toHaveLength(2));

  store.dispatch(changeAppState('background'));
  const timers = vi.spyOn(interactions, 'interactionsSettled').mockReturnValue(NEVER);
  onTestFinished(() => timers.mockRestore());
  release();
  await until(() => expect(offline().files).toHaveProperty([second]));
  expect(offline().files).not.toHaveProperty([third]);
});

test.each([
  ['hook.mp3', 'audio/mp4', 'm4a'],
  ['hook.mp3', 'audio/x-m4a', 'm4a'],
  ['hook.m4a', 'video/mp4', 'mp4'],
  ['hook.M4A?part=1.2', 'application/octet-stream', 'm4a'],
  ['hook.mp3', 'application/octet-stream', 'mp3'],
  ['hook', 'binary/octet-stream', 'mp3'],
  ['hook.zip', 'audio/mpeg', 'mp3'],
])('the sound %s of type %s is kept as %s: iPhones go by the name', async (name, type, fileExtension) => {
  const { server, media } = await open();
  server.disturb('GET /media/sounds/*', { kind: 'answer', status: 200, text: 'sound', type });
  const wanted = { fileUrl: media(`sounds/${name}`), fileExtension: 'mp3', ids: ['a'] };
  const file = await run(fetchSingleFile(wanted));
  expect(file).toMatchObject({ fileExtension, localFileName: expect.stringMatching(`\\.${fileExtension}$`) });
});

test('without room only what the app needs comes, and the lesson that is opened', async () => {
  const { store, server, offline, waiting, waitingFirst, until, media, contentOf, startDownloads } =
    await open();
  await run(fetchAll());
  store.dispatch(updateAllowedMaxFileSize(0));
  startDownloads();
  await until(() => expect(waitingFirst()).toEqual([]));
  expect(contentOf(media('pictures/logo.png'))).not.toBeNull();
  expect(getDownloadFilesProgress(store.getState())).toBe(100);
  const film = media('films/lift-a-box.mp4');
  expect(waiting()).toContain(film);

  const lifting = server.state.content.lessons.find((lesson) =>
    JSON.stringify(lesson).includes('lift-a-box'),
  );
  await store.dispatch(downloadLessonMedias(lifting?._id ?? ''));
  await until(() => expect(waitingFirst()).toEqual([]));
  expect(offline().files[film]).toMatchObject({
    priority: true,
    fileExtension: 'mp4',
    size: FILM_SIZE / 1e6,
  });
  expect(contentOf(media('films/prune-a-rose.mp4'))).toBeNull();

  await run(removePriorityFromFilesWithId(lifting?._id ?? ''));
  expect(offline().files[film]?.priority).toBe(false);
  expect(await contentOf(film)).toHaveLength(FILM_SIZE);
});

test.each([
  ['is not there', { kind: 'refuse', status: 404 }, 'never'],
  ['is forbidden', { kind: 'refuse', status: 403 }, 'never'],
  ['comes too fast for the server', { kind: 'refuse', status: 429 }, 'later'],
  ['makes the server fail', { kind: 'refuse', status: 500 }, 'later'],
  [
    'comes as a web page',
    { kind: 'answer', status: 200, text: '<p>Hotel', type: 'text/html; charset=utf-8' },
    'later',
  ],
  ['gets lost', { kind: 'lose', when: 'before' }, 'later'],
  ['is cut off', { kind: 'lose', when: 'after' }, 'later'],
] as const)('a file that %s keeps no other back', async (_, disturbance, comes) => {
  const { server, offline, queued, until, media, contentOf, startDownloads } = await open();
  await run(fetchAll());
  const logo = media('pictures/logo.png');
  const end = server.disturb('GET /media/pictures/logo.png', disturbance);
  const others = queued().length - 1;
  startDownloads();
  await until(() => expect(Object.keys(offline().files)).toHaveLength(others));
  const asked = () => server.received('GET /media/pictures/logo.png').length;
  if (comes === 'later') await until(() => expect(asked()).toBeGreaterThan(2));
  expect(contentOf(logo)).toBeNull();
  const names = (await list(offlineFolder())).filter((name) => name.includes('.'));
  expect(names).toHaveLength(others);
  end();
  if (comes === 'later') {
    await until(() => expect(contentOf(logo)).not.toBeNull());
    expect(await contentOf(logo)).toHaveLength(10586);
  } else {
    await run(fetchAll());
    expect(queued()).toEqual([]);
    expect(asked()).toBe(1);
  }
});

test('a long time without network does not end the downloads', async () => {
  const { server, offline, until, untilAllIsThere, requested, startDownloads } = await open();
  await run(fetchAll());
  const end = server.disturb('GET /media/*/*', { kind: 'lose', when: 'before' });
  startDownloads();
  await until(() => expect(requested().length).toBeGreaterThan(31 * 10));
  expect(offline().files).toEqual({});
  end();
  await untilAllIsThere();
});

test('a broken copy gives way to the remote file and comes back', async () => {
  const { store, until, untilAllIsThere, media, contentOf, startDownloads } = await open();
  await run(fetchAll());
  startDownloads();
  await untilAllIsThere();
  const film = media('films/lift-a-box.mp4');
  const path = getLocalPathFromState(store.getState(), film) ?? '';
  await run(removeOfflineFile(film));
  expect(contentOf(film)).toBeNull();
  expect(await exists(path.replace('file://', ''))).toBe(false);
  await until(() => expect(contentOf(film)).not.toBeNull());
  expect(await contentOf(film)).toHaveLength(FILM_SIZE);
});

test('a lower limit takes the largest files', async () => {
  const { store, offline, waiting, until } = await open();
  const row = (size: number, priority = false) => ({
    url: `https://cdn/${size}`,
    size,
    localFileName: `${size}.mp4`,
    fileExtension: 'mp4',
    date: 0,
    priority,
    ids: ['lesson'],
  });
  store.dispatch({ type: REHYDRATE_OFFLINE_FILES, payload: [row(50), row(300), row(150)] });
  store.dispatch(updateAllowedMaxFileSize(100));
  await until(() => expect(offline().cacheSizeUsed).toBe(200));
  expect(Object.keys(offline().files)).toEqual(['https://cdn/50', 'https://cdn/150']);
  expect(waiting()).toContain('https://cdn/300');
  expect(getNextFilesToDownload(store.getState(), 10).filter(({ priority }) => !priority)).toEqual([]);
});

test('a logout leaves nothing, not even of a download on its way; the next user starts afresh', async () => {
  const {
    store,
    server,
    logIn,
    offline,
    queued,
    until,
    untilAllIsThere,
    media,
    requested,
    contentOf,
    startDownloads,
    restart,
  } = await open();
  await run(fetchAll());
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  server.disturb('GET /media/pictures/logo.png', { kind: 'delay', until: released }, 1);
  startDownloads();
  await until(() => expect(requested()).toHaveLength(10));
  store.dispatch(logout());
  await until(() => expect(offline()).toBe(initialOfflineFiles));
  release();
  await until(() => expect(queued()).toEqual([]));
  expect(await exists(offlineFolder())).toBe(false);
  expect(await exists(unfinishedFolder())).toBe(false);
  await restart();
  expect(offline().files).toEqual({});

  await logIn('learner');
  await run(fetchAll());
  startDownloads();
  await untilAllIsThere();
  expect(await contentOf(media('pictures/logo.png'))).toHaveLength(10586);
});

test('what somebody needs now waits for no long row of other files, however many are on the device', async () => {
  const { store, server, media, requested, queued, until, startDownloads } = await open();
  await run(fetchAll());
  const payload = Array.from({ length: 10_000 }, (_, i) => ({
    url: `file ${i}`,
    size: 0,
    localFileName: `${i}.png`,
    fileExtension: 'png',
    date: 1,
    priority: false,
    ids: ['lesson'],
  }));
  store.dispatch({ type: REHYDRATE_OFFLINE_FILES, payload });
  const release = holdBack(server, 'GET /media/*/*', Number.POSITIVE_INFINITY);
  startDownloads();
  await until(() => expect(requested()).toHaveLength(10));
  // The last one of a lesson that waits.
  const nameOf = (url: string) => url.slice(media('').length);
  const lessonWith = (url: string) =>
    server.state.content.lessons.find((lesson) => JSON.stringify(lesson).includes(nameOf(url)));
  const last = queued().findLast(lessonWith) ?? '';
  expect(queued().indexOf(last)).toBeGreaterThan(25);
  await store.dispatch(downloadLessonMedias(lessonWith(last)?._id ?? ''));
  release();
  await until(() => expect(store.getState().offlineFiles.files).toHaveProperty([last]));
  expect(requested().findIndex(({ path }) => path.endsWith(nameOf(last)))).toBeLessThan(20);
});
