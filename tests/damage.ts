import type { Page } from 'playwright-core';

/** Corrupts downloaded files, and sees to it that no fresh copy comes. */
export const damage = (page: Page, localFileNames: readonly string[]): Promise<void> =>
  page.evaluate(async (names) => {
    const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents');
    const folder = await documents.getDirectoryHandle('offline');
    for (const name of names) {
      const file = await (await folder.getFileHandle(name)).createWritable();
      await file.write('rubbish');
      await file.close();
    }
    meridane.getDispatch()({ type: 'UPDATE_ALLOWED_MAX_FILE_SIZE', size: 0 });
  }, localFileNames);

/** Writes rubbish behind the first page of the database that holds the lessons' chapters. The app must not be open. */
export const damageChapters = (page: Page): Promise<number> =>
  page.evaluate(async () => {
    const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('expo-sqlite');
    let damaged = 0;
    for await (const entry of folder.values()) {
      if (!(entry instanceof FileSystemFileHandle)) continue;
      const file = await entry.getFile();
      // The library writes the database's own name in front of it.
      if (!(await file.slice(0, 100).text()).includes('lesson-table.db\0')) continue;
      const start = (await file.text()).indexOf('SQLite format 3') + 4096;
      const writer = await entry.createWritable({ keepExistingData: true });
      await writer.write({
        type: 'write',
        position: start,
        data: new Uint8Array(file.size - start).fill(0xa5),
      });
      await writer.close();
      damaged += 1;
    }
    return damaged;
  });
