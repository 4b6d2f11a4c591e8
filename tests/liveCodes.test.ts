/*
 * Follows a learner into live sessions by the list, by a typed code and by a scanned one, and into
 * lessons that a code unlocks. The helpers leave a session for the list and play the camera by
 * typing into the scanner's text field. The server is steered alongside: it refuses a request,
 * holds an answer back or gets a further session, and its log of requests tells when a step is
 * done. Codes and sessions are used in a fixed order, as a step starts from the page where the one
 * before ended.
 */
import { keyMachine } from '@meridane/server/content/additions/results';
import { chainsaw } from '@meridane/server/content/lessons/chainsaw';
import { liveSessionsOf } from '@meridane/server/routes/liveSessions';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sizes } from '../tools/browser';
import { holdBack } from './login';
import { openApp } from './openApp';
import { button, press, recordOf } from './quizzes';

/**
 * The asterisk stands for the code, so one pattern serves to disturb, to hold back and to look up
 * requests for whatever code.
 */
const BY_CODE = 'GET /user/lesson-sessions/code/*';

const openList = (page: Page) =>
  page.evaluate(() => meridane.getDispatch()(meridane.actions.goToLiveSessions()));

/**
 * Works only from the waiting room. It waits for the connection before closing, and for the room
 * to be gone before it opens the list, so the caller can go on there at once.
 */
async function leave(page: Page): Promise<void> {
  await page.getByText('1 connected users').waitFor();
  await press(page, 'Close');
  await press(page, 'Yes');
  await page.getByTestId('live.wait').waitFor({ state: 'detached' });
  await openList(page);
}

function scanning(page: Page) {
  const scanner = page.getByRole('textbox', { name: 'Type the code' });
  const card = page.getByRole('dialog', { name: /^You / });
  /** Like a camera, it reads until something comes of it. */
  const scan = async (code: string) => {
    await scanner.fill(code);
    // While no card shows, the callback presses Enter and yields undefined, so the poll goes round
    // again; once the card is visible it yields true. The limit of 1000 ms keeps a press from
    // holding the poll up when the field can no longer be reached.
    await expect
      .poll(async () => (await card.isVisible()) || scanner.press('Enter', { timeout: 1000 }))
      .toBe(true);
  };
  return { scanner, card, scan };
}

test('sessions open from the list and by their code, and a scanned code unlocks a lesson', {
  timeout: 180_000,
}, async () => {
  const { page, server, goOffline, goOnline } = await openApp({ as: 'learner' });
  const widget = button(page, /^4 live sessions/);
  await widget.waitFor();
  // The widget has shown its count, so the sessions are on the device and the list has to open
  // without the server.
  await goOffline();
  await widget.click();
  // The texts are read in page order: a room, then the times of its sessions. That gives two, one
  // and one, which add up to the 4 that the widget announced.
  await expect
    .poll(() =>
      page
        .getByText(/^(\d\d:\d\d|St\w+ room|Room not defined)$/)
        .filter({ visible: true })
        .allTextContents(),
    )
    .toEqual(['Staff room', '08:30', '14:00', 'Stock room', '07:15', 'Room not defined', '10:00']);
  await goOnline();
  await button(page, /Status : Waiting/)
    .first()
    .click();
  await leave(page);

  const field = page.getByRole('textbox', { name: 'Enter your session code' });
  await field.fill('x');
  // A single character is too short to be sent.
  expect(await button(page, 'Start').isDisabled()).toBe(true);
  await field.fill('nothing');
  await press(page, 'Start');
  await expect.poll(() => field.evaluate((input) => getComputedStyle(input).color)).toBe('rgb(255, 0, 0)');
  // Only one request is refused. A failing server says nothing about the code, so the field must
  // not be marked as invalid, and a second Enter with the same text has to succeed.
  server.disturb(BY_CODE, { kind: 'refuse', status: 500, answer: {} }, 1);
  await field.fill('Extra');
  await field.press('Enter');
  await expect.poll(() => server.received(BY_CODE).at(-1)?.status).toBe(500);
  expect(await field.getAttribute('aria-invalid')).not.toBe('true');
  await field.press('Enter');
  await page.getByText('Room: Yard').waitFor();
  await leave(page);

  // An answer that comes late draws nobody out of the session that they have entered meanwhile.
  const rooms = liveSessionsOf(server.state);
  const [extra] = [...rooms.values()].filter(({ byCodeOnly }) => byCodeOnly);
  // A copy under its own id and code, so that its arrival can be told apart from the session
  // already visited.
  rooms.set('late', { ...extra, _id: 'late', code: 'late' });
  const answer = holdBack(server, BY_CODE);
  await field.fill('late');
  await press(page, 'Start');
  await button(page, /Status : Waiting/)
    .first()
    .click();
  await page.getByTestId('live.wait').waitFor();
  // Released only now that the learner waits in another room.
  answer();
  // Without this wait the room would be checked before the late answer had been taken in, and the
  // check would prove nothing.
  await page.waitForFunction(() =>
    meridane.getDispatch()((_, getState) => 'late' in getState().lessonSession.lessonSessions),
  );
  await page.getByText('Room: Staff room').waitFor();
  await leave(page);

  const { scanner, card, scan } = scanning(page);
  await press(page, 'Scan');
  await scanner.fill('wrong');
  // The helper scan can't be used for a wrong code, as it goes on until a card appears. The status
  // in the server's log ends this poll instead.
  await expect
    .poll(async () => {
      await scanner.press('Enter');
      return server.received(BY_CODE).at(-1)?.status;
    })
    .toBe(404);
  await scan('ORLANTA-YARD-2025');
  await card.getByText(chainsaw.title).waitFor();
  // Scanning alone has made the record, before Start is pressed.
  expect(await recordOf(page, chainsaw)).toBeDefined();
  // An open card counts as success in scan, so this one has to go before the next code is read.
  await press(page, 'Cancel');
  await scan('LEADS');
  await card.getByText('You now have access to this live session').waitFor();
  await card.getByRole('button', { name: 'Start' }).click();
  await page.getByText('Room: Office').waitFor();
  expect(server.complaints()).toEqual([]);
});

test('a lesson that a code has started asks only what it draws, though its chapters were read later', async () => {
  const { page, restart } = await openApp({ as: 'learner' });
  // The sessions have to reach the device before the restart.
  await button(page, /live session/).waitFor();
  await restart();
  await button(page, /live session/).waitFor();
  await openList(page);
  await press(page, 'Scan');
  // On a split screen, too, the frame leaves room for what is to be done.
  await page.setViewportSize({ width: 568, height: 320 });
  const hint = page.getByText(/^Scan the barcode/);
  // The lower edge of the hint has to lie within the window's height of 320.
  await expect.poll(() => hint.evaluate((text) => text.getBoundingClientRect().bottom)).toBeLessThan(320);
  await page.setViewportSize(sizes.phone);
  const { card, scan } = scanning(page);
  await scan('ORLANTA-KEYS');
  // At this point no questions have been drawn; the record gets its one drawn question only after
  // the lesson has been started.
  expect(await recordOf(page, keyMachine)).not.toHaveProperty('drawQuestions');
  await card.getByRole('button', { name: 'Start' }).click();
  await press(page, 'Continue');
  await press(page, 'Continue');
  await page.getByRole('radio').first().waitFor();
  expect((await recordOf(page, keyMachine)).drawQuestions).toHaveLength(1);
});
