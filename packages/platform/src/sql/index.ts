import { deleteDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';
import { taskQueue } from '../taskQueue';
import { type Connection, type Database, queueOn, type SqlRow } from './database';

export type { Database, Execute, SqlRow } from './database';

/** The browser's SQLite starts with the first database, and fails when two start it at once. */
const inTurn = taskQueue();

async function connect(name: string): Promise<Connection> {
  const database = await inTurn(() => openDatabaseAsync(name));
  return {
    execute: async (sql, parameters = []) => {
      const statement = await database.prepareAsync(sql);
      try {
        const result = await statement.executeAsync<SqlRow>([...parameters]);
        return await result.getAllAsync();
      } finally {
        // The end of a statement that has failed fails, too, and in the browser no longer says of what.
        await statement.finalizeAsync().catch(() => undefined);
      }
    },
    close: () => database.closeAsync(),
  };
}

/** Opens a database of the device, or makes it. */
export const openDatabase = (name: string): Database =>
  queueOn({ open: () => connect(name), remove: () => deleteDatabaseAsync(name) });
