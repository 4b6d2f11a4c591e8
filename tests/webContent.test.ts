/*
 * Walks through three lessons in one app: a document behind a link, a web page with full screen
 * and screen rotation, and a partner's course that reports progress. Each lesson is closed before
 * the next opens, and closing waits until the iframe has left, so that the next lookup cannot hit
 * the old frame. The server's complaints are read last and so cover the whole walk.
 */
import { customersNotes, firstAid, palletTruck } from '@meridane/server/content/additions/webContent';
import { expect, onTestFinished, test } from 'vitest';
import { openLesson } from './lessons';
import { openApp } from './openApp';

const SENDS = 'PUT /user/active-lessons/*/';

test('pages and documents of the web show in a lesson, and a partner’s progress reaches it', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  onTestFinished(close);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const closeLesson = async () => {
    await page.evaluate(() => meridane.getDispatch()(meridane.actions.closeLesson()));
    await page.locator('iframe').waitFor({ state: 'detached' });
  };
  const lock = () => page.locator('html').getAttribute('data-orientation-lock');
  // A locator looks its frame up anew at each use, so this one serves every lesson.
  const frame = page.frameLocator('iframe');

  await openLesson(page, customersNotes._id);
  await page.getByRole('link', { name: 'the stock room’s checklist' }).click();
  const viewer = page.getByRole('dialog');
  expect(await viewer.locator('iframe').getAttribute('src')).toBe(
    `${server.url}/media/documents/stock-room.pdf`,
  );
  // The window takes the document along once it has moved away. Whoever looks into it then waits for ever.
  const isGone = page.waitForEvent('framedetached');
  // The wait above starts before this click, since an event that fires earlier would be missed.
  await viewer.getByRole('button', { name: 'Close' }).click();
  await isGone;

  // The screen turns only while the page is the one in view.
  await expect.poll(lock).toBe('portrait');
  await button('Next').click();
  await expect.poll(lock).toBe('none');
  await frame.frameLocator('iframe').getByRole('heading', { name: 'Personal data' }).waitFor();
  // Without a box this gives undefined, which passes neither check, so the polls go on. In full
  // screen the frame starts at 0; otherwise something lies above it.
  const top = async () => (await page.locator('iframe').boundingBox())?.y;
  await button('Full Screen').click();
  await expect.poll(top).toBe(0);
  await page.goBack();
  await expect.poll(top).toBeGreaterThan(0);
  // Full screen is entered again so that the lesson closes out of it, and the lock must still
  // return to portrait.
  await button('Full Screen').click();
  await closeLesson();
  await expect.poll(lock).toBe('portrait');

  await openLesson(page, palletTruck._id);
  await frame.getByText('Welcome, Maya').waitFor();
  expect(await top()).toBeGreaterThan(0);
  await closeLesson();

  await openLesson(page, firstAid._id);
  await expect
    .poll(() => server.received(SENDS).some(({ body }) => JSON.stringify(body).includes(firstAid._id)))
    .toBe(true);
  await frame.getByRole('button', { name: 'I have read this unit' }).click();
  await frame.getByText('50 % done').waitFor();
  const bar = page.getByText('Close', { exact: true });
  expect(await bar.count()).toBe(0);
  // One press gave 50 % and no way to close; the second completes the course and brings the bar.
  await frame.getByRole('button', { name: 'I have read this unit' }).click();
  await bar.waitFor();
  expect(server.complaints()).toEqual([]);
});
