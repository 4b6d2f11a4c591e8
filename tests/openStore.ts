import { doLoginMobile } from '@meridane/core/session/thunks';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import { type AppStore, getStore, type Thunk } from '@meridane/core/state/store';
import type { Content, Person } from '@meridane/server/content/types';
import { type LearningServer, startServer } from '@meridane/server/server';
import { lastValueFrom, type Observable, toArray } from 'rxjs';
import { onTestFinished } from 'vitest';
import { type Installation, killApp, removeApp, startApp } from './device';

export interface StoreOptions extends Installation {
  /** Signs this person of the sample in; without it nobody is. */
  readonly as?: Person['role'];
  /** Only for the test's first store: all stores of a test share one server. */
  readonly content?: Content;
}

export interface OpenedStore {
  /** Always that of the running app, also after a restart. */
  readonly store: Pick<AppStore, 'dispatch' | 'getState' | 'subscribe'>;
  readonly server: LearningServer;
  readonly logIn: (as: Person['role']) => Promise<void>;
  /** Ends the app once it has written what is pending, and starts it again on the same device. */
  readonly restart: () => Promise<void>;
}

/** Dispatches a thunk and follows its stream to the end; gives all that it emitted, or fails with it. */
export const runAll = <T>(thunk: Thunk<Observable<T>>): Promise<T[]> =>
  lastValueFrom(getStore().dispatch(thunk).pipe(toArray()));

/** The same for the last value, if there is one. */
export const run = async <T>(thunk: Thunk<Observable<T>>): Promise<T | undefined> =>
  (await runAll(thunk)).at(-1);

const store: OpenedStore['store'] = {
  get dispatch() {
    return getStore().dispatch;
  },
  getState: () => getStore().getState(),
  subscribe: (listener) => getStore().subscribe(listener),
};

let shared: LearningServer | undefined;

async function serverOfTest(content: Content | undefined): Promise<LearningServer> {
  if (shared) return shared;
  const server = await startServer({ content });
  shared = server;
  onTestFinished(async () => {
    shared = undefined;
    await removeApp();
    await server.close();
  });
  return server;
}

/**
 * Starts the app without its screens on a fresh device, which takes the place of the one before. Call it in a test or in
 * `beforeEach`: app and server end with the test. It fetches and sends only what the test tells it to.
 */
export async function openStore({ as, content, ...installation }: StoreOptions = {}): Promise<OpenedStore> {
  const server = await serverOfTest(content);
  await removeApp();
  await startApp(server.url, installation);

  const logIn: OpenedStore['logIn'] = async (role) => {
    const person = server.state.content.people.find((each) => each.role === role);
    if (!person) throw new Error(`The content has no ${role}`);
    await run(doLoginMobile(person.login, person.password));
  };
  if (as) await logIn(as);

  const restart = async () => {
    await fastUpdatePersitedData();
    await killApp();
    await startApp(server.url, installation);
  };
  return { store, server, logIn, restart };
}
