/*
 * Opens a store whose downloads a test can start, stop and hurry along. The intervals are faked
 * and the app's clock runs ahead by the time skipped, so waiting costs little real time. A test
 * calls startDownloads itself, and again after restart, which ends the running process.
 */
import { setClock } from '@meridane/core/common/clock';
import { startDownloadProcess } from '@meridane/core/offline/downloadProcess';
import { getLocalPathFromState } from '@meridane/core/offline/localPaths';
import { destroyAllOfflineFiles } from '@meridane/core/offline/removal';
import { readBytes } from '@meridane/platform/files';
import type { Subscription } from 'rxjs';
import { expect, onTestFinished, vi } from 'vitest';
import { type OpenedStore, openStore, run, type StoreOptions } from './openStore';

/** A learner's app with its downloads, whose pauses take no time. They end with the test. */
export async function openWithDownloads(options: StoreOptions = {}) {
  let downloading: Subscription | undefined;
  let skipped = 0;
  // Only the downloads' own pauses.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'], shouldAdvanceTime: true });
  // Dates are not faked, so the clock gets the skipped time added here.
  setClock(() => Date.now() + skipped);
  const app: OpenedStore = await openStore({ as: 'learner', ...options });
  // The downloads stop before their files are removed, so that none is written meanwhile. Clock
  // and timers are put back last.
  onTestFinished(async () => {
    downloading?.unsubscribe();
    await run(destroyAllOfflineFiles());
    setClock();
    vi.useRealTimers();
  });
  const { store, server } = app;

  const offline = () => store.getState().offlineFiles;
  const waiting = () => offline().filesToDownload.flatMap(Object.keys);
  const waitingFirst = () => Object.keys(offline().priorityFilesToDownload);
  const queued = () => [...waitingFirst(), ...waiting()];

  const pass = (milliseconds: number): void => {
    // Raised first, so that an interval firing in the next line already reads the later time.
    skipped += milliseconds;
    vi.advanceTimersByTime(milliseconds);
  };
  const until = (check: () => void) =>
    vi.waitFor(
      () => {
        // Each try skips ten seconds: a pause of one minute is over by the sixth.
        pass(10_000);
        check();
      },
      { timeout: 10_000, interval: 5 },
    );

  return {
    ...app,
    offline,
    waiting,
    waitingFirst,
    queued,
    /** Skips time without waiting for what happens in it. */
    pass,
    until,
    untilAllIsThere: () => until(() => expect(queued()).toEqual([])),
    media: (name: string) => `${server.url}/media/${name}`,
    /** The requests for files. */
    requested: () => server.requests.filter(({ path }) => path.startsWith('/media/')),
    /** Of the copy on the device, or null without one. */
    contentOf: (url: string) => {
      const path = getLocalPathFromState(store.getState(), url);
      return path ? readBytes(path.replace('file://', '')) : null;
    },
    startDownloads: () => {
      // Nothing runs before subscribing. A second call would replace the handle by which the first
      // is ended.
      downloading = store.dispatch(startDownloadProcess()).subscribe();
    },
    restart: async () => {
      downloading?.unsubscribe();
      await app.restart();
    },
  };
}
