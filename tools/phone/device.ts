/** The services of a played phone, as the app's libraries ask for them. */
import { randomUUID } from 'node:crypto';
import * as fs from 'node:fs';
import { dirname, join } from 'node:path';
import { setImmediate } from 'node:timers/promises';
import { fileURLToPath, pathToFileURL } from 'node:url';
import initSqlJs, { type Database, type Statement } from 'sql.js';
import { isIos, play } from './arguments';
import { EventEmitter, NativeModule, SharedObject, tellApp } from './bridge';
import { apart, meter } from './meter';
import { ask } from './network';
import { getViewConfig } from './pictures';
import { dimensionsOf, WINDOW } from './window';

const pathOf = (address: string) => fileURLToPath(address);
const isFolder = (path: string) => fs.statSync(path, { throwIfNoEntry: false })?.isDirectory();

/** The answer is a task of its own there, too: what the app does meanwhile, such as drawing a page, comes first. */
async function inDatabase<T>(work: () => T): Promise<T> {
  const result = apart(work);
  await setImmediate();
  return result;
}

class FileSystemFile extends SharedObject {
  constructor(public uri: string) {
    super();
  }
  validatePath() {
    if (!/^file:\/\/.*[^/]$/.test(this.uri)) throw new Error(`Not the address of a file: ${this.uri}`);
  }
  get exists() {
    return isFolder(pathOf(this.uri)) === false;
  }
  get size() {
    return fs.statSync(pathOf(this.uri)).size;
  }
  text = async () => fs.readFileSync(pathOf(this.uri), 'utf8');
  bytes = async () => new Uint8Array(fs.readFileSync(pathOf(this.uri)));
  create = () => fs.writeFileSync(pathOf(this.uri), '', { flag: 'wx' });
  write = (content: string | Uint8Array) => {
    meter.written += content.length;
    fs.writeFileSync(pathOf(this.uri), content);
  };
  delete = () => fs.rmSync(pathOf(this.uri));
  async move(to: FileSystemFile) {
    fs.rmSync(pathOf(to.uri), { force: true });
    fs.renameSync(pathOf(this.uri), pathOf(to.uri));
  }
  open(mode: 'wa') {
    const file = fs.openSync(pathOf(this.uri), { wa: 'a' }[mode]);
    return {
      writeBytes: (bytes: Uint8Array) => {
        meter.written += fs.writeSync(file, bytes);
      },
      close: () => fs.closeSync(file),
    };
  }
}

class FileSystemDirectory extends SharedObject {
  constructor(public uri: string) {
    super();
  }
  validatePath() {}
  create = () => void fs.mkdirSync(pathOf(this.uri), { recursive: true });
  delete = () => fs.rmSync(pathOf(this.uri), { recursive: true });
  listAsRecords() {
    return fs.readdirSync(pathOf(this.uri)).map((name) => {
      const path = join(pathOf(this.uri), name);
      return { isDirectory: isFolder(path), uri: pathToFileURL(path).href };
    });
  }
}

class FileSystemUploadTask extends SharedObject {
  async start(
    url: string,
    file: FileSystemFile,
    options: { httpMethod: string; headers?: Record<string, string> },
  ) {
    const body = fs.readFileSync(pathOf(file.uri));
    this.emit('progress', { bytesSent: Math.floor(body.length / 2), totalBytes: body.length });
    const { status, headers, content } = await ask(url, {
      method: options.httpMethod,
      headers: options.headers,
      body,
    });
    return { status, headers, body: content.toString() };
  }
}

const sqlite = await initSqlJs();
const databases = new Map<string, Database>();
// A phone opens a database without reading it; here that is done before the app starts, whose time and memory count.
const DATABASES = join(play.disk, 'documents/SQLite');
for (const name of fs.existsSync(DATABASES) ? fs.readdirSync(DATABASES) : [])
  databases.set(join(DATABASES, name), new sqlite.Database(fs.readFileSync(join(DATABASES, name))));
// On a phone each statement writes its file; here the next start of the app finds it all the same.
process.on('exit', () => {
  for (const [path, database] of databases) {
    rollBack(database);
    fs.writeFileSync(path, database.export());
  }
});
/** What was under way when the process ended is lost with it. */
function rollBack(database: Database): void {
  try {
    database.run('ROLLBACK');
  } catch {
    // Nothing was.
  }
}
class NativeDatabase extends SharedObject {
  constructor(readonly databasePath: string) {
    super();
  }
  async initAsync() {
    if (!databases.has(this.databasePath)) databases.set(this.databasePath, new sqlite.Database());
  }
  prepareAsync = async (statement: NativeStatement, sql: string) => {
    statement.prepared = await inDatabase(() => databases.get(this.databasePath)?.prepare(sql));
  };
}
class NativeStatement extends SharedObject {
  prepared?: Statement;
  private *rows() {
    while (this.prepared?.step()) yield this.prepared.get();
  }
  runAsync = async (_database: unknown, parameters: Readonly<Record<string, string | number | null>>) => {
    const [firstRowValues = []] = await inDatabase(() => {
      this.prepared?.bind(Object.values(parameters));
      return [...this.rows()];
    });
    return { lastInsertRowId: 0, changes: 0, firstRowValues };
  };
  getAllAsync = async () => inDatabase(() => [...this.rows()]);
  getColumnNamesAsync = async () => this.prepared?.getColumnNames();
  finalizeAsync = async () => void this.prepared?.free();
  resetAsync = async () => undefined;
}

