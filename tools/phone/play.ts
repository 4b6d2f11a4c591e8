/**
 * Runs the app's bundle as a phone would, down to the native parts of its libraries, which are played here; ends with
 * an error when anything goes wrong. With a login and a password it logs in, reads lessons and chooses German;
 * without them it expects to find the user and that language on the disk, is started by a push and has no push account:
 * `tsx tools/phone/play.ts android|ios BUNDLE DISK SERVER [LOGIN PASSWORD]`
 */
import { readFileSync, writeSync } from 'node:fs';
import { join } from 'node:path';
import { inspect } from 'node:util';
import { runInThisContext } from 'node:vm';
import { expo } from './device';
import { expectBuiltTables, menuAppearsIn, switchTo } from './languages';
import { LESSON_MODULES, readLessons } from './lessons';
import { watchModules } from './modules';
import { ask } from './network';
import { FIREBASE_MODULES, followPushes, pushModules, startByPush } from './push';
import { appears, press, renderer, SAFE_AREA, texts, type, WINDOW } from './surface';

const [system = '', bundle = '', disk = '', server = '', login, password = ''] = process.argv.slice(2);
const isIos = system === 'ios';
const hasPushAccount = !!login;
const BUILT_IN_SERVER = 'http://localhost:4280';

function fail(problem: unknown): never {
  // The app has put a console of its own in place of ours.
  writeSync(2, `${inspect(problem)}\nOn the screen: ${texts()}\n`);
  process.exit(1);
}
process.on('uncaughtException', fail);
process.on('unhandledRejection', fail);

// The engine of phones lacks these, or has them only in part; its libraries bring their own for some.
const lacking = [
  [globalThis, 'AbortController AbortSignal Blob Event EventTarget FinalizationRegistry FormData Headers'],
  [globalThis, 'MessageChannel Request Response SharedArrayBuffer TextDecoder URL URLSearchParams'],
  [globalThis, 'crypto fetch navigator performance structuredClone'],
  [Intl, 'DisplayNames ListFormat Locale PluralRules RelativeTimeFormat Segmenter'],
] as const;
for (const [place, names] of lacking) {
  for (const name of names.split(' ')) Reflect.deleteProperty(place, name);
}

interface Callable {
  readonly AppRegistry: { runApplication(name: string, parameters: object): void };
  readonly RCTDeviceEventEmitter: { emit(event: string, body: unknown): void };
}
const callable = new Map<string, () => unknown>();
const call = <K extends keyof Callable>(name: K) => callable.get(name)?.() as Callable[K];

let lastRequest = 0;
/** Requests of the app; the address that is built in leads to the given server. */
async function send(
  id: number,
  method: string,
  url: string,
  headers: Record<string, string>,
  body?: string,
): Promise<void> {
  const tell = (event: string, ...details: unknown[]) =>
    call('RCTDeviceEventEmitter').emit(event, [id, ...details]);
  try {
    const answer = await ask(url.replace(BUILT_IN_SERVER, server), { method, headers, body });
    tell('didReceiveNetworkResponse', answer.status, answer.headers, url);
    tell('didReceiveNetworkData', answer.content.toString());
    tell('didCompleteNetworkResponse', null, false);
  } catch (error) {
    tell('didCompleteNetworkResponse', String(error), false);
  }
}

interface Body {
  readonly string?: string;
}
interface IosRequest {
  readonly method: string;
  readonly url: string;
  readonly headers: Record<string, string>;
  readonly data: Body;
}

/** Movements are over at once, but for those that go on for ever. */
const movements = {
  startAnimatingNode: (
    _id: number,
    _node: number,
    { iterations }: { iterations?: number },
    tell: (end: object) => void,
  ) => {
    if (iterations !== -1) setTimeout(() => tell({ finished: true }), 20);
  },
};
const links = { canOpenURL: async () => true };
/** Some libraries put their native part among the globals. */
const installs = (proxy: string) => () => {
  Object.assign(globalThis, { [proxy]: anything({ getSettledUpdates: () => [] }, () => ({})) });
  return true;
};

