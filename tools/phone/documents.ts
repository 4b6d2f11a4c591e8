/** What a played phone shows web pages, documents and packages with. */
import * as fs from 'node:fs';
import { dirname, join } from 'node:path';
import { unzipSync } from 'fflate';

/** The file server's settings as they were last written, and while it runs. */
export const fileServer: { written?: string; running?: string } = {};

async function unzip(archive: string, folder: string): Promise<string> {
  for (const [name, content] of Object.entries(unzipSync(fs.readFileSync(archive)))) {
    fs.mkdirSync(dirname(join(folder, name)), { recursive: true });
    if (!name.endsWith('/')) fs.writeFileSync(join(folder, name), content);
  }
  return folder;
}

async function getUncompressedSize(archive: string): Promise<number> {
  return Object.values(unzipSync(fs.readFileSync(archive))).reduce((size, { length }) => size + length, 0);
}

/** In place of the note that an iPhone puts on a folder. */
export const OUTSIDE_BACKUPS = 'outside-backups';

/** What an iPhone's web pages were told when they asked whether a frame may load, by the number of the question. */
export const mayLoad = new Map<number, boolean>();

type Tell = (error: string | null, kind?: string, path?: string) => void;
let downloads = 0;

/** Native modules by name. */
export const DOCUMENT_MODULES = {
  RNCWebViewModule: {
    shouldStartLoadWithLockIdentifier: (answer: boolean, question: number) => mayLoad.set(question, answer),
  },
  RNZipArchive: { unzip, getUncompressedSize },
  ReactNativeBlobUtil: {
    getConstants: () => ({ CacheDir: '/cache' }),
    stat: (_path: string, tell: Tell) => tell('none'),
    unlink: (_path: string, tell: Tell) => tell(null),
    cp: (_from: string, _to: string, tell: Tell) => tell(null),
    /** The first one fails. */
    fetchBlob(...[, , , , , , tell]: [object, string, string, string, object, string, Tell]) {
      downloads += 1;
      const hasFailed = downloads === 1;
      setTimeout(() => (hasFailed ? tell('No network') : tell(null, 'path', '/cache/document')));
    },
  },
  ReactNativeFs: {
    getConstants: () => ({ TemporaryDirectoryPath: '/temporary' }),
    writeFile: async (_path: string, content: string) => {
      fileServer.written = Buffer.from(content, 'base64').toString();
    },
    unlink: async () => undefined,
    async mkdir(path: string, options: { readonly NSURLIsExcludedFromBackupKey?: boolean }) {
      fs.mkdirSync(path, { recursive: true });
      if (options.NSURLIsExcludedFromBackupKey) fs.writeFileSync(join(path, OUTSIDE_BACKUPS), '');
    },
  },
  ReactNativeStaticServer: {
    start: async () => Object.assign(fileServer, { running: fileServer.written }),
    stop: async () => Object.assign(fileServer, { running: undefined }),
  },
};
