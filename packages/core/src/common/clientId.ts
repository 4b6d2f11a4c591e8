import { now } from './clock';
import { produce } from './produce';
import { entryOf, isObject } from './unknown';

let counter = 0;

const digits = (value: number, length: number): string =>
  Math.floor(value).toString(36).padStart(length, '0').slice(-length);

/** The time and a counter keep one device's ids apart, the random digits those of different devices. */
function makeClientId(): string {
  counter = (counter + 1) % 36 ** 4;
  const chance = () => digits(Math.random() * 36 ** 8, 8);
  return `c${digits(now(), 8)}${digits(counter, 4)}${chance()}${chance()}`;
}

let make: () => string = makeClientId;

/** A new id for something made on this device. */
export const newClientId = (): string => make();

/** Marks a part of a record that the server has not stored yet. */
export const newLocalId = (): string => `local-${newClientId()}`;

export const isLocalId = (id: unknown): boolean => typeof id === 'string' && id.includes('local-');

function dropLocalIds(part: unknown): void {
  if (!isObject(part)) return;
  if (isLocalId(entryOf(part, '_id'))) Reflect.deleteProperty(part, '_id');
  Object.values(part).forEach(dropLocalIds);
}

/** The server gives the real id to each part of a record that comes without one. */
export const withoutLocalIds = <T extends object>(record: T): T =>
  produce(record, (draft) => dropLocalIds(draft));

/** Lets tests foresee the ids; without an argument they are unique again. */
export function setClientIds(source: () => string = makeClientId): void {
  make = source;
}
