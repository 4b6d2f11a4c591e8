/**
 * The second script engine of a played phone, on which animations and gestures run. Unlike a browser it knows only the
 * text of a worklet and copies of what that refers to: a call of any other function of the app fails there. It goes on
 * after the app was left.
 */
import { setTimeout } from 'node:timers';
import { createContext, runInContext } from 'node:vm';
import { animate, countFrame, measure } from './renderer';
import type { Props, View } from './view';

type Engine = typeof globalThis;
type Callable = (...args: unknown[]) => unknown;

const app: Engine = globalThis;
const context = createContext();
/**
 * The context's own global object, with its own Object, Array and Map. Values built through it
 * have that engine's prototypes, which is why the helpers below take an engine.
 */
const ui: Engine = runInContext('globalThis', context);

/**
 * Looks the function up at each call, since the unpackers come later, through loadUnpackers. A
 * name that isn't there yet gives undefined instead of an error.
 */
const use = (engine: Engine, name: string, ...args: unknown[]) => Reflect.get(engine, name)?.(...args);

/** What each handle stands for, in either engine. */
const contents = new WeakMap<object, (engine: Engine) => unknown>();

/**
 * Nothing is read when a handle is made, only when `open` asks for it in one engine. With `isKept`
 * each engine reads once and gets the same object from then on; without it every opening makes a
 * fresh copy. Asking `has` keeps a result of undefined too.
 */
function handle(read: (engine: Engine) => unknown, isKept = false): object {
  const made = { __serializableRef: true };
  const kept = new Map<Engine, unknown>();
  contents.set(made, (engine) => {
    if (!isKept) return read(engine);
    if (!kept.has(engine)) kept.set(engine, read(engine));
    return kept.get(engine);
  });
  return made;
}

/**
 * Undefined passes without a handle, as for a worklet that returns nothing. Any other value needs
 * one: a bare null or 5 throws, and null has to come from the Null maker.
 */
function open(value: unknown, engine: Engine): unknown {
  if (value === undefined) return undefined;
  const read = contents.get(Object(value));
  if (!read) throw new Error(`No handle: ${String(value)}`);
  return read(engine);
}

const copy = (fields: object, engine: Engine) =>
  engine.Object.fromEntries(Object.entries(fields).map(([name, each]) => [name, open(each, engine)]));
const list = (items: readonly unknown[], engine: Engine) =>
  engine.Array.from(items, (each) => open(each, engine));

const plain = (value: unknown) => handle(() => value);
const object = (fields: object, isKept = false) => handle((engine) => copy(fields, engine), isKept);
const worklet = (fields: object) =>
  handle((engine) => use(engine, '__valueUnpacker', copy(fields, engine)), true);

/**
 * The app gets its own function back, the other engine a guard made from the name. The guard is
 * registered as a handle as well, so that when a worklet passes it to scheduleOnRN, opening it in
 * the app leads through `made` to the original function.
 */
function appFunction(own: Callable): object {
  const made: object = handle((engine) => {
    if (engine === app) return own;
    const guard = use(engine, '__remoteFunctionUnpacker', own.name);
    contents.set(guard, (other) => open(made, other));
    return guard;
  }, true);
  return made;
}

/** What both engines can read and write at once. */
const cells = new WeakMap<object, { value: unknown }>();

/**
 * Each opening wraps the same `shared` object in a new handle, so a write through one is read
 * through all. The inner call waits inside the reader; made at once, it would recurse without end.
 */
function cell(shared: { value: unknown }): object {
  const made = handle((engine) => use(engine, '__synchronizableUnpacker', cell(shared)));
  cells.set(made, shared);
  return made;
}

/**
 * The host is built from `initial` once, in the UI engine, and kept, so its state lasts between
 * worklets. The app's side gets just the handle.
 */
function shareable(_host: number, initial: unknown, _isAtOnce: boolean, forHost: unknown): object {
  const made: object = handle(
    (engine) =>
      engine === ui ? use(ui, '__shareableHostUnpacker', open(initial, ui), open(forHost, ui)) : made,
    true,
  );
  return made;
}

/**
 * Flushes the UI engine's microtasks before returning, so that what the task has queued there is
 * done when a synchronous caller goes on.
 */
function run(task: unknown, ...args: unknown[]): unknown {
  const result = (open(task, ui) as Callable)(...args);
  use(ui, '__callMicrotasks');
  return result;
}

