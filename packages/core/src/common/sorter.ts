interface Sorted<T> {
  readonly entries: readonly T[];
  /** The positions of the entries, in their order. */
  readonly order: readonly number[];
}

/**
 * A sort by a key that is read once per entry; entries with equal keys keep their order. An answer puts a new copy of
 * one lesson into every list: a list that differs from an earlier one only by entries of equal key is not sorted again.
 */
export function sorter<T extends object, K>(keyOf: (entry: T) => K, compare: (a: K, b: K) => number) {
  // An earlier list is found by its first or its last entry, and goes with them.
  const known = new WeakMap<T, Sorted<T>>();

  function stillHolds(sorted: Sorted<T> | undefined, entries: readonly T[]): boolean {
    const before = sorted?.entries;
    if (before?.length !== entries.length) return false;
    for (let i = 0; i < entries.length; i++) {
      if (before[i] !== entries[i] && compare(keyOf(before[i]), keyOf(entries[i])) !== 0) return false;
    }
    return true;
  }

  function orderOf(entries: readonly T[]): readonly number[] {
    const keys = entries.map((entry) => keyOf(entry));
    return keys.map((_, position) => position).sort((a, b) => compare(keys[a], keys[b]));
  }

  return <E extends T>(entries: readonly E[]): readonly E[] => {
    if (entries.length === 0) return [];
    const ends = [entries[0], entries[entries.length - 1]];
    const earlier = ends.map((end) => known.get(end)).find((sorted) => stillHolds(sorted, entries));
    const order = earlier?.order ?? orderOf(entries);
    for (const end of ends) known.set(end, { entries, order });
    return order.map((position) => entries[position]);
  };
}

/** The same for an order that compares whole entries. */
export const sorterBy = <T extends object>(compare: (a: T, b: T) => number) =>
  sorter((entry: T) => entry, compare);
