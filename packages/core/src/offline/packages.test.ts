import { cacheFolder, exists, list, makeFolder, readText, writeBytes } from '@meridane/platform/files';
import { strToU8, zipSync } from 'fflate';
import { lastValueFrom } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { FILE_UNZIPPED } from '../state/actionTypes';
import { initialState } from '../state/rootState';
import { dispatchTo } from '../state/testing';
import { unzipFile } from './packages';

const archive = `${cacheFolder()}/package.zip`;

/** Unpacks an archive of these files, each with its own name as its content; gives the folder that is told. */
async function unpack(names: readonly string[], lessonId = 'lesson'): Promise<string> {
  await makeFolder(cacheFolder());
  await writeBytes(archive, zipSync(Object.fromEntries(names.map((name) => [name, strToU8(name)]))));
  const dispatch = vi.fn();
  const zipLocalPath = `file://${archive}`;
  const unzipping = unzipFile({ zipLocalPath, lessonId, chapterId: 'page' });
  await lastValueFrom(unzipping(dispatchTo(dispatch), () => initialState));
  const [action] = dispatch.mock.lastCall ?? [];
  expect(action).toEqual({ type: FILE_UNZIPPED, zipPath: zipLocalPath, dir: expect.any(String) });
  return action.dir;
}

test('a package starts where its files are, also when a newer one takes the place of an older', async () => {
  expect(await unpack(['index.html', 'js/run.js'])).toBe('/lesson/page');
  expect(await readText(`${cacheFolder()}/lesson/page/js/run.js`)).toBe('js/run.js');
  expect(await unpack(['version 2/index.html', 'version 2/js/run.js'])).toBe('/lesson/page/version 2');
  expect(await list(`${cacheFolder()}/lesson/page`)).toEqual(['version 2']);
  expect(await unpack(['index.html'])).toBe('/lesson/page');
});

test('nothing is written or emptied outside the package’s own folder', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await expect(unpack(['index.html', '../../stray.html'])).rejects.toThrow('outside');
  expect(await exists(`${cacheFolder()}/stray.html`)).toBe(false);
  for (const id of ['..', '', 'a/../..']) await expect(unpack(['index.html'], id)).rejects.toThrow('folder');
  expect(await exists(archive)).toBe(true);
});
