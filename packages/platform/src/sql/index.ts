import { openDatabaseAsync } from 'expo-sqlite';
import { type Database, type Execute, queueOn } from './database';

export type { Database, Execute, SqlRow, SqlValue } from './database';

async function connect(name: string): Promise<Execute> {
  const database = await openDatabaseAsync(name);
  return (sql, parameters = []) => database.getAllAsync(sql, [...parameters]);
}

/** Opens a database of the device, or makes it. */
export const openDatabase = (name: string): Database => queueOn(connect(name));
