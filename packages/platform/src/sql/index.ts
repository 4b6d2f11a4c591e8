import { deleteDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';
import { type Connection, type Database, queueOn } from './database';

export type { Database, Execute, SqlRow } from './database';

let lastOpening: Promise<unknown> = Promise.resolve();

/** One after another: the browser's SQLite starts with the first database, and fails when two start it at once. */
async function connect(name: string): Promise<Connection> {
  const opening = lastOpening.then(() => openDatabaseAsync(name));
  lastOpening = opening.catch(() => undefined);
  const database = await opening;
  return {
    execute: (sql, parameters = []) => database.getAllAsync(sql, [...parameters]),
    close: () => database.closeAsync(),
  };
}

/** Opens a database of the device, or makes it. */
export const openDatabase = (name: string): Database =>
  queueOn({ open: () => connect(name), remove: () => deleteDatabaseAsync(name) });
