// Changes of records and lists that leave what they are given as it is. Where an address does not exist they give
// nothing, and the edit that asked is not made.

/** A field that is named without a value is removed. */
export type Fields<T> = { readonly [Name in keyof T]?: T[Name] | null };

/** Which fields of a record change, or nothing where it lacks what the change is about. */
export type Change<T> = (record: T) => Fields<T> | undefined;

type List<T> = readonly T[] | null | undefined;

export function withFields<T extends object>(record: T, fields: Fields<T>): T {
  const changed = Object.assign({}, record, fields);
  for (const [name, value] of Object.entries(fields)) {
    if (value === undefined) Reflect.deleteProperty(changed, name);
  }
  return changed;
}

export function changed<T extends object>(record: T | undefined, change: Change<T>): T | undefined {
  const fields = record && change(record);
  return fields && withFields(record, fields);
}

/** With `orElse` a position behind the last one stands for a new item at the end. */
export function changeAt<T extends object>(
  list: List<T>,
  index: number,
  change: Change<T>,
  orElse?: () => T,
): readonly T[] | undefined {
  const items = list ?? [];
  const isNew = index >= items.length;
  const item = changed(isNew ? orElse?.() : items[index], change);
  return item && (isNew ? [...items, item] : replaceAt(items, index, item));
}

export const replaceAt = <T>(list: List<T>, index: number, item: T): readonly T[] | undefined =>
  list?.[index] === undefined ? undefined : list.map((each, i) => (i === index ? item : each));

export const removeAt = <T>(list: List<T>, index: number): readonly T[] | undefined =>
  list?.[index] === undefined ? undefined : list.filter((_, i) => i !== index);

export const append = <T>(list: List<T>, ...items: readonly T[]): readonly T[] => [...(list ?? []), ...items];

export function reorderList<T>(items: readonly T[], from: number, to: number): readonly T[] {
  const others = items.filter((_, i) => i !== from);
  return [...others.slice(0, to), ...items.slice(from, from + 1), ...others.slice(to)];
}

export const moveAt = <T>(list: List<T>, from: number, to: number): readonly T[] | undefined =>
  list?.[from] === undefined || list[to] === undefined ? undefined : reorderList(list, from, to);

/** One field's change, unless its new value could not be made. */
export const ifMade = <Name extends string, Value>(name: Name, value: Value | undefined) =>
  value === undefined ? undefined : fieldOf(name, value);

function fieldOf<Name extends string, Value>(name: Name, value: Value) {
  const fields: { [Key in Name]?: Value } = {};
  fields[name] = value;
  return fields;
}
