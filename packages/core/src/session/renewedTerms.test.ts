/*
 * Follows one share from its refusal for renewed terms, through the portal and the acceptance,
 * until it goes out, and counts the configuration requests to show that repeated refusals do not
 * repeat the question.
 */
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { fetchConfig } from '../design/thunks';
import { createLessonToShare } from '../lessons/thunks';
import { canShowTosPortal } from '../portals/selectors';
import { syncTempData } from '../sync/synchronisation';
import { acceptCgus, fetchUser } from '../users/thunks';

test('terms that are renewed while the app runs are shown once, and their acceptance lets the work out', async () => {
  const { server, store } = await openStore({ as: 'learner' });
  await run(fetchConfig());
  await run(fetchUser());
  // One above the version the app knows, or 1 if it knows none; accepting the one below leaves
  // nothing due at first.
  const version = (store.getState().appContext.tosVersion ?? 0) + 1;
  await run(acceptCgus(version - 1));
  const isDue = () => canShowTosPortal(store.getState());
  expect(isDue()).toBe(false);

  const answer = { code: 'MUST_AGREE_WITH_TERMS_OF_SERVICE', params: { version } };
  const agree = server.disturb('POST /user/lessons/*/share/*', { kind: 'refuse', status: 403, answer });
  const { configurations, lessons } = server.state.content;
  configurations.splice(
    0,
    configurations.length,
    ...configurations.map((each) => ({ ...each, tosVersion: version })),
  );
  store.dispatch(createLessonToShare(lessons[0]?._id ?? '', [...server.state.accounts.keys()][1] ?? ''));
  const asked = () => server.received('GET /users/me/config').length;
  const before = asked();
  // The first reading fails, which makes `leadToTerms` forget that it asked. The next refusal asks
  // again, hence at most two more requests.
  server.disturb('GET /users/me/config', { kind: 'lose', when: 'before' }, 1);
  for (let i = 0; i < 3; i++) await run(syncTempData());
  await expect.poll(isDue).toBe(true);
  const read = asked();
  expect(read).toBeLessThanOrEqual(before + 2);
  // The portal is due by now, so further refusals return early and the count stays.
  for (let i = 0; i < 3; i++) await run(syncTempData());
  expect(asked()).toBe(read);

  agree();
  await run(acceptCgus(version));
  await run(syncTempData());
  expect(store.getState().lessonsShare.lessonsSharedTemp).toEqual({});
  expect(isDue()).toBe(false);
});
