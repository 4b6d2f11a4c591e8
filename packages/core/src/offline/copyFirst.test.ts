import { openStore, run } from '@meridane/tests/openStore';
import { of, throwError } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { loadCopyFirst } from './copyFirst';
import { fetchSingleFile } from './downloads';
import { getLocalPathFromState } from './localPaths';

async function open() {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { store, server } = await openStore({ as: 'learner' });
  const url = `${server.url}/media/sounds/door-bell.wav`;
  const copy = () => getLocalPathFromState(store.getState(), url);
  await run(fetchSingleFile({ fileUrl: url, fileExtension: 'wav', ids: ['lesson'] }));
  const first = copy() ?? '';
  /** Gives where the sound came from in the end. */
  const load = (failing: readonly string[], breakdowns?: readonly string[]) => {
    const loadOne = (address: string) =>
      failing.includes(address) ? throwError(() => new Error('unreadable')) : of(address);
    return run(loadCopyFirst(url, loadOne, breakdowns));
  };
  return { url, copy, first, load };
}

test('a copy that can’t be loaded stays until the address itself has brought the file', async () => {
  const { url, copy, first, load } = await open();
  await expect(load([first, url])).rejects.toThrow('unreadable');
  expect(copy()).toBe(first);
  expect(await load([])).toBe(first);
  expect(await load([first])).toBe(url);
  await vi.waitFor(() => expect(copy()).toBeNull());
});

test('a copy that breaks off twice comes after the address, and still plays without network', async () => {
  const { url, copy, first, load } = await open();
  expect(await load([], [first])).toBe(first);
  expect(await load([url], [first, first])).toBe(first);
  expect(copy()).toBe(first);
  expect(await load([], [first, first])).toBe(url);
  await vi.waitFor(() => expect(copy()).toBeNull());
});
