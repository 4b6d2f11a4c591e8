/*
 * Restarts the app to see what survives on the device and what does not. The first test reads the
 * app's stored files as text, the second damages the database of chapters and lets a start with
 * network repair it. Both go offline before the decisive restart, so what appears then must come
 * from the device.
 */
import { roses } from '@meridane/server/content/lessons/roses';
import { expect, test } from 'vitest';
import { damageChapters } from './damage';
import { openApp } from './openApp';
import { dataFetched, stateOf } from './settings';

/** All that the app has written on the device, by file. */
const storedTexts = () => {
  // Runs in the browser, so it has to stay inside storedTexts. Results are keyed by bare file
  // name; if two folders hold the same name, the one read later wins.
  async function read(folder: FileSystemDirectoryHandle): Promise<Record<string, string>> {
    const texts: Record<string, string> = {};
    for await (const [name, entry] of folder.entries()) {
      if (entry instanceof FileSystemDirectoryHandle) Object.assign(texts, await read(entry));
      else if (entry instanceof FileSystemFileHandle) texts[name] = await (await entry.getFile()).text();
    }
    return texts;
  }
  return navigator.storage
    .getDirectory()
    .then((root) => root.getDirectoryHandle('documents'))
    .then(read);
};

test('a killed app comes back as it was, and keeps no token in the clear', async () => {
  const { page, server, goOffline, restart } = await openApp({ as: 'learner' });
  const home = page.getByRole('tab', { name: 'For me' });
  await home.waitFor();
  const state = async () => (await page.evaluate(storedTexts))['persist-root'] ?? '';
  await expect.poll(state).toContain('"userProfile"');
  // Drops the first seven characters of the header, as many as "Bearer " has. It is undefined
  // until the request has gone out, hence the poll before the comparison.
  const token = () => server.received('GET /user/categories/200/1')[0]?.headers.authorization?.slice(7);
  await expect.poll(token).toBeTruthy();
  expect(await state()).not.toContain(token());
  await goOffline();
  await restart();
  await home.waitFor();

  // The secrets of a browser end with its tab, as those of a phone don't come along to the next one.
  const next = await page.context().newPage();
  await page.close();
  await next.goto(server.url);
  await next.getByRole('button', { name: 'I am not a collaborator' }).waitFor();
});

test('a damaged database of chapters is mended by one start, and the next one has them without network', async () => {
  const { page, server, goOffline, restart } = await openApp({ as: 'learner' });
  const since = () => stateOf(page, ({ lessonsPrivate }) => lessonsPrivate.since);
  await expect.poll(since).toBeTruthy();
  await page.evaluate(() => meridane.save());
  // A page of the same origin, without the app.
  await page.goto(`${server.url}/media/pictures/rose.png`);
  // A failed attempt counts as 0 and is repeated until exactly one database has been damaged.
  await expect.poll(() => damageChapters(page).catch(() => 0)).toBe(1);
  await page.goto(server.url);
  await dataFetched(page);
  // Waits for the lessons to be fetched anew, since the offline start below depends on their
  // chapters being stored again.
  await expect.poll(since).toBeTruthy();

  await goOffline();
  await restart();
  await page.getByRole('tab', { name: 'For me' }).waitFor();
  await page.evaluate(
    (lessonId) => meridane.getDispatch()({ type: 'PULL_LESSONS_FROM_DB', lessonId }),
    roses._id,
  );
  await expect
    .poll(() => stateOf(page, ({ lessonsChapters }) => Object.keys(lessonsChapters.chapters)))
    .toContain(roses._id);
});
