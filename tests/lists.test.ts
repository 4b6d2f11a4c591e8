/*
 * Exercises two gallery screens in a browser: a long list that is pulled to refresh, and requests
 * whose answers may come after their screen has gone. Both screens write counts or answers as
 * text, which the tests compare after each group of steps. Both tests also stop the page's clock,
 * to fix an order of events that would otherwise depend on speed.
 */
import { uploadsOf } from '@meridane/server/uploads';
import { expect, test } from 'vitest';
import { drag } from './finger';
import { openApp } from './openApp';

test('a long list draws what is near, and is pulled at its top only, by finger and by mouse', async () => {
  const { page } = await openApp({ path: '/gallery/lists' });
  const list = page.getByTestId('gallery.longList');
  const row = page.getByRole('button', { name: 'Row 1', exact: true });
  const indicator = page.getByRole('progressbar');
  await drag(list, { by: 'mouse', y: 9 });
  for (const [done, by] of (['mouse', 'finger'] as const).entries()) {
    await drag(row, { by, y: 18 });
    // The count reads 1 after the mouse and 2 after the finger. The longer drag below comes during
    // a refresh; had it counted, the next text would be one too high. Presses stays 0, since
    // pulling a row does not press it.
    await page.getByText(`Refreshes: ${done + 1}, presses: 0`).waitFor();
    await indicator.waitFor();
    // One refresh at a time.
    await drag(list, { by, y: 60 });
    await page.getByRole('button', { name: 'End the refresh' }).click();
    await indicator.waitFor({ state: 'detached' });
  }

  // With rows 44 pixels high, 1000 of them fill the 44,000 pixels above, which puts Row 1001 at
  // the top edge.
  await list.evaluate((element) => {
    element.scrollTop = 44 * 1000;
  });
  await page.getByRole('button', { name: 'Row 1001' }).click();
  expect(await page.getByRole('button', { name: /^Row/ }).count()).toBeLessThan(80);
  // Away from the top the same pull refreshes nothing: the count stays at 2, and the one press is
  // the click on Row 1001.
  await drag(list, { by: 'finger', y: 60 });
  await page.getByText('Refreshes: 2, presses: 1').waitFor();

  // Frames come faster than scroll events need to, and the finger comes right after the last of them.
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  for (const top of [500, 0]) {
    await list.evaluate((element, scrollTop) => {
      // The listener is added before the position changes, or the event could be missed. The
      // promise is returned so that the evaluation ends only after the list has heard of the
      // scroll.
      const scrolled = new Promise((resolve) => element.addEventListener('scroll', resolve, { once: true }));
      element.scrollTop = scrollTop;
      return scrolled;
    }, top);
    // Eight milliseconds are less than a frame at 60 Hz, so the list is back at 0 only just before
    // the finger comes.
    await page.clock.runFor(8);
  }
  await drag(row, { by: 'finger', y: 60 });
  await page.getByText('Refreshes: 3, presses: 1').waitFor();
});

test('a request outlives its screen unheard, and an upload tells its progress and its status', async () => {
  const { page, server, goOffline } = await openApp({ path: '/gallery/requests' });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const answers = (name: string) => expect.poll(() => page.getByLabel(`Answers of ${name}`).innerText());
  await press('Ask');
  await press('Send');
  await answers('Ask').toBe('stored, heard');
  await page.clock.install();
  // The page's timers stand still from here, so that Leave is pressed before anything that waits
  // on them goes on.
  await page.clock.pauseAt(Date.now() + 60_000);
  await press('Send');
  await press('Leave');
  await page.clock.resume();
  // The third entry is stored without a heard after it: the answer took effect, but the screen
  // that asked was no longer there to be told.
  await answers('Ask').toBe('stored, heard, stored');

  await press('Upload');
  await answers('Upload').toBe('100 %, status 200');
  expect(uploadsOf(server.state).get('gallery')?.content.toString()).toBe('From the gallery');
  // Only the end of the text is compared here, which leaves open what progress was shown before
  // the refusal.
  await press('Unsigned');
  await answers('Unsigned').toMatch(/status 403$/);
  await goOffline();
  await press('Upload');
  await answers('Upload').toMatch(/no answer$/);
});
