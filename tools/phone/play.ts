/**
 * Runs the app's bundle as a phone would, down to the native parts of its libraries, which are mocked here; ends with
 * an error when anything goes wrong. The stories are those of `stories/all.ts`:
 * `tsx tools/phone/play.ts android|ios en|de STORY BUNDLE DISK SERVER [PICTURES]`
 */
import { writeSync } from 'node:fs';
import { clearTimeout, setTimeout } from 'node:timers';
import { inspect } from 'node:util';
import { isIos, play } from './arguments';
import { callable } from './bridge';
import { countCalls } from './calls';
import { runBundle } from './compiled';
import { expo } from './device';
import { DOCUMENT_MODULES } from './documents';
import { GESTURE_MODULES } from './gestures';
import { seenFaults } from './look';
import { watchModules } from './modules';
import { MOVEMENTS } from './movements';
import { NETWORK_MODULES } from './network';
import { PICTURE_MODULES } from './pictures';
import { PLAYER_MODULES } from './players';
import { FIREBASE_MODULES, pushModules } from './push';
import { renderer } from './renderer';
import { startRoot } from './roots';
import { STORIES } from './stories/all';
import { controls, texts } from './surface';
import { SYSTEM_MODULES, systemModules } from './system';
import { followTexts } from './texts';
import { dimensionsOf, SAFE_AREA, WINDOW } from './window';
import { ANIMATIONS, WORKLETS } from './worklets';

const { bundle, disk } = play;
const story = STORIES[play.story];
const { hasPushAccount = false, isMeasured = false } = story;
const noteCalls = isMeasured ? async () => undefined : await countCalls(bundle);

function fail(problem: unknown): never {
  // The app has put a console of its own in place of ours.
  writeSync(
    2,
    `${typeof problem === 'string' ? problem : inspect(problem)}\nOn the screen: ${texts()}\nControls: ${controls()}\n`,
  );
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

/** Some libraries put their native part among the globals. */
const installs = (name: string, part: object) => () => {
  Object.assign(globalThis, { [name]: part });
  return true;
};
const anything = (module: object): object =>
  new Proxy(module, {
    get: (own, name) => Reflect.get(own, name) ?? (() => (name === 'getConstants' ? {} : undefined)),
  });

/** Native modules by name. What a module here lacks can be called and does nothing. */
const MODULES: Readonly<Record<string, object>> = {
  ...DOCUMENT_MODULES,
  ...GESTURE_MODULES,
  ...NETWORK_MODULES,
  ...systemModules(fail),
  ...(isIos && hasPushAccount && FIREBASE_MODULES),
  AppState: { getConstants: () => ({ initialAppState: 'active' }) },
  BlobModule: {},
  DeviceEventManager: {},
  DeviceInfo: { getConstants: () => ({ Dimensions: dimensionsOf(WINDOW, WINDOW) }) },
  ExceptionsManager: { reportException: fail },
  I18nManager: { getConstants: () => ({ isRTL: false }) },
  ImageLoader: {},
  KeyboardObserver: {},
  NativeAnimatedModule: MOVEMENTS,
  NativeAnimatedTurboModule: MOVEMENTS,
  NativeDOMCxx: { linkRootNode: () => ({}) },
  NativeIdleCallbacksCxx: {
    requestIdleCallback: (task: () => void) => setTimeout(task),
    cancelIdleCallback: clearTimeout,
  },
  NativeMicrotasksCxx: { queueMicrotask },
  NativeReactNativeFeatureFlagsCxx: {},
  PlatformConstants: {
    getConstants: () => ({ osVersion: '18.0', Version: 36, interfaceIdiom: 'phone', reactNativeVersion: {} }),
  },
  ReanimatedModule: { installTurboModule: installs('__reanimatedModuleProxy', anything(ANIMATIONS)) },
  RNCSafeAreaContext: { getConstants: () => ({ initialWindowMetrics: SAFE_AREA }) },
  SourceCode: { getConstants: () => ({ scriptURL: bundle }) },
  StatusBarManager: { getConstants: () => ({ HEIGHT: 24 }) },
  WorkletsModule: { installTurboModule: installs('__workletsModuleProxy', WORKLETS) },
};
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

const WARNING = 2;
/** The app goes on after a warning, and nothing else here would tell that one of its services doesn't work. */
function heedLog(text: string, level: number): void {
  // React Native says this of its own part that tells when animations are over.
  const isExpected = text.startsWith('InteractionManager has been deprecated');
  if (level >= WARNING && !isExpected) fail(text.slice(0, 1000));
}

Object.assign(globalThis, {
  expo: expo(disk, {
    ...pushModules(isIos, hasPushAccount),
    ...PICTURE_MODULES,
    ...PLAYER_MODULES,
    ...SYSTEM_MODULES,
  }),
  nativeRuntimeScheduler: scheduler,
  nativeFabricUIManager: anything(renderer),
  nativeLoggingHook: heedLog,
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
followTexts(bundled);
story.before?.(bundled);
const { keepCompiled } = runBundle(bundle);
// The crash reporter takes its time over an error, and what follows from the error would be told first.
Reflect.get(globalThis, 'ErrorUtils').setGlobalHandler(fail);
startRoot();
await story.play(bundled);
if (seenFaults().length > 0) fail(seenFaults().join('\n'));
await noteCalls();
if (isMeasured) keepCompiled();
const early = bundled.ofConsole().filter(({ hasRun }) => hasRun);
if (early.length > 0) fail(`${early.length} modules of the management console have run`);
if (!bundled.loadConsole().startUp) fail('The bundle lacks the management console');
process.exit(0);
