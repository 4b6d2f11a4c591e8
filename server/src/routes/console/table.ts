import { type TProperties, Type } from '@sinclair/typebox';
import type { Stored } from '../../content/member';
import { Refusal, WrongRequest } from '../../route';
import { newId } from '../../state';

/** The body that creates a record: the server gives the id. */
export const newRecord = <Fields extends TProperties>(fields: Fields) =>
  Type.Object({ ...fields, _id: Type.Optional(Type.Never()) });

/** The body that replaces one. */
export const storedRecord = <Fields extends TProperties>(fields: Fields) =>
  Type.Object({ ...fields, _id: Type.String({ minLength: 1 }) });

/** Records of one kind, in the order in which they were made. */
export class Table {
  private readonly records: Map<string, Stored>;

  constructor(records: readonly Stored[]) {
    this.records = new Map(records.map((record) => [record._id, record]));
  }

  all(): readonly Stored[] {
    return [...this.records.values()];
  }

  get(id: string | undefined): Stored {
    const record = this.records.get(id ?? '');
    if (!record) throw new Refusal(404);
    return record;
  }

  /** Stores a record whether or not it is known. */
  put(record: Stored): Stored {
    const stored = { ...record, lastUpdate: new Date().toISOString() };
    this.records.set(stored._id, stored);
    return stored;
  }

  add(fields: object): Stored {
    return this.put({ ...fields, _id: newId() });
  }

  change(id: string | undefined, fields: object): Stored {
    return this.put({ ...this.get(id), ...fields });
  }

  /** Puts a sent record in place of the one that the path names. */
  replace(id: string | undefined, record: Stored): Stored {
    this.get(id);
    return this.put(named(id, record));
  }

  remove(id: string | undefined): Stored {
    const record = this.get(id);
    this.records.delete(record._id);
    return record;
  }
}

/** The record of a body, which has to be the one that the path names. */
export function named<Sent extends Stored>(id: string | undefined, record: Sent): Sent {
  if (record._id !== id) throw new WrongRequest('body: another _id than in the path');
  return record;
}

/** The texts that a field of a record lists. */
export const textsIn = (field: unknown): readonly string[] => (Array.isArray(field) ? field : []);
