/*
 * Checks what the download process leaves in the browser's file storage: complete after one visit,
 * unchanged by a start without network, and extended by just what is new. A last test makes sure
 * that damaged pictures don't keep it busy for ever.
 */
import { maya } from '@meridane/server/content/people';
import { expect, test } from 'vitest';
import { logIn } from '../tools/browser';
import { downloadNames, downloadsOn, untilAllIsDownloaded } from './downloadsOn';
import { openApp } from './openApp';
import { sizeOfMedia } from './sizeOfMedia';

test('after one visit all pictures and films are on the device, also when it starts without network', async () => {
  const { page, server, goOffline, goOnline, restart } = await openApp({ as: 'learner' });
  await untilAllIsDownloaded(page);
  const downloads = await downloadsOn(page);
  expect(Object.keys(downloads).length).toBeGreaterThan(20);
  expect(Object.values(downloads)).toContain(sizeOfMedia('films/lift-a-box.mp4'));

  await goOffline();
  await restart();
  await page.getByRole('tab', { name: 'For me' }).waitFor();
  // Compares names and sizes, so a file lost or cut short by the restart would show.
  expect(await downloadsOn(page)).toEqual(downloads);

  // Only what is new comes later.
  const { lessons } = server.state.content;
  // The query makes this a new address for the app, while the server still finds its existing
  // picture.
  const helmet = { type: 'site', url: '{media}/pictures/helmet.png?new', mimetype: 'image/png' } as const;
  // The home would load the picture too, if it showed the lesson.
  const unnoticed = { featuredDate: undefined, metrics: undefined, _accessingTrackIds: [] };
  lessons.push({
    ...lessons[0],
    ...unnoticed,
    _id: 'new',
    lastUpdate: '2030',
    chapters: [],
    images: [helmet],
  });
  await goOnline();
  await restart();
  const count = async () => (await downloadNames(page)).length;
  await expect.poll(count, { timeout: 60_000 }).toBeGreaterThan(Object.keys(downloads).length);
  expect(
    server
      .received('GET /media/pictures/helmet.png')
      .filter(({ query }) => JSON.stringify(query).includes('new')),
  ).toHaveLength(1);
  // Exactly one more: the new picture got its own file, and no other was added.
  expect(await downloadNames(page)).toHaveLength(Object.keys(downloads).length + 1);
});

test('pictures that are damaged on the server too are not downloaded again and again', async () => {
  const { page, server } = await openApp();
  const rubbish = { kind: 'answer', status: 200, text: 'rubbish', type: 'image/png' } as const;
  // Status 200 makes the answer look like a success; the damage lies in the content alone.
  server.disturb('GET /media/pictures/*', rubbish);
  await logIn(page, maya);
  await page.getByRole('tab', { name: 'For me' }).waitFor();
  await untilAllIsDownloaded(page);
});
