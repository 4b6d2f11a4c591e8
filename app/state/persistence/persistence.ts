import type { AppCreationParams, IntegrationType, StateTransform } from '@meridane/core/config/records';
import { LOGOUT } from '@meridane/core/state/actionTypes';
import {
  getKeptAside,
  type StateWriter,
  setKeptAside,
  setStateWriter,
  updatePersitedData,
} from '@meridane/core/state/persistence';
import { REHYDRATE_STATE, type StoredState } from '@meridane/core/state/restore';
import type { RootState, SliceKey } from '@meridane/core/state/rootState';
import type { AppStore } from '@meridane/core/state/store';
import { reportException } from '@meridane/platform/crashReporting';
import { getAndroidApiLevel, isAndroid } from '@meridane/platform/device';
import * as files from '@meridane/platform/files';
import { concatMap, from, lastValueFrom, map, type Observable, of, take } from 'rxjs';
import { type Secrets, saveSecrets, secretsOf, withoutSecrets, withSecrets } from './secrets';
import { openStateLog, type StateLog } from './stateLog';
import { storedSlices } from './storedSlices';

export interface PersistenceConfig {
  readonly key: string;
  /** The slices that are written. */
  readonly slices: readonly SliceKey[];
  /** At most one write in this time, in milliseconds. */
  readonly interval: number;
  readonly transform: StateTransform | null;
}

export interface PersistenceStart {
  readonly restoredState?: StoredState;
  readonly config?: PersistenceConfig;
}

/** Old phones write slowly. */
const writeInterval = (): number => (isAndroid() && getAndroidApiLevel() <= 25 ? 2000 : 750);

/** What is stored: slices, and beside them what is kept for later. */
type Stored = StoredState & { readonly keptAside?: ReturnType<typeof getKeptAside> };

async function openStorage({ key, transform }: PersistenceConfig): Promise<StateLog> {
  const folder = `${files.documentFolder()}/persistStore`;
  const path = `${folder}/persist-${key}`;
  // Where it can't be made, the app starts all the same, and each write tries again.
  await files.makeFolder(folder).catch(() => undefined);
  if (!(await files.exists(path))) await files.writeText(path, '').catch(() => undefined);
  return openStateLog(path, transform);
}

function createWriter(log: StateLog, { slices, interval }: PersistenceConfig): StateWriter {
  let latest: RootState | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let secrets: Secrets | undefined;
  let queue = Promise.resolve();

  const write = async (): Promise<void> => {
    if (!latest) return;
    const open = withoutSecrets(latest);
    const stored: Stored = {
      ...Object.fromEntries(slices.map((key) => [key, open[key]])),
      keptAside: getKeptAside(),
    };
    const current = secretsOf(latest);
    latest = undefined;
    // The secrets go first: a user without a token is logged out at the next start, never another one let in.
    await saveSecrets(current, secrets).then(
      () => {
        secrets = current;
      },
      () => undefined,
    );
    // What could not be written goes with the next change.
    await log.write(stored).catch(() => undefined);
  };

  const flush = (): Promise<void> => {
    clearTimeout(timer);
    timer = undefined;
    queue = queue.then(write).catch(reportException);
    return queue;
  };

  const update = (state: RootState): void => {
    latest = state;
    timer ??= setTimeout(flush, interval);
  };

  const stop = (): void => {
    clearTimeout(timer);
    latest = undefined;
  };

  return { update, flush, stop };
}

/** Hands the stored state to the slices; gives it back when they took it. */
async function restore(store: AppStore, stored: Stored): Promise<StoredState | undefined> {
  const { keptAside = {}, ...slices } = stored;
  setKeptAside(keptAside);
  const payload = await withSecrets(slices);
  try {
    store.dispatch({ type: REHYDRATE_STATE, payload });
  } catch (error) {
    // A state that the slices can't read leads to a fresh start.
    reportException(error);
    return undefined;
  }
  return payload;
}

async function start(
  store: AppStore,
  config: PersistenceConfig,
  restores: boolean,
  filesKnown: Promise<unknown>,
) {
  const [log] = await Promise.all([openStorage(config), filesKnown]);
  const restoredState = log.restored && restores ? await restore(store, log.restored) : undefined;
  setStateWriter(createWriter(log, config));
  store.subscribe(updatePersitedData);
  const { _id, token } = restoredState?.userProfile ?? {};
  // A phone set up from a backup has the user but not the secrets. The next user must not inherit the lessons.
  if (_id && !token) {
    store.dispatch({ type: LOGOUT, logoutConfig: { keepDesign: true, fromAuthError: true } });
  }
  return { restoredState, config };
}

/** Launches that show one lesson, track or preview inside another page leave no trace. */
const PASSING: readonly (IntegrationType | undefined)[] = ['sco-lesson', 'sco-track', 'preview'];

/**
 * Brings back the stored state and keeps it up to date from now on; emits once when it is restored. The stored state is
 * read while the list of downloaded files is, and put in place after it: it asks for the files that are missing.
 */
export function initStorePersistence(
  store: AppStore,
  { persistence, getEncryptor = of(null), urlLaunchParams = {} }: AppCreationParams,
  knownFiles: Observable<unknown> = of(null),
): Observable<PersistenceStart> {
  const filesKnown = lastValueFrom(knownFiles, { defaultValue: null }).catch(reportException);
  if (PASSING.includes(urlLaunchParams.integrationType)) return from(filesKnown).pipe(map(() => ({})));
  return getEncryptor.pipe(
    take(1),
    concatMap((transform) => {
      const config = {
        key: 'root',
        slices: storedSlices(persistence),
        interval: writeInterval(),
        transform,
      };
      return start(store, config, !urlLaunchParams.previewContext, filesKnown);
    }),
  );
}