const HANDLES = {
  Array: (items: readonly unknown[], isKept?: boolean) => handle((engine) => list(items, engine), isKept),
  Boolean: plain,
  HostObject: plain,
  Initializer: worklet,
  // The hash tells a worklet's fields from a plain object's.
  LEGACY: (fields: object) => ('__workletHash' in fields ? worklet(fields) : object(fields)),
  Map: (keys: readonly unknown[], values: readonly unknown[]) =>
    handle((engine) => new engine.Map(keys.map((key, i) => [open(key, engine), open(values[i], engine)]))),
  NonWorkletFunction: appFunction,
  Null: () => plain(null),
  Number: plain,
  Object: object,
  RegExp: (pattern: string, flags: string) => handle((engine) => new engine.RegExp(pattern, flags)),
  Set: (items: readonly unknown[]) => handle((engine) => new engine.Set(list(items, engine))),
  String: plain,
  Synchronizable: (made: object) => made,
  TurboModuleLike: (fields: object) => object(fields),
  Undefined: () => plain(undefined),
  Worklet: worklet,
};
/**
 * The prefix makes the names that each engine looks for: Array becomes createSerializableArray for
 * the app and _createSerializableArray among the UI globals.
 */
const makers = (prefix: string) =>
  Object.fromEntries(Object.entries(HANDLES).map(([kind, make]) => [prefix + kind, make]));

const workletsIn = (engine: Engine) => ({
  ...makers('createSerializable'),
  createShareable: shareable,
  createSynchronizable: (value: unknown) => cell({ value }),
  synchronizableGetBlocking: (made: object) => open(cells.get(made)?.value, engine),
  // The value stays a handle and is opened by whoever reads it. A write to something that isn't a
  // cell lands in a throwaway object.
  synchronizableSetBlocking: (made: object, value: unknown) =>
    Object.assign(cells.get(made) ?? {}, { value }),
  // Has to run before handles that need an unpacker are opened: a kept one would hold on to
  // undefined. Of six texts, those at 0 and 3 run.
  loadUnpackers(...texts: readonly string[]) {
    // Each comes with its place and its source map.
    for (const code of texts.filter((_, i) => i % 3 === 0)) runInContext(`(${code})()`, context);
  },
  runOnUISync: (task: unknown) => open(run(task), app),
  runOnRuntimeSyncWithId: (_id: number, task: unknown) => open(run(task), app),
  // Opens the batch when the timer fires and flushes microtasks once, after its last task. The
  // timer is Node's own, so holding the app's timers doesn't stop it.
  scheduleOnUI: (tasks: unknown) =>
    setTimeout(() => {
      for (const task of open(tasks, ui) as Callable[]) task();
      use(ui, '__callMicrotasks');
    }),
  scheduleOnRN: (task: unknown, args: unknown) =>
    setTimeout(() => Reflect.apply(open(task, app) as Callable, null, (open(args, app) ?? []) as unknown[])),
  getStaticFeatureFlag: () => false,
  setDynamicFeatureFlag: () => undefined,
  getUIRuntimeHolder: () => ({}),
  getUISchedulerHolder: () => ({}),
});

/** The states that worklets have put gestures into, by the gesture's tag. */
export const orders = new Map<number, number>();

/** So many times faster than on a phone. */
const HASTE = 4;
/**
 * Nanoseconds to milliseconds, sped up: 16 real milliseconds count as 64, so an animation of 300
 * ends after about 75.
 */
const now = () => (HASTE * Number(process.hrtime.bigint())) / 1e6;
const nothing = () => undefined;

Object.assign(ui, makers('_createSerializable'), {
  global: ui,
  performance: { now },
  _WORKLET: true,
  __DEV__: false,
  __RUNTIME_KIND: 2,
  __RUNTIME_NAME: 'UI',
  __workletsModuleProxy: workletsIn(ui),
  __nativeRequestAnimationFrame: (draw: (time: number) => void) =>
    setTimeout(() => {
      countFrame();
      draw(now());
    }, 16),
  _getAnimationTimestamp: now,
  _updateProps(changes: readonly { readonly shadowNodeWrapper: View; readonly updates: Props }[]) {
    for (const { shadowNodeWrapper, updates } of changes) animate(shadowNodeWrapper, updates);
  },
  _measure: measure,
  _dispatchCommand: nothing,
  _maybeFlushUIUpdatesQueue: nothing,
  _setGestureState: (tag: number, state: number) => orders.set(tag, state),
});

let lastListener = 0;
const listeners = new Map<number, { readonly task: unknown; readonly event: string; readonly tag: number }>();

/** Hands an event of a native view to the worklets that listen to it. */
export function tellWorklets(view: View, eventName: string, body: object): void {
  // Goes through a copy, because a worklet may add or remove listeners while it runs. The event's
  // name gets the tag in front, so tag 7 and "onScroll" give "7onScroll".
  for (const { task, event, tag } of [...listeners.values()]) {
    if (event === eventName && tag === view.tag)
      run(task, now(), { ...body, eventName: `${tag}${eventName}` });
  }
}

/** The native parts that the two libraries put among the globals. */
export const WORKLETS = workletsIn(app);
export const ANIMATIONS = {
  getSettledUpdates: () => [],
  // Ids start at 1, and the one returned is what unregisterEventHandler takes.
  registerEventHandler(task: unknown, event: string, tag: number) {
    listeners.set(++lastListener, { task, event, tag });
    return lastListener;
  },
  unregisterEventHandler: (id: number) => listeners.delete(id),
};
