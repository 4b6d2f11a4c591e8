import { isPlain } from '@meridane/core/common/merge';
import { entryOf } from '@meridane/core/common/unknown';

// What a server may send although our types of it don't say so

export type Path = readonly (string | number)[];

export const at = (value: unknown, path: Path): unknown =>
  path.reduce<unknown>((inner, name) => entryOf(inner, String(name)), value);

/** The value with something else at a place. */
export function put(value: unknown, [name, ...rest]: Path, odd: unknown): unknown {
  if (name === undefined) return odd;
  if (Array.isArray(value)) return value.map((entry, i) => (i === name ? put(entry, rest, odd) : entry));
  return isPlain(value) ? { ...value, [name]: put(value[name], rest, odd) } : value;
}

export const isId = (name: string | number): boolean => /^(\d+|[0-9a-f]{24})$/.test(`${name}`);

/** Each field of the records in an answer once, where it first stands. */
export function fieldsIn(value: unknown, path: Path = [], known = new Set<string>()): readonly Path[] {
  const inner = Array.isArray(value)
    ? value.flatMap((entry, i) => fieldsIn(entry, [...path, i], known))
    : Object.entries(isPlain(value) ? value : {}).flatMap(([name, entry]) =>
        fieldsIn(entry, [...path, name], known),
      );
  const field = path.filter((name) => !isId(name)).join();
  if (known.has(field)) return inner;
  known.add(field);
  return [path, ...inner];
}

/** What may stand in place of a value. */
export const oddFor = (value: unknown): readonly unknown[] => [
  undefined,
  null,
  7,
  'odd',
  ['odd'],
  { odd: 1 },
  ...(Array.isArray(value) ? [[null, ...value], [null]] : []),
];
