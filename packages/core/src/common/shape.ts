import { isPlain } from './merge';
import { isObject } from './unknown';

/**
 * The schema of a record of the server, field by field. It stands in its domain's `shapes.ts` and follows the record's
 * type: a field that was forgotten doesn't compile.
 *
 *     export const TRACK: ShapeOf<TrackRecord> = {
 *       _id: needed('text'),
 *       title: 'text',
 *       icons: IMAGES,
 *       subTracks: [{ _id: needed('text'), name: 'text', rank: 'number' }],
 *       …
 *     };
 *
 * A field of the wrong type is taken out, and an entry that is none out of its list. A number that came as a text becomes
 * one, and the other way round. A record without a needed field is left out itself. Null stays: it is how a server says
 * that there is nothing any more. So do fields that nobody has described.
 */
export type ShapeOf<T> = 'anything' | Described<T>;

type Described<T> = [T] extends [string]
  ? 'text' | 'date'
  : [T] extends [number]
    ? 'number'
    : [T] extends [boolean]
      ? 'flag'
      : IsUnion<T> extends true
        ? OneOf<T extends unknown ? ShapeOf<T> : never>
        : T extends readonly (infer Entry)[]
          ? readonly [ShapeOf<NonNullable<Entry>>]
          : string extends keyof T
            ? ByKey<ShapeOf<NonNullable<T[keyof T]>>>
            : FieldsOf<T>;

type IsUnion<T, Whole = T> = (T extends unknown ? ([Whole] extends [T] ? false : true) : never) extends false
  ? false
  : true;

/** The fields that have translations beside them, which are described together with them. */
type TranslatedFields<T> = {
  [K in keyof T & string]: T extends { readonly [Name in `${K}_i18n`]?: infer Translations }
    ? NonNullable<Translations> extends readonly { readonly lang: string }[]
      ? K
      : never
    : never;
}[keyof T & string];

type FieldsOf<T> = {
  readonly [K in Exclude<keyof T, `${TranslatedFields<T>}_i18n`>]-?:
    | 'anything'
    | (K extends TranslatedFields<T>
        ? Translated<ShapeOf<NonNullable<T[K]>>>
        : undefined extends T[K]
          ? ShapeOf<NonNullable<T[K]>>
          : null extends T[K]
            ? ShapeOf<NonNullable<T[K]>>
            : Needed<ShapeOf<T[K]>> | (T[K] extends readonly unknown[] ? OrEmpty<ShapeOf<T[K]>> : never));
};

/** The shape of a type that isn't known where it is used. */
export type AnyShape = ShapeOf<unknown> | object;

// No field of a record has such a name.
const NEEDED = Symbol('needed');
const OR_EMPTY = Symbol('or empty');
const TRANSLATED = Symbol('translated');
const BY_KEY = Symbol('by key');
const ONE_OF = Symbol('one of');

interface Needed<S> {
  readonly [NEEDED]: S;
}
interface OrEmpty<S> {
  readonly [OR_EMPTY]: S;
}
interface Translated<S> {
  readonly [TRANSLATED]: S;
}
interface ByKey<S> {
  readonly [BY_KEY]: S;
}
interface OneOf<S> {
  readonly [ONE_OF]: readonly S[];
}

/** Without this field the record is of no use. */
export const needed = <const S>(shape: S): Needed<S> => ({ [NEEDED]: shape });
/** A list that is always there; where the server has none, it is empty. */
export const orEmpty = <const S>(shape: S): OrEmpty<S> => ({ [OR_EMPTY]: shape });
export const translated = <const S>(shape: S): Translated<S> => ({ [TRANSLATED]: shape });
/** A record whose names are data. */
export const byKey = <const S>(shape: S): ByKey<S> => ({ [BY_KEY]: shape });
/** Of several types; here no number becomes a text. */
export const oneOf = <const S extends readonly unknown[]>(...shapes: S): OneOf<S[number]> => ({
  [ONE_OF]: shapes,
});

/** Told of the field for want of which a record is left out. */
type Note = (field: string) => void;
type Take = (value: unknown, note: Note) => unknown;

const isNothing = (value: unknown): boolean => value === undefined || value === null;

const numberFrom = (text: string): number | undefined => {
  const number = text.trim() === '' ? Number.NaN : Number(text);
  return Number.isFinite(number) ? number : undefined;
};

const FLAGS = new Map<unknown, boolean>([
  ['true', true],
  ['false', false],
  [1, true],
  [0, false],
]);

/** The latest moment that a date can hold. */
const LAST_MOMENT = 8.64e15;

/** What `typeof` says of them. */
const KINDS: Readonly<Record<string, string>> = {
  text: 'string',
  date: 'string',
  number: 'number',
  flag: 'boolean',
};

