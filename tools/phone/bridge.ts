/** What the played native parts are built of, and how they speak to the app. */
import { setTimeout } from 'node:timers';

interface Callable {
  readonly AppRegistry: { runApplication(name: string, parameters: object): void };
  readonly RCTDeviceEventEmitter: { emit(event: string, body: unknown): void };
}
/** The app's modules that the native side may call, by name. */
export const callable = new Map<string, () => unknown>();
export const call = <K extends keyof Callable>(name: K) => callable.get(name)?.() as Callable[K];
export const tellApp = (event: string, body?: unknown): void =>
  call('RCTDeviceEventEmitter').emit(event, body);

/** A function of the app, by the name under which a module exports it. */
export type Exported = <T>(name: string) => T;

type Listener = (body: unknown) => void;

export class EventEmitter {
  private listeners: (readonly [event: string, listener: Listener])[] = [];

  addListener(event: string, listener: Listener) {
    this.listeners.push([event, listener]);
    return { remove: () => this.removeListener(event, listener) };
  }
  removeListener(event: string, listener: Listener) {
    this.listeners = this.listeners.filter(([name, each]) => name !== event || each !== listener);
  }
  removeAllListeners(event: string) {
    this.listeners = this.listeners.filter(([name]) => name !== event);
  }
  /** An event comes from another thread: never within the call that causes it. */
  emit(event: string, body?: unknown) {
    setTimeout(() => {
      for (const [name, listener] of this.listeners) if (name === event) listener(body);
    });
  }
}
export class NativeModule extends EventEmitter {}
export class SharedObject extends EventEmitter {
  release() {}
}

/** A native object that refuses all use once it is released. */
export class Releasable extends SharedObject {
  protected isReleased = false;

  constructor() {
    super();
    const allow = (own: this, name: string | symbol) => {
      const isNative = name in own && !(name in Releasable.prototype) && !OF_EVERY_OBJECT.includes(name);
      if (own.isReleased && isNative)
        throw new Error(`${String(name)} of a released ${own.constructor.name}`);
      return true;
    };
    // biome-ignore lint/correctness/noConstructorReturn: the libraries make these objects with `new`
    return new Proxy(this, {
      get: (own, name, self) => allow(own, name) && Reflect.get(own, name, self),
      set: (own, name, value, self) => allow(own, name) && Reflect.set(own, name, value, self),
    });
  }
  override release() {
    this.isReleased = true;
  }
}
const OF_EVERY_OBJECT: readonly unknown[] = ['isReleased', 'listeners'];
