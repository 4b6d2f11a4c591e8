import type { Page } from 'playwright-core';
import { expect } from 'vitest';

/** The names of the downloads on the device. */
export const downloadNames = (page: Page) =>
  page.evaluate(async () => {
    const names: string[] = [];
    const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents');
    const folder = await documents.getDirectoryHandle('offline', { create: true });
    for await (const name of folder.keys()) {
      // Chromium writes into such a file first.
      if (!name.endsWith('.crswap')) names.push(name);
    }
    return names;
  });

export const untilAllIsDownloaded = (page: Page) =>
  expect.poll(() => downloadNames(page), { timeout: 60_000 }).toContain('complete');

/** The banner that tells of downloads takes room from the page: what is in its middle moves when the banner goes. */
export const untilBannerIsGone = (page: Page) =>
  page.getByTestId('download.banner').waitFor({ state: 'detached' });

/** The downloads by name: pictures with their width in pixels, others with their size in bytes. To measure costs seconds. */
export const downloadsOn = (page: Page) =>
  page.evaluate(async () => {
    const measures: Record<string, number> = {};
    const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents');
    const folder = await documents.getDirectoryHandle('offline');
    for await (const [name, entry] of folder.entries()) {
      const file = entry instanceof FileSystemFileHandle ? await entry.getFile() : new Blob();
      measures[name] = name.endsWith('.png') ? (await createImageBitmap(file)).width : file.size;
    }
    return measures;
  });
