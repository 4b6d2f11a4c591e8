export type SqlValue = string | number | null;
export type SqlRow = Readonly<Record<string, unknown>>;

/** Runs one statement with its bound parameters and gives the rows that it read. */
export type Execute = (sql: string, parameters?: readonly SqlValue[]) => Promise<readonly SqlRow[]>;

/** A database of the device. When it can't be opened, all that is asked of it fails. */
export interface Database {
  readonly opened: Promise<void>;
  /**
   * Does some work in one transaction, after everything that was asked for earlier. When the work fails, nothing of
   * it stays; it may catch the failure of a single statement and go on.
   */
  transaction<T>(work: (execute: Execute) => Promise<T>): Promise<T>;
}

/** Makes a database of a connection that runs one statement at a time. */
export function queueOn(connection: Promise<Execute>): Database {
  const opened = connection.then(() => undefined);
  let last: Promise<unknown> = opened.catch(() => undefined);
  return {
    opened,
    transaction(work) {
      const result = last.then(async () => {
        const execute = await connection;
        await execute('BEGIN');
        try {
          const value = await work(execute);
          await execute('COMMIT');
          return value;
        } catch (error) {
          // A full disk, for one, has ended the transaction already.
          await execute('ROLLBACK').catch(() => undefined);
          throw error;
        }
      });
      last = result.catch(() => undefined);
      return result;
    },
  };
}
