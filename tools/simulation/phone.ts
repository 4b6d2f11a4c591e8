import { statSync, truncateSync } from 'node:fs';
import { setClock } from '@meridane/core/common/clock';
import { setRandom } from '@meridane/core/common/random';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import { type AppStore, getStore } from '@meridane/core/state/store';
import { resetSynchronisation, stopSynchronisation } from '@meridane/core/sync/synchronisation';
import { diskAtRest, killApp, removeApp, startApp, stateFile } from '@meridane/tests/device';
import { vi } from 'vitest';
import type { Chance } from './chance';
import { createDisk, type Disk } from './disk';
import { Screens } from './screens';

/** The longest that the app may keep a change to itself, in milliseconds. */
const WRITE_INTERVAL = 750;

/** Its edition names no organisation: the learner chooses one. */
const INSTALLATION = { config: { _ownerMemberId: '' } };

/** One phone with the real store, boot, storage and synchronisation. Time only goes by on `pass`. */
export class Phone {
  time = 1_790_000_000_000;
  /** How far the phone's clock is wrong. */
  skew = 0;
  readonly disk: Disk;
  readonly screens = new Screens();
  private readonly chance: Chance;
  private readonly serverUrl: string;

  constructor(chance: Chance, serverUrl: string) {
    this.serverUrl = serverUrl;
    this.chance = chance;
    this.disk = createDisk(chance, () => this.time);
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    setClock(() => this.time + this.skew);
    setRandom(() => chance.below(1000) / 1000);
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
    this.screens.endWithApp();
    this.store.dispatch(stopSynchronisation());
    const storedUntil = (this.disk.stuckSince() ?? this.time) - WRITE_INTERVAL;
    if (this.chance.happens(0.3)) {
      const before = statSync(stateFile());
      void fastUpdatePersitedData();
      await diskAtRest();
      const { ino, size } = statSync(stateFile());
      // A file that was written anew takes its place only when it is whole.
      if (ino === before.ino)
        truncateSync(stateFile(), before.size + this.chance.below(size - before.size + 1));
    }
    await killApp();
    vi.clearAllTimers();
    return storedUntil;
  }

  async throwAway(): Promise<void> {
    this.screens.endWithApp();
    await removeApp();
    this.disk.close();
    vi.useRealTimers();
    setClock();
    setRandom();
  }
}
