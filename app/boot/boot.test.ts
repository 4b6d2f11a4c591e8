/*
 * Runs the start of the app against a store with the real reducers and checks what it leaves
 * there: the organisation, the design, the unsent work and the order of the steps. A case makes a
 * store with newStore, replaces the step that reads the device by one that dispatches a given
 * state, waits for boot to complete and then looks at the state or at the recorded action types.
 * The store has to be made first, because newStore also sets it as the shared one and starts the
 * session.
 */
import { getDesign } from '@meridane/core/design/design';
import { init } from '@meridane/core/session/session';
import { CHANGE_OWNER_MEMBER_ID } from '@meridane/core/state/actionTypes';
import { REHYDRATE_STATE, type StoredState } from '@meridane/core/state/restore';
import { initialState } from '@meridane/core/state/rootState';
import { setStore } from '@meridane/core/state/store';
import type { Middleware } from 'redux';
import { defer, lastValueFrom, of, throwError, timer } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { DEFAULT_CONFIG } from '../config/defaultConfig';
import { EDITION_CONFIG } from '../config/editionConfig';
import { completeConfig } from '../config/mergeConfig';
import { configureStore } from '../state/configureStore';
import { buildReducers } from '../state/reducers';
import { boot } from './boot';
import { BOOT_STEPS, type BootStep } from './steps';

const params = completeConfig(DEFAULT_CONFIG, EDITION_CONFIG, { logo: 1, bgImage: 2 });

function newStore() {
  const types: string[] = [];
  // Notes the type before it passes the action on. Thunks are functions, so they go through
  // without being noted.
  const record: Middleware = () => (next) => (action) => {
    if (typeof action === 'object' && action && 'type' in action) types.push(String(action.type));
    return next(action);
  };
  const store = configureStore([record])(buildReducers());
  // The steps for a launch token take their dispatch from the shared store and not from their
  // argument.
  setStore(store);
  init(params.urlLaunchParams, params.appConfig);
  return { store, types };
}

/**
 * The boot emits nothing, and without a default value lastValueFrom would reject when it
 * completes.
 */
const done = (steps: ReturnType<typeof boot>) => lastValueFrom(steps, { defaultValue: null });

/** The app's own steps, on a device that stored this state. */
const stepsAfter = (stored: StoredState): readonly BootStep[] =>
  BOOT_STEPS.map((step) =>
    step.name === 'restore the state'
      ? { ...step, run: ({ dispatch }) => of(dispatch({ type: REHYDRATE_STATE, payload: stored })) }
      : step,
  );

it('takes the edition’s organisation and design at the first start', async () => {
  const { store, types } = newStore();
  await done(boot(store, params, stepsAfter({})));
  // Nobody is logged in and the empty stored state names no organisation, so the boot has to set
  // it, and only once.
  expect(types.filter((type) => type === CHANGE_OWNER_MEMBER_ID)).toHaveLength(1);
  expect(getDesign(store.getState())).toMatchObject({ name: 'Orlanta', mainColor: '#00a0be' });
  expect(store.getState().appParams.parameters).toBe(params);
});

// The first case has no token, but its stored organisation equals the configured one. In the
// second they differ, and only the login keeps the stored one.
it.each([
  ['at a restart', null, params],
  [
    'after an update that names another organisation',
    'token',
    { ...params, appConfig: { ...params.appConfig, _ownerMemberId: 'another' } },
  ],
])('leaves the stored state and its unsent work alone %s', async (_name, token, paramsNow) => {
  // A first start fills the state, so that the second store restores slices that the reducers have
  // made themselves.
  const first = newStore();
  await done(boot(first.store, params, stepsAfter({})));
  const { appContext, appContextNatif, memberDesign } = first.store.getState();

  const { store, types } = newStore();
  const tipsActive = { ...initialState.tipsActive, tipsActive: { tip: { clientId: 'c', _tipsId: 'tip' } } };
  const stored = {
    appContext,
    appContextNatif,
    memberDesign,
    tipsActive,
    userProfile: { _id: 'zoe', token },
  };
  await done(boot(store, paramsNow, stepsAfter(stored)));
  expect(types).not.toContain(CHANGE_OWNER_MEMBER_ID);
  expect(store.getState().tipsActive).toEqual(tipsActive);
});

// Both cases store the same red design. With a token the boot returns before INIT_DESIGN and red
// stays; without one the edition's colour replaces it.
it.each([
  ['the server’s design for a logged user', 'token', 'red'],
  ['its own design at the login, which an update may have changed', null, '#00a0be'],
])('starts with %s', async (_name, token, mainColor) => {
  const { store } = newStore();
  // The boot looks the stored design up by this id, so the stored one has to stand under the same.
  const _id = params.memberConfig?._id ?? '';
  const known = { _id, _memberId: params.appConfig._ownerMemberId, design: { mainColor: 'red' } };
  const stored: StoredState = {
    userProfile: { _id: 'zoe', token },
    appContextNatif: { _ownerMemberId: params.appConfig._ownerMemberId },
    memberDesign: { allDesigns: { [_id]: known } },
  };
  await done(boot(store, params, stepsAfter(stored)));
  expect(getDesign(store.getState()).mainColor).toBe(mainColor);
});

it('runs one step after the other, and goes on after one that fails', async () => {
  const reported = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { store } = newStore();
  const log: string[] = [];
  const failure = new Error('unreadable');
  const step = (name: string, end: () => ReturnType<BootStep['run']>): BootStep => ({
    name,
    run: () =>
      defer(() => {
        log.push(name);
        return end();
      }),
  });
  const steps = [
    step('slow', () => timer(5)),
    step('failing', () => throwError(() => failure)),
    {
      name: 'throwing',
      // This one throws before there is an observable. The defer around run turns that into an
      // error which catchError gets like the other.
      run: () => {
        throw failure;
      },
    },
    step('last', () => defer(() => of(log.push('end')))),
  ];
  const booted = done(boot(store, params, steps));
  // The timer of the first step is still running. Steps that ran side by side would have logged
  // more by now.
  expect(log).toEqual(['slow']);
  await booted;
  // The throwing step logs nothing, so it is missing here, though the last one runs after it.
  expect(log).toEqual(['slow', 'failing', 'last', 'end']);
  // One report for the failing step and one for the throwing step, both with the same error
  // object.
  expect(reported.mock.calls).toEqual([[failure], [failure]]);
});
