import initSqlJs from 'sql.js';
import { type Connection, type Database, type Execute, queueOn, type SqlRow } from './database';

export type { Database, Execute, SqlRow } from './database';

async function connect(): Promise<Connection> {
  const { Database } = await initSqlJs();
  const database = new Database();
  return {
    execute: async (sql, parameters = []) => {
      const statement = database.prepare(sql, [...parameters]);
      try {
        const rows: SqlRow[] = [];
        while (statement.step()) rows.push(statement.getAsObject());
        return rows;
      } finally {
        statement.free();
      }
    },
    close: async () => database.close(),
  };
}

const databases = new Map<string, Database>();

/** Plays the device's databases in memory: opening one again finds it as it was left. */
export function openDatabase(name: string): Database {
  const database = databases.get(name) ?? queueOn({ open: connect, remove: async () => undefined });
  databases.set(name, database);
  return database;
}

async function inAllTables(work: (execute: Execute, table: string) => Promise<unknown>): Promise<void> {
  for (const database of databases.values()) {
    await database.transaction(async (execute) => {
      const tables = await execute("SELECT name FROM sqlite_master WHERE type = 'table'");
      for (const { name } of tables) await work(execute, `"${name}"`);
    });
  }
}

/** What a test finds there. */
export async function allRows(): Promise<readonly SqlRow[]> {
  const rows: SqlRow[] = [];
  await inAllTables(async (execute, table) => rows.push(...(await execute(`SELECT * FROM ${table}`))));
  return rows;
}

/** How much of the files is left of deleted rows, and could still be read there. */
export async function countDeletedPages(): Promise<number> {
  let count = 0;
  for (const database of databases.values()) {
    const [row] = await database.transaction((execute) => execute('PRAGMA freelist_count'));
    count += Number(row?.freelist_count);
  }
  return count;
}

/** Lets tests play a new phone. */
export const emptyDatabases = (): Promise<void> =>
  inAllTables((execute, table) => execute(`DELETE FROM ${table}`));

/** Lets tests lose one table. */
export const emptyTable = (lost: string): Promise<void> =>
  inAllTables(async (execute, table) => {
    if (table === `"${lost}"`) await execute(`DELETE FROM ${table}`);
  });
