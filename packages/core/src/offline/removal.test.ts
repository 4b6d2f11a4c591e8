import { exists, makeFolder, writeText } from '@meridane/platform/files';
import { firstValueFrom, forkJoin } from 'rxjs';
import { expect, test } from 'vitest';
import { REMOVE_OFFLINE_FILES } from '../state/actionTypes';
import { initialState, type RootState } from '../state/rootState';
import { dispatchTo } from '../state/testing';
import { getLocalPathFromState, offlineFolder } from './localPaths';
import { removeOfflineFile } from './removal';

const URL = 'https://media.example/cover.jpg';
const file = { size: 1, fileExtension: 'jpg', date: 0, priority: false, ids: [] };
const holding = (localFileName: string): RootState => ({
  ...initialState,
  offlineFiles: { ...initialState.offlineFiles, files: { [URL]: { ...file, localFileName } } },
});

async function setUp(localFileName: string) {
  const path = `${offlineFolder()}/${localFileName}`;
  await makeFolder(offlineFolder());
  await writeText(path, 'broken');
  const actions: unknown[] = [];
  const dispatch = dispatchTo((action) => actions.push(action));
  const state = holding(localFileName);
  const removeIt = (brokenPath?: string) => removeOfflineFile(URL, brokenPath)(dispatch, () => state);
  return { path, actions, state, removeIt };
}

test('a broken copy that several pictures report is removed once', async () => {
  const { path, actions, state, removeIt } = await setUp('a.jpg');
  const broken = getLocalPathFromState(state, URL) ?? undefined;
  await firstValueFrom(forkJoin([removeIt(broken), removeIt(broken), removeIt()]));
  expect(actions).toEqual([{ type: REMOVE_OFFLINE_FILES, payload: [URL] }]);
  expect(await exists(path)).toBe(false);
});

test('a late report of an earlier copy leaves the new one', async () => {
  const { path, actions, removeIt } = await setUp('new.jpg');
  await firstValueFrom(removeIt(`file://${offlineFolder()}/old.jpg`));
  expect(actions).toEqual([]);
  expect(await exists(path)).toBe(true);
});
