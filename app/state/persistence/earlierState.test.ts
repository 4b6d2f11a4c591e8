/*
 * Starts the app on a state file of another version and compares the store with what that file
 * should give. The first test replays a stored log by hand with applyChange; the second writes
 * malformed records itself. Both kill the app before they touch the file, since its writer works
 * on the same one.
 */
import { readFileSync } from 'node:fs';
import { mapValues } from '@meridane/core/common/collection';
import { fastUpdatePersitedData, getKeptAside } from '@meridane/core/state/persistence';
import { writeText } from '@meridane/platform/files';
import { setSecret } from '@meridane/platform/secureStore';
import { killApp, startApp, stateFile } from '@meridane/tests/device';
import { openStore } from '@meridane/tests/openStore';
import { expect, it, vi } from 'vitest';
import { applyChange, type Change } from './changes';
import { openStateLog } from './stateLog';

/** As a phone has left it in December 2026, with everything that learners make, sent and unsent. */
const stored = readFileSync(new URL('fixtures/december2026.txt', import.meta.url), 'utf8');

/**
 * A null counts as a record here, as typeof null is 'object'; texts, numbers and flags are
 * dropped.
 */
const isRecords = ([name, value]: [string, unknown]): boolean =>
  typeof value === 'object' && name !== 'confirmedMeanwhile';

/** What is stored of a slice, without how far its requests have come. */
const recordsOf = (slice: object): object => Object.fromEntries(Object.entries(slice).filter(isRecords));

it('brings back all records from a state that an earlier version has stored', async () => {
  const { store, server } = await openStore();
  await killApp();
  await writeText(stateFile(), stored);
  // The id must be that of the user in the fixture: for another one, tokenFor gives null and the
  // start logs out the restored user.
  await setSecret('userProfile.token', JSON.stringify(['5f3c1a20d4b8e2a7c9110002', 'token']));
  await startApp(server.url);

  const known: Record<string, object> = {};
  for (const line of stored.trim().split('\n')) {
    // The number and the group mark are skipped and lines apply in file order, so the fixture must
    // hold whole groups that follow on.
    const [, , ...changes]: [number, number, ...Change[]] = JSON.parse(line);
    for (const change of changes) applyChange(known, change);
  }
  const { keptAside, ...slices } = known;
  expect(getKeptAside()).toEqual(keptAside);
  expect(store.getState()).toMatchObject(mapValues(slices, recordsOf));
});

it('gives records their shape that an earlier version has stored as they came', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const { store, server } = await openStore({ as: 'learner' });
  await fastUpdatePersitedData();
  await killApp();
  const log = await openStateLog(stateFile());
  const run = { _lessonId: 'lesson' };
  // A version that differs from the current one sends the slices through storedInShape.
  await log.write({
    ...log.restored,
    version: 'an earlier one',
    tips: { tips: { odd: { cid: 'odd', notion: { name: {} }, _categoryIds: 'none' }, lost: { notion: {} } } },
    lessonsActive: { lessonsActiveTemp: { lesson: { ...run, score: '20', answers: [null] } } },
  });
  await startApp(server.url);
  // The odd tip loses its fields of the wrong kind; the lost one, which has no cid, goes
  // altogether.
  expect(store.getState().tips.tips).toEqual({ odd: { cid: 'odd', notion: {} } });
  expect(store.getState().lessonsActive.lessonsActiveTemp).toEqual({
    lesson: { ...run, score: 20, answers: [] },
  });
});
