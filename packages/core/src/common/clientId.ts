import { now } from './clock';
import { entryOf } from './unknown';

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

/** The server gives the real id to whatever comes without one. */
export function withoutLocalId<T extends object>(record: T): T {
  if (!isLocalId(entryOf(record, '_id'))) return record;
  const copy = { ...record };
  Reflect.deleteProperty(copy, '_id');
  return copy;
}

/** Lets tests foresee the ids; without an argument they are unique again. */
export function setClientIds(source: () => string = makeClientId): void {
  make = source;
}
