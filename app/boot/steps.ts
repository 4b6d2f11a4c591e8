import type { AppCreationParams } from '@meridane/core/config/records';
import { initI18n } from '@meridane/core/i18n/setup';
import { destroyOldOfflineFiles } from '@meridane/core/offline/removal';
import { trimFinishedLessons } from '@meridane/core/offline/thunks';
import { judgeIdleTime } from '@meridane/core/session/idleGuards';
import type { AppStore } from '@meridane/core/state/store';
import { concat, EMPTY, type Observable, of } from 'rxjs';
import { initStorePersistence } from '../state/persistence/persistence';
import { checkChapters, restoreOfflineFilesFromSql } from '../state/sql/databases';
import { awaitOfflineFiles } from '../state/sql/offlineFiles';
import { dispatchAllBootActions, saveAppParams } from './bootActions';
import { loginUserIfNeeded, logoutUserIfNeeded } from './launchToken';
import { storeSubscription } from './storeSubscription';

export interface BootStep {
  /** Completes "The start failed to …" in a crash report. */
  readonly name: string;
  /** The next step starts when this has completed. */
  readonly run: (store: AppStore, params: AppCreationParams) => Observable<unknown>;
}

/** What happens between the new store and the first screen, in this order. */
export const BOOT_STEPS: readonly BootStep[] = [
  // Nobody waits for it but the downloads.
  { name: 'clear old downloads', run: (store) => of(store.dispatch(destroyOldOfflineFiles()).subscribe()) },
  { name: 'keep its parameters', run: (store, params) => of(store.dispatch(saveAppParams(params))) },
  {
    name: 'restore the state',
    run: (store, params) => {
      store.dispatch(awaitOfflineFiles());
      return initStorePersistence(store, params);
    },
  },
  { name: 'look for lost chapters', run: (store) => store.dispatch(checkChapters()) },
  {
    name: 'choose the language',
    run: (_store, { translations }) => initI18n({ translationsOverride: translations }),
  },
  { name: 'log out for a launch token', run: (_store, params) => logoutUserIfNeeded(params) },
  { name: 'log in with a launch token', run: (_store, params) => loginUserIfNeeded(params) },
  { name: 'report to the page around it', run: (store) => of(storeSubscription(store)) },
  {
    name: 'apply the configuration',
    run: (store, appCreationParams) => of(dispatchAllBootActions({ store, appCreationParams })),
  },
  // It needs the organisation's configuration.
  { name: 'ask who is there', run: (store) => of(store.dispatch(judgeIdleTime())) },
];

/** What the first screen doesn't wait for. */
export const LATER_BOOT_STEPS: readonly BootStep[] = [
  {
    name: 'go through the downloaded files',
    // The phone may build the screens a second time.
    run: (store) =>
      store.getState().offlineFiles.isAwaited
        ? concat(store.dispatch(restoreOfflineFilesFromSql()), store.dispatch(trimFinishedLessons))
        : EMPTY,
  },
];
