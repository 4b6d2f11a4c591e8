import { MERGE_TOKEN } from '@meridane/server/content/additions/accounts';
import { openStore, runAll } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { checkMergeStatusAndFetchData } from './merge';

test.each([
  [404, 1],
  [500, 0],
])('a check that is refused with %i ends well, and fetches the profile %i times', async (status, fetches) => {
  const { server } = await openStore({ as: 'pending merge' });
  const before = server.received('GET /member/users/me').length;
  server.disturb('GET /token/*/custom-status', { kind: 'refuse', status, answer: {} });
  expect(await runAll(checkMergeStatusAndFetchData({ mergeTokenId: MERGE_TOKEN }))).toHaveLength(1);
  expect(server.received('GET /member/users/me')).toHaveLength(before + fetches);
});
