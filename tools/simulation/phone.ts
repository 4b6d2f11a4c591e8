import { statSync, truncateSync } from 'node:fs';
import { setClock } from '@meridane/core/common/clock';
import { setRandom } from '@meridane/core/common/random';
import { startDownloadProcess } from '@meridane/core/offline/downloadProcess';
import { getLocalPathFromState } from '@meridane/core/offline/localPaths';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import { type AppStore, getStore } from '@meridane/core/state/store';
import { resetSynchronisation, stopSynchronisation } from '@meridane/core/sync/synchronisation';
import { readText } from '@meridane/platform/files';
import { emptyTable } from '@meridane/platform/sql/index.node';
import { diskAtRest, killApp, removeApp, startApp, stateFile } from '@meridane/tests/device';
import type { Subscription } from 'rxjs';
import { createDisk, type Disk } from './disk';
import { Screens } from './screens';
import { ORGANISATIONS, type World } from './world';

/** The longest that the app may keep a change to itself, in milliseconds. */
const WRITE_INTERVAL = 750;

const INSTALLATION = { config: { _ownerMemberId: ORGANISATIONS[0] } };

/** One phone with the real store, boot, storage and synchronisation. */
export class Phone {
  /** How far the phone's clock is wrong. */
  skew = 0;
  readonly disk: Disk;
  readonly screens = new Screens();
  private readonly world: World;
  private readonly serverUrl: string;
  private downloads: Subscription | undefined;

  constructor(world: World, serverUrl: string) {
    this.serverUrl = serverUrl;
    this.world = world;
    this.disk = createDisk(world.chance, () => world.time);
    setClock(() => world.time + this.skew);
    setRandom(() => world.chance.below(1000) / 1000);
  }

  get store(): AppStore {
    return getStore();
  }

  async start(): Promise<void> {
    const store = await startApp(this.serverUrl, INSTALLATION);
    this.downloads = store.dispatch(startDownloadProcess()).subscribe();
    if (store.getState().userProfile.token) store.dispatch(resetSynchronisation());
  }

  /** Ends the app, perhaps in the middle of a write; gives the moment up to which everything must be stored. */
  async kill(): Promise<number> {
    const { chance, time } = this.world;
    this.screens.endWithApp();
    await this.endDownloads();
    this.store.dispatch(stopSynchronisation());
    const storedUntil = (this.disk.stuckSince() ?? time) - WRITE_INTERVAL;
    if (chance.happens(0.3)) {
      const before = statSync(stateFile());
      void fastUpdatePersitedData();
      await diskAtRest();
      const { ino, size } = statSync(stateFile());
      // A file that was written anew takes its place only when it is whole.
      if (ino === before.ino) truncateSync(stateFile(), before.size + chance.below(size - before.size + 1));
    }
    await killApp();
    return storedUntil;
  }

  /** Empties the part of the device's database that holds what was done in finished runs. */
  async loseRuns(): Promise<void> {
    await emptyTable('Runs');
  }

  /** The process that Node plays goes on: what still runs in it would hold back those of the next start. */
  private async endDownloads(): Promise<void> {
    this.downloads?.unsubscribe();
    for (let turn = 0; turn < 5; turn++) await this.world.pass(0);
  }

  /** The addresses whose files are not whole, or still to come. */
  async findMissingFiles(): Promise<readonly string[]> {
    const { files, priorityFilesToDownload, filesSetAside } = this.store.getState().offlineFiles;
    const missing = [...Object.keys(priorityFilesToDownload), ...Object.keys(filesSetAside)];
    for (const url of Object.keys(files)) {
      const path = getLocalPathFromState(this.store.getState(), url) ?? '';
      if ((await readText(path.replace('file://', ''))) !== url) missing.push(url);
    }
    return missing;
  }

  async throwAway(): Promise<void> {
    this.screens.endWithApp();
    await this.endDownloads();
    await removeApp();
    this.disk.close();
    setClock();
    setRandom();
  }
}
