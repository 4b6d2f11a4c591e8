import { readFileSync } from 'node:fs';
import { mapValues } from '@meridane/core/common/collection';
import { getKeptAside } from '@meridane/core/state/persistence';
import { writeText } from '@meridane/platform/files';
import { setSecret } from '@meridane/platform/secureStore';
import { killApp, startApp, stateFile } from '@meridane/tests/device';
import { openStore } from '@meridane/tests/openStore';
import { expect, it } from 'vitest';
import { applyChange, type Change } from './changes';

/** As a phone has left it in December 2026, with everything that learners make, sent and unsent. */
const stored = readFileSync(new URL('fixtures/december2026.txt', import.meta.url), 'utf8');

const isRecords = ([name, value]: [string, unknown]): boolean =>
  typeof value === 'object' && name !== 'confirmedMeanwhile';

/** What is stored of a slice, without how far its requests have come. */
const recordsOf = (slice: object): object => Object.fromEntries(Object.entries(slice).filter(isRecords));

it('brings back all records from a state that an earlier version has stored', async () => {
  const { store, server } = await openStore();
  await killApp();
  await writeText(stateFile(), stored);
  await setSecret('userProfile.token', JSON.stringify(['5f3c1a20d4b8e2a7c9110002', 'token']));
  await startApp(server.url);

  const known: Record<string, object> = {};
  for (const line of stored.trim().split('\n')) {
    const [, , ...changes]: [number, number, ...Change[]] = JSON.parse(line);
    for (const change of changes) applyChange(known, change);
  }
  const { keptAside, ...slices } = known;
  expect(getKeptAside()).toEqual(keptAside);
  expect(store.getState()).toMatchObject(mapValues(slices, recordsOf));
});