const SCALARS: Readonly<Record<string, Take>> = {
  anything: (value) => value,
  text: (value) =>
    typeof value === 'string' ? value : typeof value === 'number' ? String(value) : undefined,
  date: (value) => {
    if (typeof value !== 'number') return typeof value === 'string' ? value : undefined;
    return Math.abs(value) <= LAST_MOMENT ? new Date(value).toISOString() : undefined;
  },
  number: (value) =>
    typeof value === 'number' ? value : typeof value === 'string' ? numberFrom(value) : undefined,
  flag: (value) => (typeof value === 'boolean' ? value : FLAGS.get(value)),
};

const takeList =
  (take: Take): Take =>
  (value, note) => {
    if (!Array.isArray(value)) return undefined;
    // There a null may keep the place of something.
    if (take === SCALARS.anything) return value;
    let usable: unknown[] | undefined;
    for (let i = 0; i < value.length; i++) {
      const entry: unknown = value[i];
      const taken = isNothing(entry) ? undefined : take(entry, note);
      if (taken === undefined || taken !== entry) usable ??= value.slice(0, i);
      if (taken !== undefined) usable?.push(taken);
    }
    return usable ?? value;
  };

const takeByKey =
  (take: Take): Take =>
  (value, note) => {
    if (!isPlain(value)) return undefined;
    const entries = Object.entries(value);
    const usable = entries.flatMap(([key, entry]) => {
      const taken = isNothing(entry) ? undefined : take(entry, note);
      return taken === undefined ? [] : [[key, taken] as const];
    });
    const isWhole =
      usable.length === entries.length && usable.every(([, taken], i) => taken === entries[i][1]);
    return isWhole ? value : Object.fromEntries(usable);
  };

const takeOneOf =
  (shapes: readonly unknown[]): Take =>
  (value, note) => {
    const known = shapes.find((shape) =>
      typeof shape === 'string'
        ? KINDS[shape] === typeof value
        : isObject(value) && Array.isArray(shape) === Array.isArray(value),
    );
    return known && takeOf(known)(value, note);
  };

/** How one field is taken, and what stands there when it isn't usable. */
interface Field {
  readonly name: string;
  readonly take: Take;
  readonly isNeeded?: boolean;
  readonly instead?: unknown;
}

function fieldsFrom(name: string, shape: unknown): readonly Field[] {
  if (!isObject(shape)) return [{ name, take: takeOf(shape) }];
  if (NEEDED in shape) return [{ name, take: takeOf(shape[NEEDED]), isNeeded: true }];
  if (OR_EMPTY in shape) return [{ name, take: takeOf(shape[OR_EMPTY]), instead: [] }];
  if (!(TRANSLATED in shape)) return [{ name, take: takeOf(shape) }];
  const translations = [{ lang: needed('text'), value: shape[TRANSLATED] }];
  return [
    { name, take: takeOf(shape[TRANSLATED]) },
    { name: `${name}_i18n`, take: takeOf(translations) },
  ];
}

function takeFields(shape: object): Take {
  // Not before the first record comes: descriptions may name each other, and themselves.
  let fields: ReadonlyMap<string, Field> | undefined;
  let required: readonly Field[] = [];
  const prepare = () => {
    const all = Object.entries(shape).flatMap(([name, field]) => fieldsFrom(name, field));
    required = all.filter(({ isNeeded, instead }) => isNeeded || instead);
    return new Map(all.map((field) => [field.name, field]));
  };
  return (value, note) => {
    if (!isPlain(value)) return undefined;
    fields ??= prepare();
    let usable: Record<string, unknown> | undefined;
    // A record has few of the fields that it may have.
    for (const name of Object.keys(value)) {
      const entry = value[name];
      const field = isNothing(entry) ? undefined : fields.get(name);
      const taken = field ? field.take(entry, note) : entry;
      if (taken === entry) continue;
      usable ??= { ...value };
      if (taken === undefined) delete usable[name];
      else usable[name] = taken;
    }
    for (const { name, instead } of required) {
      if (!isNothing((usable ?? value)[name])) continue;
      if (!instead) {
        note(name);
        return undefined;
      }
      usable ??= { ...value };
      usable[name] = instead;
    }
    return usable ?? value;
  };
}

const made = new WeakMap<object, Take>();

function takeOf(shape: unknown): Take {
  if (!isObject(shape)) return SCALARS[String(shape)];
  const known = made.get(shape);
  if (known) return known;
  const take = makeTake(shape);
  made.set(shape, take);
  return take;
}

function makeTake(shape: object): Take {
  if (Array.isArray(shape)) return takeList(takeOf(shape[0]));
  if (BY_KEY in shape) return takeByKey(takeOf(shape[BY_KEY]));
  if (ONE_OF in shape && Array.isArray(shape[ONE_OF])) return takeOneOf(shape[ONE_OF]);
  return takeFields(shape);
}

/**
 * What is usable of a value that should be of this shape: the same object where all is, nothing where it is of another
 * type. `note` is told of each field for want of which a record was left out.
 */
export const shaped = <T>(
  shape: ShapeOf<T> | AnyShape,
  value: unknown,
  note: Note = () => {},
): T | undefined =>
  // What the description lets pass is of the type that it was written for.
  takeOf(shape)(value, note) as T | undefined;
