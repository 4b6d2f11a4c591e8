import { catchError, defer, EMPTY, type Observable, of, repeat } from 'rxjs';
import { now } from '../common/clock';
import { isObject } from '../common/unknown';

/** Plain values that say what a refresh asks for. */
export type RefreshKey = Readonly<Record<string, unknown>>;
export type RefreshGuard = <T>(operation: () => Observable<T>, key?: RefreshKey) => Observable<T>;

/** The new key asks for nothing that the known one did not ask for. */
const addsNothing = (known: unknown, key: unknown): boolean =>
  isObject(known) && isObject(key) && Array.isArray(known) === Array.isArray(key)
    ? Object.entries(key).every(([name, value]) => addsNothing(Reflect.get(known, name), value))
    : known === key;

/**
 * A throttle: skips a refresh that asks for nothing new within twice as many seconds as given. The stream then completes
 * without a value. Only calls after one with a key are ever skipped.
 */
export function MaxRefresh(seconds: number): RefreshGuard {
  let lastKey: RefreshKey | undefined;
  let lastTime = 0;
  return (operation, key) => {
    // A clock that was set back must not hold the refresh until it has caught up.
    const isRecent = Math.abs(now() - lastTime) < 2 * seconds * 1000;
    if (lastKey && addsNothing(lastKey, key ?? {}) && isRecent) return EMPTY;
    lastKey = key;
    lastTime = now();
    return operation();
  };
}

interface Polling<T> {
  /** Starts one run. */
  readonly observableFn: (previous: null) => Observable<T>;
  /** The pause between a run's end and the next start, in milliseconds. */
  readonly interval: number;
  /** A failed run gives null, and the next one starts all the same. */
  readonly keepPollingOnError?: boolean;
}

/** Polling: repeats a run for as long as someone listens; runs never overlap. */
export function pollingOnComplete<T>(
  polling: Polling<T> & { readonly keepPollingOnError?: false },
): Observable<T>;
export function pollingOnComplete<T>(polling: Polling<T>): Observable<T | null>;
export function pollingOnComplete<T>({
  observableFn,
  interval,
  keepPollingOnError = false,
}: Polling<T>): Observable<T | null> {
  const run = defer((): Observable<T | null> => observableFn(null));
  const steady = keepPollingOnError ? run.pipe(catchError(() => of(null))) : run;
  return steady.pipe(repeat({ delay: interval }));
}
