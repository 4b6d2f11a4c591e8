import { setImmediate, setTimeout } from 'node:timers/promises';
import { boot } from '@meridane/app/boot/boot';
import { initStore } from '@meridane/app/boot/initStore';
import { LATER_BOOT_STEPS } from '@meridane/app/boot/steps';
import { DEFAULT_CONFIG } from '@meridane/app/config/defaultConfig';
import { EDITION_CONFIG } from '@meridane/app/config/editionConfig';
import { completeConfig } from '@meridane/app/config/mergeConfig';
import { SERVER_ADDRESS } from '@meridane/app/serverAddress';
import { buildReducers } from '@meridane/app/state/reducers';
import { setEdition } from '@meridane/core/config/edition';
import type { AppConfig, AppCreationParams, UrlLaunchParams } from '@meridane/core/config/records';
import { init, setOwnerMemberId } from '@meridane/core/session/session';
import { setKeptAside, setStateWriter } from '@meridane/core/state/persistence';
import { initialState } from '@meridane/core/state/rootState';
import type { AppStore } from '@meridane/core/state/store';
import { stopSynchronisation } from '@meridane/core/sync/synchronisation';
import { cacheFolder, documentFolder, remove } from '@meridane/platform/files';
import { forgetSecrets } from '@meridane/platform/secureStore/index.node';
import { emptyDatabases } from '@meridane/platform/sql/index.node';
import { lastValueFrom } from 'rxjs';

// The phone that Node plays, without screens. A process plays one phone, which runs the app once at a time.

export interface Installation {
  /** In place of what the edition says. */
  readonly config?: Partial<AppConfig>;
  readonly launch?: UrlLaunchParams;
  /** Slices beside the app's own, by their names. They are not stored. */
  readonly reducers?: Readonly<Record<string, (state: never, action: never) => unknown>>;
}

export const stateFile = (): string => `${documentFolder()}/persistStore/persist-root`;

/** The edition, as it would be built for another server. */
function paramsFor(serverUrl: string, { config, launch }: Installation): AppCreationParams {
  const built = completeConfig(DEFAULT_CONFIG, EDITION_CONFIG, { logo: 1, bgImage: 2 });
  const params: AppCreationParams = JSON.parse(JSON.stringify(built).replaceAll(SERVER_ADDRESS, serverUrl));
  return { ...params, appConfig: { ...params.appConfig, ...config }, urlLaunchParams: launch };
}

function reducerWith(extra: Installation['reducers'] = {}): ReturnType<typeof buildReducers> {
  const reduce = buildReducers();
  return (before, action) => {
    let state = reduce(before, action);
    for (const [name, reducer] of Object.entries(extra)) {
      const known = Reflect.get(state, name);
      const slice = Reflect.apply(reducer, undefined, [known, action]);
      if (slice !== known) state = { ...state, [name]: slice };
    }
    return state;
  };
}

const isDiskBusy = (): boolean =>
  process.getActiveResourcesInfo().some((name) => /^(FS|Close)Req/.test(name));

/** Until the app has done what it can without network and time. */
export async function diskAtRest(nextTurn: () => Promise<void> = setImmediate): Promise<void> {
  for (let turnsAtRest = 0; turnsAtRest < 2; ) {
    await nextTurn();
    turnsAtRest = isDiskBusy() ? 0 : turnsAtRest + 1;
  }
}

let running: AppStore | undefined;

/** Starts the app as its root component does, up to the first screen. */
export async function startApp(serverUrl: string, installation: Installation = {}): Promise<AppStore> {
  const params = paramsFor(serverUrl, installation);
  init(params.urlLaunchParams, params.appConfig);
  setEdition(params.appConfig);
  const store = initStore(reducerWith(installation.reducers));
  running = store;
  await lastValueFrom(boot(store, params), { defaultValue: null });
  await lastValueFrom(boot(store, params, LATER_BOOT_STEPS), { defaultValue: null });
  return store;
}

/** What the app has not written yet is lost. */
export async function killApp(): Promise<void> {
  running?.dispatch(stopSynchronisation());
  setStateWriter(undefined);
  setKeptAside({});
  setOwnerMemberId(null);
  // Its session is gone with it, so that no answer reaches it any more.
  running?.replaceReducer(() => initialState);
  running = undefined;
  // A great write lets a frame pass between its steps.
  await diskAtRest(setTimeout);
}

/** Leaves a phone that nobody has used. */
export async function removeApp(): Promise<void> {
  await killApp();
  forgetSecrets();
  await Promise.all([remove(documentFolder()), remove(cacheFolder()), emptyDatabases()]);
}
