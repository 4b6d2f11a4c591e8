import { mapValues } from '@meridane/core/common/collection';
import type { AppCreationParams, IntegrationType, StateTransform } from '@meridane/core/config/records';
import { LOGOUT } from '@meridane/core/state/actionTypes';
import { setKeptAside, setStateWriter, updatePersitedData } from '@meridane/core/state/persistence';
import { REHYDRATE_STATE, type StoredState } from '@meridane/core/state/restore';
import type { AppStore } from '@meridane/core/state/store';
import { storedInShape } from '@meridane/core/state/storedShapes';
import { deleteUnnamedFiles } from '@meridane/core/tips/clips/namedFiles';
import { reportException } from '@meridane/platform/crashReporting';
import { getAndroidApiLevel, isAndroid } from '@meridane/platform/device';
import * as files from '@meridane/platform/files';
import { updateId } from '@meridane/platform/updates';
import { concatMap, type Observable, of, take } from 'rxjs';
import { type WithSecrets, withSecrets } from './secrets';
import { openStateLog, type StateLog } from './stateLog';
import { storedSlices } from './storedSlices';
import { createWriter, type Stored, type WriterConfig } from './writer';

export interface PersistenceConfig extends WriterConfig {
  readonly key: string;
  readonly transform: StateTransform | null;
}

export interface PersistenceStart {
  readonly restoredState?: StoredState;
  readonly config?: PersistenceConfig;
}

/** Old phones write slowly. */
const writeInterval = (): number => (isAndroid() && getAndroidApiLevel() <= 25 ? 2000 : 750);

async function openStorage({ key, transform }: PersistenceConfig): Promise<StateLog> {
  const folder = `${files.documentFolder()}/persistStore`;
  const path = `${folder}/persist-${key}`;
  // Where it can't be made, the app starts all the same, and each write tries again.
  await files.makeFolder(folder).catch(() => undefined);
  if (!(await files.exists(path))) await files.appendText(path, '').catch(() => undefined);
  return openStateLog(path, transform);
}

/** A slice that can't be read starts afresh, and takes no other with it. */
function rehydrate({ dispatch }: Pick<AppStore, 'dispatch'>, payload: StoredState): void {
  try {
    dispatch({ type: REHYDRATE_STATE, payload });
  } catch (error) {
    const slices = Object.entries(payload);
    if (slices.length <= 1) reportException(error);
    else for (const [key, slice] of slices) rehydrate({ dispatch }, { [key]: slice });
  }
}

/**
 * Hands the stored state to the slices, and gives it back with its secrets. An earlier version of the app may have kept
 * records in another shape.
 */
async function restore(store: AppStore, stored: Stored, current: string): Promise<WithSecrets> {
  const { keptAside = {}, version, ...slices } = stored;
  const known = version === current ? (state: StoredState) => state : storedInShape;
  setKeptAside(mapValues(keptAside, known));
  const found = await withSecrets(known(slices));
  rehydrate(store, found.state);
  return found;
}

async function start(store: AppStore, config: PersistenceConfig, restores: boolean) {
  const log = await openStorage(config);
  const found = log.restored && restores ? await restore(store, log.restored, config.version) : undefined;
  const restoredState = found?.state;
  const isIncomplete = log.isIncomplete || !!found?.isIncomplete;
  setStateWriter(createWriter(log, config, { state: store.getState(), isIncomplete }));
  store.subscribe(updatePersitedData);
  const { _id, token } = restoredState?.userProfile ?? {};
  // A phone set up from a backup has the user but not the secrets. The next user must not inherit the lessons.
  if (_id && !token && !found?.isIncomplete) {
    store.dispatch({ type: LOGOUT, logoutConfig: { keepDesign: true, fromAuthError: true } });
  }
  // What could not be read may name any file.
  if (found && !isIncomplete) void store.dispatch(deleteUnnamedFiles()).catch(reportException);
  return { restoredState, config };
}

/** Launches that show one lesson, track or preview inside another page leave no trace. */
const PASSING: readonly (IntegrationType | undefined)[] = ['sco-lesson', 'sco-track', 'preview'];

/** Brings back the stored state and keeps it up to date from now on; emits once when it is restored. */
export function initStorePersistence(
  store: AppStore,
  { appConfig, persistence, getEncryptor = of(null), urlLaunchParams = {} }: AppCreationParams,
): Observable<PersistenceStart> {
  if (PASSING.includes(urlLaunchParams.integrationType)) return of({});
  return getEncryptor.pipe(
    take(1),
    concatMap((transform) => {
      const config = {
        key: 'root',
        slices: storedSlices(persistence),
        interval: writeInterval(),
        version: [appConfig.appVersion, updateId].join(' '),
        transform,
      };
      return start(store, config, !urlLaunchParams.previewContext);
    }),
  );
}
