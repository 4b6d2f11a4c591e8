import { statSync, truncateSync } from 'node:fs';
import { setClock } from '@meridane/core/common/clock';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import { type AppStore, getStore } from '@meridane/core/state/store';
import { resetSynchronisation, stopSynchronisation } from '@meridane/core/sync/synchronisation';
import { diskAtRest, killApp, removeApp, startApp, stateFile } from '@meridane/tests/device';
import { vi } from 'vitest';
import type { Chance } from './chance';

/** The longest that the app may keep a change to itself, in milliseconds. */
const WRITE_INTERVAL = 750;

/** Its edition names no organisation: the learner chooses one. */
const INSTALLATION = { config: { _ownerMemberId: '' } };

/** One phone with the real store, boot, storage and synchronisation. Time only goes by on `pass`. */
export class Phone {
  time = 1_790_000_000_000;
  /** How far the phone's clock is wrong. */
  skew = 0;
  private readonly chance: Chance;
  private readonly serverUrl: string;

  constructor(chance: Chance, serverUrl: string) {
    this.serverUrl = serverUrl;
    this.chance = chance;
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    setClock(() => this.time + this.skew);
  }

  get store(): AppStore {
    return getStore();
  }

  async start(): Promise<void> {
    const store = await startApp(this.serverUrl, INSTALLATION);
    if (store.getState().userProfile.token) store.dispatch(resetSynchronisation());
  }

  async pass(milliseconds: number): Promise<void> {
    this.time += milliseconds;
    vi.advanceTimersByTime(milliseconds);
    await diskAtRest();
  }

  /** Ends the app, perhaps in the middle of a write; gives the moment up to which everything must be stored. */
  async kill(): Promise<number> {
    this.store.dispatch(stopSynchronisation());
    if (this.chance.happens(0.3)) {
      const before = statSync(stateFile()).size;
      void fastUpdatePersitedData();
      await diskAtRest();
      truncateSync(stateFile(), before + this.chance.below(statSync(stateFile()).size - before + 1));
    }
    await killApp();
    vi.clearAllTimers();
    return this.time - WRITE_INTERVAL;
  }

  async throwAway(): Promise<void> {
    await removeApp();
    vi.useRealTimers();
    setClock();
  }
}
