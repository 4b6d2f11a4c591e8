import { create } from 'jsondiffpatch';
import { newClientId } from '../../common/clientId';
import { isPlain } from '../../common/merge';
import { entryOf, isObject } from '../../common/unknown';

/**
 * What leads from one version of a record to another. The library's delta knows the items of a list by position only,
 * which another editor may have changed meanwhile: so their ids stand beside it, and we apply it ourselves.
 */
export interface DiffPatch {
  /** Tells this difference from an equal one. */
  readonly id: string;
  /** None between equal versions. */
  readonly delta?: unknown;
  /** By the keys that lead through the delta to the item. */
  readonly itemIds: Readonly<Record<string, string>>;
}

/** A plain value is its own id; a record without one is known by its position. */
function idOf(item: unknown): string | undefined {
  if (!isObject(item)) return JSON.stringify(item);
  const id = entryOf(item, '_id') ?? entryOf(item, 'id') ?? entryOf(item, '_pid');
  return id === undefined || id === null ? undefined : String(id);
}

const differ = create({ objectHash: (item, index) => idOf(item) ?? `position ${index}` });

// In the delta of a list "_3" removes or moves the item that stood at 3; "3" inserts or changes the one that ends there.
const MOVE = 3;
const isList = (delta: unknown) => entryOf(delta, '_t') === 'a';
const stepsOf = (delta: object): [string, unknown][] =>
  Object.entries(delta).filter(([key]) => key !== '_t' || !isList(delta));

function* idsIn(delta: unknown, before: unknown, after: unknown, path: string): Iterable<[string, string]> {
  if (!isPlain(delta)) return;
  for (const [key, step] of stepsOf(delta)) {
    const here = `${path}/${key}`;
    if (!isList(delta)) {
      yield* idsIn(step, entryOf(before, key), entryOf(after, key), here);
      continue;
    }
    const item = key.startsWith('_') ? entryOf(before, key.slice(1)) : entryOf(after, key);
    const id = idOf(item);
    if (id !== undefined) yield [here, id];
    const items: readonly unknown[] = Array.isArray(before) ? before : [];
    yield* idsIn(step, items[positionOf(items, Number(key), id)], item, here);
  }
}

export function diff(before: object, after: object): DiffPatch {
  const delta = differ.diff(before, after);
  return { id: newClientId(), delta, itemIds: Object.fromEntries(idsIn(delta, before, after, '')) };
}

const positionOf = (items: readonly unknown[], position: number, id: string | undefined): number =>
  id === undefined || idOf(items[position]) === id ? position : items.findIndex((item) => idOf(item) === id);

const misfit = (path: string) => new Error(`A change of the lesson does not fit at ${path}`);

type ItemIds = DiffPatch['itemIds'];

function patchList(list: readonly unknown[], delta: object, itemIds: ItemIds, path: string): unknown[] {
  const find = (items: readonly unknown[], key: string) => {
    const position = positionOf(items, Number(key.replace('_', '')), itemIds[`${path}/${key}`]);
    if (!(position in items)) throw misfit(`${path}/${key}`);
    return position;
  };
  const gone = new Set<number>();
  const arriving: [position: number, item: unknown][] = [];
  for (const [key, step] of stepsOf(delta)) {
    if (!Array.isArray(step)) continue;
    if (key.startsWith('_')) {
      const position = find(list, key);
      gone.add(position);
      if (step[2] === MOVE) arriving.push([step[1], list[position]]);
    } else if (step.length === 1) arriving.push([Number(key), step[0]]);
  }
  const items = list.filter((_, position) => !gone.has(position));
  for (const [position, item] of arriving.sort(([a], [b]) => a - b)) items.splice(position, 0, item);
  for (const [key, step] of stepsOf(delta)) {
    if (key.startsWith('_') || (Array.isArray(step) && step.length === 1)) continue;
    const position = find(items, key);
    items[position] = patchValue(items[position], step, itemIds, `${path}/${key}`);
  }
  return items;
}

function patchValue(value: unknown, delta: unknown, itemIds: ItemIds, path: string): unknown {
  // [new], [old, new] or [old, 0, 0]
  if (Array.isArray(delta)) return delta.length < 3 ? delta.at(-1) : undefined;
  if (!isPlain(delta)) throw misfit(path);
  if (isList(delta) && Array.isArray(value)) return patchList(value, delta, itemIds, path);
  if (isList(delta) || !isPlain(value)) throw misfit(path);
  const fields = new Map(Object.entries(value));
  for (const [key, step] of stepsOf(delta))
    fields.set(key, patchValue(fields.get(key), step, itemIds, `${path}/${key}`));
  return Object.fromEntries([...fields].filter(([, field]) => field !== undefined));
}

/** The later version; the given one stays as it is. Throws when a record or item that the change addresses is missing. */
export function patch<T extends object>(record: T, { delta, itemIds }: DiffPatch): T {
  // Both ends of a difference are versions of one record.
  return delta ? (patchValue(record, delta, itemIds ?? {}, '') as T) : record;
}
