import { now } from './clock';

interface MemoOptions {
  /** How many leading arguments form the key; by default as many as the function declares. */
  readonly length?: number;
  /** How long a result lives, in milliseconds. */
  readonly maxAge?: number;
}

interface Entry<R> {
  readonly value: R;
  readonly since: number;
}

/** One level of the cache: objects are held weakly, so that old versions of the state can go. */
class Level<R> {
  entry: Entry<R> | undefined;
  private objects: WeakMap<object, Level<R>> | undefined;
  private values: Map<unknown, Level<R>> | undefined;

  next(key: unknown): Level<R> {
    if ((typeof key === 'object' && key !== null) || typeof key === 'function') {
      this.objects ??= new WeakMap();
      return step(this.objects, key);
    }
    this.values ??= new Map();
    return step(this.values, key);
  }
}

function step<K, R>(
  map: { get(key: K): Level<R> | undefined; set(key: K, level: Level<R>): unknown },
  key: K,
) {
  const known = map.get(key);
  if (known) return known;
  const level = new Level<R>();
  map.set(key, level);
  return level;
}

let cacheDisabled = false;

/** From now on `memo` gives functions back as they are. */
export function disableCache(): void {
  cacheDisabled = true;
}

/** Memoises a function by its arguments: objects by identity, plain values by value. */
export function memo<A extends readonly unknown[], R>(
  compute: (...args: A) => R,
  { length = compute.length, maxAge = Number.POSITIVE_INFINITY }: MemoOptions = {},
): (...args: A) => R {
  if (cacheDisabled) return compute;
  const root = new Level<R>();
  const ages = maxAge !== Number.POSITIVE_INFINITY;
  return (...args) => {
    let level = root;
    for (let i = 0; i < length; i++) level = level.next(args[i]);
    const known = level.entry;
    if (known && (!ages || now() - known.since < maxAge)) return known.value;
    const value = compute(...args);
    level.entry = { value, since: ages ? now() : 0 };
    return value;
  };
}

/**
 * Remembers for each record what came out last, and the other argument by identity. For what is made of thousands of
 * records, each joined with one other: a cache of its own for each of them, as `memo` has, takes longer than the joining.
 */
export function memoLast<T extends object, O, R>(compute: (record: T, other: O) => R) {
  if (cacheDisabled) return compute;
  const last = new WeakMap<T, { readonly other: O; readonly result: R }>();
  return (record: T, other: O): R => {
    const known = last.get(record);
    if (known && known.other === other) return known.result;
    const result = compute(record, other);
    last.set(record, { other, result });
    return result;
  };
}
