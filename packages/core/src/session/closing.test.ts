import { openStore } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { logout } from './actionsLogout';
import { closeLeftSessions } from './closing';

test('a session that ended without network is closed at the next start, whoever is there by then', async () => {
  const { store, server, logIn, restart } = await openStore({ as: 'learner' });
  const sessions = () => [...server.state.sessions.keys()];
  const [left] = sessions();
  const recover = server.disturb('POST /logout', { kind: 'lose', when: 'before' });
  store.dispatch(logout());
  await expect.poll(() => server.received('POST /logout')).toHaveLength(1);
  await logIn('manager');
  const { token } = store.getState().userProfile;
  await restart();
  expect(sessions()).toEqual([left, token]);

  recover();
  // The server has forgotten it, too.
  server.state.sessions.delete(left);
  store.dispatch(closeLeftSessions());
  store.dispatch(closeLeftSessions());
  await expect.poll(() => store.getState().appContextNatif.leftSessions).toEqual([]);
  expect(store.getState().userProfile.token).toBe(token);
  expect(sessions()).toEqual([token]);
  expect(server.received('POST /logout')).toHaveLength(2);
});
