interface Sorted<K> {
  /** Those of the entries. The entries themselves would keep whole lists of long replaced copies in memory. */
  readonly keys: readonly K[];
  /** The positions of the entries, in their order. */
  readonly order: readonly number[];
}

/**
 * A sort by a key that is read once per entry; entries with equal keys keep their order. An answer puts a new copy of
 * one lesson into every list: a list that differs from an earlier one only by entries of equal key is not sorted again.
 */
export function sorter<T extends object, K>(keyOf: (entry: T) => K, compare: (a: K, b: K) => number) {
  // An earlier list is found by its first or its last entry, and goes with them.
  const known = new WeakMap<T, Sorted<K>>();

  const stillHolds = (sorted: Sorted<K> | undefined, keys: readonly K[]): boolean =>
    sorted?.keys.length === keys.length &&
    sorted.keys.every((key, i) => key === keys[i] || compare(key, keys[i]) === 0);

  const orderOf = (keys: readonly K[]): readonly number[] =>
    keys.map((_, position) => position).sort((a, b) => compare(keys[a], keys[b]));

  return <E extends T>(entries: readonly E[]): readonly E[] => {
    if (entries.length === 0) return [];
    const keys = entries.map((entry) => keyOf(entry));
    const ends = [entries[0], entries[entries.length - 1]];
    const sorted = ends.map((end) => known.get(end)).find((earlier) => stillHolds(earlier, keys)) ?? {
      keys,
      order: orderOf(keys),
    };
    for (const end of ends) known.set(end, sorted);
    return sorted.order.map((position) => entries[position]);
  };
}