/** Native modules by name. What a module here lacks can be called and does nothing. */
const MODULES: Readonly<Record<string, object>> = {
  ...LESSON_MODULES,
  ...(isIos && hasPushAccount && FIREBASE_MODULES),
  AccessibilityInfo: {},
  AccessibilityManager: {},
  AppState: { getConstants: () => ({ initialAppState: 'active' }) },
  BlobModule: {},
  DeviceEventManager: {},
  DeviceInfo: {
    getConstants: () => ({
      Dimensions: {
        window: WINDOW,
        screen: WINDOW,
        windowPhysicalPixels: WINDOW,
        screenPhysicalPixels: WINDOW,
      },
    }),
  },
  ExceptionsManager: { reportException: fail },
  I18nManager: { getConstants: () => ({ isRTL: false }) },
  ImageLoader: {},
  IntentAndroid: links,
  KeyboardObserver: {},
  LinkingManager: links,
  NativeAnimatedModule: movements,
  NativeAnimatedTurboModule: movements,
  NativeDOMCxx: { linkRootNode: () => ({}) },
  NativeIdleCallbacksCxx: {
    requestIdleCallback: (task: () => void) => setTimeout(task),
    cancelIdleCallback: clearTimeout,
  },
  NativeMicrotasksCxx: { queueMicrotask },
  NativeReactNativeFeatureFlagsCxx: {},
  Networking: {
    sendRequest: isIos
      ? ({ method, url, headers, data }: IosRequest, tell: (id: number) => void) => {
          lastRequest += 1;
          tell(lastRequest);
          send(lastRequest, method, url, headers, data.string);
        }
      : (method: string, url: string, id: number, headers: [string, string][], data: Body) =>
          send(id, method, url, Object.fromEntries(headers), data.string),
  },
  PlatformConstants: {
    getConstants: () => ({ osVersion: '18.0', Version: 36, interfaceIdiom: 'phone', reactNativeVersion: {} }),
  },
  ReanimatedModule: { installTurboModule: installs('__reanimatedModuleProxy') },
  RNCSafeAreaContext: { getConstants: () => ({ initialWindowMetrics: SAFE_AREA }) },
  RNGestureHandlerModule: {},
  SourceCode: { getConstants: () => ({ scriptURL: bundle }) },
  StatusBarManager: { getConstants: () => ({ HEIGHT: 24 }) },
  WorkletsModule: { installTurboModule: installs('__workletsModuleProxy') },
};
const anything = (module: object, answer = (): unknown => undefined): object =>
  new Proxy(module, {
    get: (own, name) => Reflect.get(own, name) ?? (() => (name === 'getConstants' ? {} : answer())),
  });
const modules = new Map(Object.entries(MODULES).map(([name, module]) => [name, anything(module)]));
const findModule = (name: string) => modules.get(name) ?? null;

interface Task {
  run: (isLate: boolean) => unknown;
  isCalledOff?: boolean;
}
let turn = 0;
/** Work on the screen goes on in turns, between which touches and answers get through. */
const work = (task: Task): void => {
  if (task.isCalledOff) return;
  turn = Date.now();
  const rest = task.run(false);
  if (typeof rest !== 'function') return;
  task.run = () => rest(false);
  setTimeout(work, 0, task);
};
const scheduler = {
  unstable_scheduleCallback: (_priority: number, run: Task['run']) => {
    const task: Task = { run };
    setTimeout(work, 0, task);
    return task;
  },
  unstable_cancelCallback: (task: Task) => {
    task.isCalledOff = true;
  },
  unstable_shouldYield: () => Date.now() - turn > 5,
  unstable_requestPaint: () => undefined,
  unstable_now: () => Date.now(),
  unstable_getCurrentPriorityLevel: () => 3,
  unstable_ImmediatePriority: 1,
  unstable_UserBlockingPriority: 2,
  unstable_NormalPriority: 3,
  unstable_LowPriority: 4,
  unstable_IdlePriority: 5,
};

Object.assign(globalThis, {
  expo: expo(disk, pushModules(isIos, hasPushAccount)),
  nativeRuntimeScheduler: scheduler,
  nativeFabricUIManager: anything(renderer),
  nativeLoggingHook: (text: string, level: number) => level > 2 && fail(text),
  nativePerformanceNow: () => Number(process.hrtime.bigint()) / 1e6,
  requestAnimationFrame: (draw: (time: number) => void) => setTimeout(() => draw(Date.now()), 16),
  cancelAnimationFrame: clearTimeout,
  __turboModuleProxy: findModule,
  nativeModuleProxy: new Proxy({}, { get: (_, name) => findModule(String(name)) }),
  __nativeComponentRegistry__hasComponent: () => true,
  __RUNTIME_KIND: 1,
  RN$LegacyInterop_UIManager_getConstants: () => ({}),
  RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
  RN$LegacyInterop_UIManager_getDefaultEventTypes: () => [],
  RN$Bridgeless: true,
  RN$registerCallableModule: (name: string, module: () => unknown) => callable.set(name, module),
});

const bundled = watchModules();
if (!login) startByPush(isIos);
runInThisContext(readFileSync(bundle, 'utf8'), { filename: system });
call('AppRegistry').runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });
if (login) {
  await press('I am not a collaborator');
  await type(login);
  await press('Confirm');
  await type(password, true);
  await press('Login');
  await menuAppearsIn('en');
  const kept = () => readFileSync(join(disk, 'documents/persistStore/persist-root'), 'utf8');
  await appears(() => kept().includes(login), 'The user on the disk');
  await readLessons(bundled.exported);
  expectBuiltTables(bundled, ['en']);
  await switchTo(bundled, 'de');
  await appears(() => /preferredLocale\W+de\b/.test(kept()), 'The language on the disk');
} else {
  await menuAppearsIn('de');
  expectBuiltTables(bundled, ['en', 'de']);
  await followPushes(isIos, bundled.exported);
  await switchTo(bundled, 'el');
  expectBuiltTables(bundled, ['en', 'de', 'el']);
}
const early = bundled.ofConsole().filter(({ hasRun }) => hasRun);
if (early.length > 0) fail(`${early.length} modules of the management console have run`);
if (!bundled.loadConsole().startUp) fail('The bundle lacks the management console');
process.exit(0);