/** `fetch` sends files only; what the app downloads comes this way. */
async function downloadResumableStartAsync(
  url: string,
  to: string,
  _id: string,
  { headers }: { readonly headers?: Readonly<Record<string, string>> },
) {
  const answer = await ask(url, { headers });
  fs.writeFileSync(pathOf(to), answer.content);
  return { status: answer.status, headers: answer.headers, uri: to };
}

const LOCALES = {
  en: { languageTag: 'en-GB', languageCode: 'en', regionCode: 'GB' },
  de: { languageTag: 'de-DE', languageCode: 'de', regionCode: 'DE' },
};

/** Some Androids keep cache and documents on two disks, between which nothing can be renamed. */
export const folders = { areApart: false };

const LOCKS: Readonly<Record<number, string>> = { 0: 'none', 3: 'upright', 5: 'landscape' };
const [UPRIGHT, ON_ITS_SIDE] = [1, 4];
export const screen = { lock: 'none' };

const orientation = Object.assign(new NativeModule(), {
  held: UPRIGHT,
  lockAsync: async (lock: number) => Object.assign(screen, { lock: LOCKS[lock] }),
  getOrientationAsync: async () => orientation.held,
});

/** An iPad on its side, and an upright Android tablet. */
const TABLET = isIos ? { width: 1024, height: 768 } : { width: 720, height: 1280 };
/** Beside another app, or above it: wider than high, which Android takes for a device on its side. */
const HALF = isIos ? { width: 507, height: 768 } : { width: 720, height: 620 };

/** Makes the phone a tablet that shows another app, too, or a phone again. The views keep their places. */
export function shareScreen(isShared: boolean): void {
  orientation.held = isShared ? ON_ITS_SIDE : UPRIGHT;
  tellApp('didUpdateDimensions', isShared ? dimensionsOf(HALF, TABLET) : dimensionsOf(WINDOW, WINDOW));
  if (isIos)
    orientation.emit('expoDidUpdateDimensions', { orientationInfo: { orientation: orientation.held } });
}

/** The modules of the phone's own toolkit. `disk` is the folder of what the phone keeps. */
export function expo(disk: string, more: Readonly<Record<string, object>>) {
  const folder = (name: string) => {
    fs.mkdirSync(join(disk, name), { recursive: true });
    return `${pathToFileURL(join(disk, name)).href}/`;
  };
  const documentDirectory = folder('documents');
  const cacheDirectory = folder('cache');
  const secret = (name: string) => join(disk, `secret-${name}`);
  const modules = {
    ...more,
    FileSystem: {
      FileSystemFile,
      FileSystemDirectory,
      FileSystemUploadTask,
      FileSystemDownloadTask: SharedObject,
      FileSystemWatcher: SharedObject,
      documentDirectory,
      cacheDirectory,
      availableDiskSpace: 10_000_000_000,
      info: (address: string) => {
        const isDirectory = isFolder(pathOf(address));
        return { exists: isDirectory !== undefined, isDirectory: isDirectory ?? null };
      },
    },
    ExponentFileSystem: {
      downloadResumableStartAsync,
      networkTaskCancelAsync: async () => undefined,
      getFreeDiskStorageAsync: async () => 10_000_000_000,
      async moveAsync({ from, to }: Readonly<Record<'from' | 'to', string>>) {
        if (folders.areApart && from.startsWith(cacheDirectory) && !to.startsWith(cacheDirectory))
          throw new Error(`File '${from}' could not be moved to '${to}'`);
        fs.renameSync(pathOf(from), pathOf(to));
      },
    },
    ExpoSQLite: {
      NativeDatabase,
      NativeStatement,
      NativeSession: SharedObject,
      defaultDatabaseDirectory: join(disk, 'documents/SQLite'),
      ensureDatabasePathExistsAsync: async (path: string) =>
        void fs.mkdirSync(dirname(path), { recursive: true }),
      deleteDatabaseAsync: async (path: string) => {
        databases.delete(path);
        fs.rmSync(path, { force: true });
      },
    },
    ExpoSecureStore: {
      getValueWithKeyAsync: async (name: string) =>
        fs.existsSync(secret(name)) ? fs.readFileSync(secret(name), 'utf8') : null,
      setValueWithKeyAsync: async (value: string, name: string) => fs.writeFileSync(secret(name), value),
      deleteValueWithKeyAsync: async (name: string) => fs.rmSync(secret(name), { force: true }),
    },
    ExpoLocalization: { getLocales: () => [LOCALES[play.language]] },
    ExpoFetchModule: { NativeRequest: SharedObject, NativeResponse: SharedObject },
    ExpoScreenOrientation: orientation,
    ExponentConstants: { manifest: {} },
    ExpoAsset: { downloadAsync: async (address: string) => address },
  };
  return {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef: SharedObject,
    modules: Object.fromEntries(
      Object.entries(modules).map(([name, module]) => [
        name,
        module instanceof NativeModule ? module : Object.assign(new NativeModule(), module),
      ]),
    ),
    uuidv4: randomUUID,
    getViewConfig,
  };
}
