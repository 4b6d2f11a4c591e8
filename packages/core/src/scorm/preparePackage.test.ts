import { cacheFolder, documentFolder, list, remove } from '@meridane/platform/files';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test, vi } from 'vitest';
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
