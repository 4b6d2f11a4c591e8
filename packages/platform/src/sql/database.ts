import { taskQueue } from '../taskQueue';

export type SqlValue = string | number | null;
export type SqlRow = Readonly<Record<string, unknown>>;

/** Runs one statement with its bound parameters and gives the rows that it read. */
export type Execute = (sql: string, parameters?: readonly SqlValue[]) => Promise<readonly SqlRow[]>;

/** A database of the device. When it can't be opened, all that is asked of it fails. */
export interface Database {
  readonly opened: Promise<void>;
  /**
   * Does some work in one transaction, after everything that was asked for earlier. When the work fails, nothing of
   * it stays; it may catch the failure of a single statement and go on. Where the file turns out to be damaged, the
   * work is done once more on a new and empty one.
   */
  transaction<T>(work: (execute: Execute) => Promise<T>): Promise<T>;
  /** Gives the room of deleted rows back to the phone. Until then they can still be read in the file. */
  compact(): Promise<void>;
  /** Calls the listener when a damaged file has been replaced: all that it held is gone. */
  onRenewal(listener: () => void): void;
}

/** A connection runs one statement at a time. */
export interface Connection {
  readonly execute: Execute;
  readonly close: () => Promise<void>;
}

/** The file behind a database. */
export interface DatabaseFile {
  readonly open: () => Promise<Connection>;
  readonly remove: () => Promise<void>;
}

/** SQLite's own words, which its libraries pass on. */
const isDamage = (error: unknown): boolean => /malformed|not a database/i.test(String(error));

async function runOn<T>({ execute }: Connection, work: (execute: Execute) => Promise<T>): Promise<T> {
  let damage: unknown;
  const watched: Execute = async (sql, parameters) => {
    try {
      return await execute(sql, parameters);
    } catch (error) {
      if (isDamage(error)) damage = error;
      throw error;
    }
  };
  await watched('BEGIN');
  try {
    const value = await work(watched);
    // The work may have gone on without the statement that failed.
    if (damage) throw damage;
    await watched('COMMIT');
    return value;
  } catch (error) {
    // A full disk, for one, has ended the transaction already.
    await execute('ROLLBACK').catch(() => undefined);
    throw damage ?? error;
  }
}

/** Makes a database of a file. */
export function queueOn(file: DatabaseFile): Database {
  const listeners: (() => void)[] = [];
  let isRenewed = false;

  /** Once only: on a storage that is broken itself, a new file is soon damaged, too. */
  async function renew(damage: unknown, old?: Connection): Promise<Connection> {
    if (isRenewed || !isDamage(damage)) throw damage;
    isRenewed = true;
    await old?.close().catch(() => undefined);
    await file.remove();
    const renewed = await file.open();
    for (const listener of listeners) listener();
    return renewed;
  }

  let connection = file.open().catch((error) => renew(error));
  const inTurn = taskQueue();
  const opened = inTurn(async () => void (await connection));
  return {
    opened,
    transaction: (work) =>
      inTurn(async () => {
        const current = await connection;
        try {
          return await runOn(current, work);
        } catch (error) {
          if (isRenewed || !isDamage(error)) throw error;
          connection = renew(error, current);
          return runOn(await connection, work);
        }
      }),
    compact: () =>
      inTurn(async () => {
        await (await connection).execute('VACUUM');
      }),
    onRenewal: (listener) => void listeners.push(listener),
  };
}
