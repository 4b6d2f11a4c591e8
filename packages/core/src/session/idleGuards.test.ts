import { openStore, run } from '@meridane/tests/openStore';
import { afterEach, expect, it } from 'vitest';
import { setClock } from '../common/clock';
import { noteTouch } from '../context/actions';
import { changeAppState } from '../context/device';
import { fetchAllDesigns } from '../design/thunks';
import { toggleIsSharedDevice } from './actions';

const MINUTE = 60_000;

afterEach(() => setClock());

// It asks who is there after one minute, and for a new login after two.
it.each([
  ['the same person comes back', 0.5, {}],
  ['it is asked who is there', 1.5, { showIdentityCheckModal: true }],
  ['a new login is asked for', 300, { showNeedLoginModal: true }],
  ['a clock that was set back hides nothing', -300, { showNeedLoginModal: true }],
])('a shared phone has ended the app: %s', async (_name, minutes, asked) => {
  const { store, restart } = await openStore({ as: 'shared device' });
  await run(fetchAllDesigns());
  store.dispatch(toggleIsSharedDevice(true));
  store.dispatch(noteTouch());
  store.dispatch(changeAppState('background'));
  // The start counts on from the last activity, not from its own time.
  for (const part of [0.4, 1]) {
    setClock(() => Date.now() + minutes * part * MINUTE);
    await restart();
  }
  expect(store.getState().appContextNatif).toMatchObject({
    showNeedLoginModal: false,
    showIdentityCheckModal: Math.abs(minutes) > 1,
    ...asked,
  });
});
