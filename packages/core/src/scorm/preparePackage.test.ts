import * as files from '@meridane/platform/files';
import { cacheFolder, documentFolder, list, remove } from '@meridane/platform/files';
import * as zip from '@meridane/platform/zip';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, onTestFinished, test, vi } from 'vitest';
import { preparePackage } from './preparePackage';

const ARCHIVE = 'GET /media/packages/*';

async function open() {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { store, server } = await openStore({ as: 'learner' });
  const url = `${server.url}/media/packages/fire-drill.zip`;
  const prepare = () => preparePackage({ url, lessonId: 'lesson', pageId: 'page' });
  return { store, server, prepare, downloads: () => server.received(ARCHIVE).length };
}

test('a package comes once, and only what has gone since is brought again', async () => {
  const { prepare, downloads } = await open();
  const folder = `${cacheFolder()}/lesson/page/Fire drill`;
  const [unzipped] = await Promise.all([run(prepare()), run(prepare())]);
  expect(unzipped).toEqual({ dir: '/lesson/page/Fire drill' });
  expect(await run(prepare())).toBe(unzipped);

  await remove(folder);
  await run(prepare());
  expect([await list(`${folder}/pages`), downloads()]).toEqual([expect.arrayContaining(['alarm.html']), 1]);

  await Promise.all([remove(folder), remove(`${documentFolder()}/offline`)]);
  await run(prepare());
  expect(downloads()).toBe(2);
});

test('a damaged archive is downloaded again, once for each opening', async () => {
  const { store, server, prepare, downloads } = await open();
  server.disturb(ARCHIVE, { kind: 'answer', status: 200, text: 'no archive', type: 'application/zip' }, 2);
  const first = store.dispatch(prepare()).subscribe();
  await vi.waitFor(() => expect(console.warn).toHaveBeenCalledTimes(3), 10_000);
  first.unsubscribe();
  expect(downloads()).toBe(2);
  await run(prepare());
  expect(downloads()).toBe(3);
});

test('an archive that could not be unpacked stays until another has come', async () => {
  const { store, server, prepare, downloads } = await open();
  await run(prepare());
  await remove(`${cacheFolder()}/lesson`);
  const unpack = vi.spyOn(zip, 'unpack');
  for (const _try of [1, 2]) unpack.mockRejectedValueOnce(new Error('The folder was cleared meanwhile'));
  onTestFinished(() => unpack.mockRestore());
  server.disturb(ARCHIVE, { kind: 'lose', when: 'before' });
  const first = store.dispatch(prepare()).subscribe();
  await vi.waitFor(() => expect(downloads()).toBeGreaterThan(2), 10_000);
  first.unsubscribe();
  expect(await run(prepare())).toEqual({ dir: '/lesson/page/Fire drill' });
});

test('an archive for whose files the device has no room is kept, and unpacked once there is some', async () => {
  const { store, prepare, downloads } = await open();
  const room = vi.spyOn(files, 'freeRoom').mockResolvedValue(1e9);
  // Something else fills the device meanwhile.
  const unpack = vi.spyOn(zip, 'unpack').mockImplementationOnce(async (_archive, folder) => {
    await files.makeFolder(folder);
    room.mockResolvedValue(1e6);
    throw new Error('no room');
  });
  onTestFinished(() => {
    for (const spy of [room, unpack]) spy.mockRestore();
  });
  const unzipped = run(prepare());
  const notices = () => store.getState().notificationSystem.notifications;
  await vi.waitFor(() => expect(notices()).toHaveLength(1), 10_000);
  const asked = room.mock.calls.length;
  await vi.waitFor(() => expect(room.mock.calls.length).toBeGreaterThan(asked + 1), 10_000);
  expect(await files.exists(`${cacheFolder()}/lesson/page`)).toBe(false);
  expect(unpack).toHaveBeenCalledTimes(1);
  room.mockResolvedValue(1e9);
  expect(await unzipped).toEqual({ dir: '/lesson/page/Fire drill' });
  expect([downloads(), notices().length]).toEqual([1, 1]);
});
