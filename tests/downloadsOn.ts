import type { Page } from 'playwright-core';

/** The downloads on the device by name: pictures with their width in pixels, others with their size in bytes. */
export const downloadsOn = (page: Page) =>
  page.evaluate(async () => {
    const measures: Record<string, number> = {};
    const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents');
    const folder = await documents.getDirectoryHandle('offline', { create: true });
    for await (const [name, entry] of folder.entries()) {
      const file = entry instanceof FileSystemFileHandle ? await entry.getFile() : new Blob();
      measures[name] = name.endsWith('.png') ? (await createImageBitmap(file)).width : file.size;
    }
    return measures;
  });
