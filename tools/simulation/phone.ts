import { statSync, truncateSync } from 'node:fs';
import { configureStore } from '@meridane/app/state/configureStore';
import { initStorePersistence } from '@meridane/app/state/persistence/persistence';
import { buildReducers } from '@meridane/app/state/reducers';
import { keepUnsentWork } from '@meridane/app/state/unsentWork';
import { setClock } from '@meridane/core/common/clock';
import { fastUpdatePersitedData, setKeptAside, setStateWriter } from '@meridane/core/state/persistence';
import { type AppStore, setStore } from '@meridane/core/state/store';
import { resetSynchronisation, stopSynchronisation } from '@meridane/core/sync/synchronisation';
import * as files from '@meridane/platform/files';
import { lastValueFrom } from 'rxjs';
import { vi } from 'vitest';
import type { Chance } from './chance';

/** The longest that the app may keep a change to itself, in milliseconds. */
const WRITE_INTERVAL = 750;

const FOLDER = `${files.documentFolder()}/persistStore`;
const STATE = `${FOLDER}/persist-root`;

const appConfig = {
  _ownerMemberId: '',
  apiUrl: '',
  websocketUrl: '',
  appName: '',
  appFlavour: '',
  appVersion: '',
  environment: '',
};

const nextTurn = (): Promise<void> => new Promise((resolve) => setImmediate(resolve));

/** Until the app has done what it can without network and time: its disk is at rest. */
async function settled(): Promise<void> {
  do await nextTurn();
  while (process.getActiveResourcesInfo().some((name) => /^(FS|Close)Req/.test(name)));
  await nextTurn();
}

const createStore = (): AppStore => configureStore([keepUnsentWork])(buildReducers());

/** One phone with the real store, storage and synchronisation. Time only goes by on `pass`. */
export class Phone {
  store: AppStore = createStore();
  time = 1_790_000_000_000;
  /** How far the phone's clock is wrong. */
  skew = 0;
  private readonly chance: Chance;

  constructor(chance: Chance) {
    this.chance = chance;
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    setClock(() => this.time + this.skew);
  }

  async start(): Promise<void> {
    const store = createStore();
    this.store = store;
    setStore(store);
    await lastValueFrom(initStorePersistence(store, { overrides: {}, appConfig }));
    if (store.getState().userProfile.token) store.dispatch(resetSynchronisation());
  }

  async pass(milliseconds: number): Promise<void> {
    this.time += milliseconds;
    vi.advanceTimersByTime(milliseconds);
    await settled();
  }

  /** Ends the app, perhaps in the middle of a write; gives the moment up to which everything must be stored. */
  async kill(): Promise<number> {
    this.store.dispatch(stopSynchronisation());
    if (this.chance.happens(0.3)) {
      const before = statSync(STATE).size;
      void fastUpdatePersitedData();
      await settled();
      truncateSync(STATE, before + this.chance.below(statSync(STATE).size - before + 1));
    }
    vi.clearAllTimers();
    setStateWriter(undefined);
    setKeptAside({});
    return this.time - WRITE_INTERVAL;
  }

  async throwAway(): Promise<void> {
    this.store.dispatch(stopSynchronisation());
    vi.useRealTimers();
    setClock();
    setStateWriter(undefined);
    setKeptAside({});
    await files.remove(FOLDER);
  }
}
