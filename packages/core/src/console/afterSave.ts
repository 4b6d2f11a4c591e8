import { isLocalId } from '../common/clientId';
import { produce } from '../common/produce';
import { entryOf, isObject } from '../common/unknown';

// A three-way merge: an author goes on editing a record while a save of it is under way

/** A page that has changed places has no id until the next save, but its content has one. */
const nameOf = (part: unknown): unknown => entryOf(part, '_id') ?? entryOf(part, '_pid');

/** By the names that new parts had on this device. The server stores lists in the order in which they come. */
function* idsGiven(sent: unknown, answer: unknown): Iterable<[name: unknown, id: string]> {
  if (!isObject(sent) || !isObject(answer)) return;
  if (Array.isArray(sent) && Array.isArray(answer) && sent.length !== answer.length) return;
  const id = entryOf(answer, '_id');
  if (isLocalId(nameOf(sent)) && typeof id === 'string') yield [nameOf(sent), id];
  for (const [field, value] of Object.entries(sent)) yield* idsGiven(value, entryOf(answer, field));
}

function putIds(part: unknown, ids: ReadonlyMap<unknown, string>): void {
  if (!isObject(part)) return;
  const id = ids.get(nameOf(part));
  if (id !== undefined) Reflect.set(part, '_id', id);
  for (const value of Object.values(part)) putIds(value, ids);
}

/** Puts the ids that the server has given into any version of what was sent. */
function idsFrom(sent: object, answer: unknown): <T extends object>(record: T) => T {
  const ids = new Map(idsGiven(sent, answer));
  return (record) => (ids.size > 0 ? produce(record, (draft) => putIds(draft, ids)) : record);
}

const named = (list: unknown, name: unknown): unknown =>
  Array.isArray(list) && name !== undefined ? list.find((part) => nameOf(part) === name) : undefined;

/** `draft` is one of `now`. */
function takeOver(draft: unknown, now: unknown, before: unknown, stored: unknown): void {
  if (!isObject(draft) || !isObject(now) || !isObject(stored)) return;
  // Groups are kept by id here, and sent as a list.
  if (Array.isArray(now) !== Array.isArray(stored)) return;
  const keys = Object.keys(Array.isArray(now) ? now : stored);
  for (const key of keys) {
    const part = entryOf(now, key);
    const [was, is] = Array.isArray(now)
      ? [named(before, nameOf(part)), named(stored, nameOf(part))]
      : [entryOf(before, key), entryOf(stored, key)];
    if (part !== was) takeOver(entryOf(draft, key), part, was, is);
    else if (is !== undefined) Reflect.set(draft, key, is);
  }
}

/** `now`, with what was stored of `before` wherever the author has not changed it since. */
const upToDate = <T extends object>(now: T, before: object, stored: unknown): T =>
  produce(now, (draft) => takeOver(draft, now, before, stored));

const OF_THE_SERVER: readonly string[] = ['_id', 'version', 'lastUpdate'];

/** What only the server can say of a record. */
const withNews = <T extends object>(record: T, answer: unknown): T =>
  produce(record, (draft) => {
    for (const field of OF_THE_SERVER) {
      const value = entryOf(answer, field);
      if (value !== undefined && !Array.isArray(draft)) Reflect.set(draft, field, value);
    }
  });

/** What an author has written of a record, to be saved after the earlier saves. */
export interface Waiting<T extends object = object, Copy extends object = object> {
  readonly author: T;
  /** With what the earlier saves have changed. */
  readonly record: T;
  /** What the console's state had of it by then. */
  readonly copy?: Copy;
}

export interface Saved extends Waiting {
  readonly sent: object;
  /** None when another save is sent in its place. */
  readonly answer?: unknown;
}

/** What the answer says, with all that the author has written since. */
export const editsAfter = <T extends object>(now: T, { author, copy = author, sent, answer }: Saved): T => {
  const withIds = idsFrom(sent, answer);
  return withNews(upToDate(withIds(now), withIds(copy), answer), answer);
};

/**
 * What waits is what its author wrote, with the ids that the earlier save was given and what that save itself has
 * changed. What else the server has answered does not matter.
 */
export const waitingAfter = <T extends object, Copy extends object>(
  { author, record, copy }: Waiting<T, Copy>,
  earlier: Saved,
): Waiting<T, Copy> => {
  const { sent, answer } = earlier;
  const withIds = idsFrom(sent, answer);
  return {
    author: withIds(author),
    record: withNews(upToDate(withIds(record), withIds(earlier.author), withIds(sent)), answer),
    copy: copy && answer ? editsAfter(copy, earlier) : copy,
  };
};

/** Whether the server has what was sent to it. */
export function isStoredAs(sent: unknown, stored: unknown): boolean {
  if (!isObject(sent)) return sent === stored;
  if (!isObject(stored) || (Array.isArray(sent) && sent.length !== entryOf(stored, 'length'))) return false;
  return Object.entries(sent).every(
    ([field, value]) =>
      OF_THE_SERVER.includes(field) || value === undefined || isStoredAs(value, entryOf(stored, field)),
  );
}
