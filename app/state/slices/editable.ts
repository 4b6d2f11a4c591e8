import type { ById } from '@meridane/core/state/status';

/** Copy on write, for actions that change thousands of records at a time: only the first change copies the collection. */
export interface Editable<T, Records = ById<T>> {
  readonly get: (key: string) => T | undefined;
  readonly set: (key: string, value: T) => void;
  readonly remove: (key: string) => void;
  /** The collection as it is now; the same object when nothing has changed. */
  readonly records: () => Records;
}

export function editable<T>(records: ById<T>): Editable<T> {
  let copy: Record<string, T> | undefined;
  const edited = (): Record<string, T> => {
    copy ??= { ...records };
    return copy;
  };
  const get = (key: string): T | undefined => {
    const current = copy ?? records;
    return Object.hasOwn(current, key) ? current[key] : undefined;
  };
  return {
    get,
    set: (key, value) => {
      edited()[key] = value;
    },
    remove: (key) => {
      if (get(key) !== undefined) delete edited()[key];
    },
    records: () => copy ?? records,
  };
}
