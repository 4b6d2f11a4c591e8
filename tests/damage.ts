import type { Page } from 'playwright-core';

/** Writes rubbish into downloaded files, and sees to it that no fresh copy comes. */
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
