/*
 * Follows a device that several people use: the question who is there, the forced new login, and
 * what becomes of unsent work and half-typed text. Idle time is simulated by `leaveAlone`, or
 * skipped by dispatching the question directly. The first test depends on its order, since later
 * steps need the run begun earlier and the time already passed.
 */
import { TOGGLE_IDENTITY_CHECK_MODAL } from '@meridane/core/state/appActionTypes';
import { complaints } from '@meridane/server/content/additions/forum';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { button, expectPage, field } from './login';
import { openApp } from './openApp';
import { dataFetched, holdUnsentRun, logInAs, openMenuPage, stateOf } from './settings';

/** The device has lain there for so long, and is picked up. */
async function leaveAlone(page: Page, seconds: number): Promise<void> {
  // Moves the page's clock, but not its timers. Calls add up, because each wraps the function left
  // by the one before: 61 and then 121 seconds make 182.
  await page.evaluate((by) => {
    const { now } = Date;
    Date.now = () => now() + by * 1000;
  }, seconds);
  // Shift counts as a touch of the device without typing anything.
  await page.keyboard.press('Shift');
}

test('a shared device asks who is there, then for a new login, and keeps the unsent work for its author', async () => {
  const { page, server, restart, close } = await openApp({ as: 'shared device' });
  const unsent = () => stateOf(page, ({ lessonsActive }) => Object.keys(lessonsActive.lessonsActiveTemp));
  await dataFetched(page);
  await button(page, 'A shared device').waitFor();
  // Going back must not get round the question: its button is clicked right after.
  await page.goBack();
  await button(page, 'A shared device').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  // No button leads to a profile in which nothing can be changed.
  await page.evaluate(() => {
    // Opens the profile through the app's actions, as the interface offers no way there for this
    // user.
    const { getDispatch, actions } = meridane;
    const onClose = () => getDispatch()(actions.hidePortal('edit-profile-modal'));
    getDispatch()(actions.showPortal('edit-profile-modal', { onClose }));
  });
  expect(await field(page, 'Alias').isEditable()).toBe(false);
  expect(await page.getByRole('button', { name: /the picture/ }).count()).toBe(0);
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();

  await openMenuPage(page, 'Settings');
  const sharedMode = page.getByRole('switch', { name: 'Activate shared device mode' });
  await sharedMode.uncheck();
  // 200 seconds exceed both waits used below, yet the switch can be clicked afterwards: with the
  // mode off, no question covers the page.
  await leaveAlone(page, 200);
  await sharedMode.check();

  // A window that was left open rests meanwhile.
  await holdUnsentRun(page, server);
  const work = await unsent();
  await openMenuPage(page, 'Progression');
  await page.getByTestId('progression.badge').first().click();
  await page.getByRole('dialog').waitFor();
  await leaveAlone(page, 61);
  await page.getByText('Your session has been inactive for 1 minutes.').waitFor();
  // One dialog, not two: the badge's window has to leave the page while the question stands there.
  await expect.poll(() => page.getByRole('dialog').count()).toBe(1);
  await page.goBack();
  await button(page, "It's me").click();
  await button(page, "It's me").waitFor({ state: 'detached' });

  await leaveAlone(page, 121);
  await page.getByText('This session has expired').waitFor();
  // The expiry must outlast a restart, so that ending the app does not bring the session back.
  await restart();
  await button(page, 'Log in to my account').waitFor();
  await button(page, 'Log in to my account').click();
  await expectPage(page, 'Login');
  await expect.poll(() => server.state.sessions.size).toBe(0);
  // Nobody is logged in, so the state must not show the work, although the device still keeps it
  // for its author.
  expect(await unsent()).toEqual([]);

  await logInAs(page, server, 'shared device');
  await button(page, /^Menu/).click();
  // Without this check, two empty lists would be equal, and the comparison below would prove
  // nothing.
  expect(work).toHaveLength(1);
  expect(await unsent()).toEqual(work);
  expect(server.complaints()).toEqual([]);
  await close();
});

const toProfile = async (page: Page) => {
  await openMenuPage(page, 'Progression');
  await button(page, /profile/i).click();
};
const toDiscussions = async (page: Page) => {
  await dataFetched(page);
  await page.evaluate(
    (id) => meridane.getDispatch()(meridane.discussions.openDiscussion(id, { _id: 'any' })),
    complaints._id,
  );
};

test.each([
  ['a modal', toProfile],
  ['a window', toDiscussions],
])(
  'what was typed in %s is there again after the question who it is, and goes at a logout',
  async (_name, open) => {
    const { page, close } = await openApp({ as: 'learner' });
    // Brings the question up at once instead of letting time pass.
    const ask = () =>
      page.evaluate((action) => meridane.getDispatch()(action), {
        type: TOGGLE_IDENTITY_CHECK_MODAL,
        show: true,
      } as const);
    const typed = page.getByRole('dialog').getByRole('textbox').first();
    await open(page);
    await typed.fill('Half a na');
    await ask();
    await button(page, "It's me").waitFor();
    // The field leaves the page entirely while the question stands, so its text has to be kept
    // elsewhere to return.
    await expect.poll(() => typed.count()).toBe(0);
    await page.goBack();
    await button(page, "It's me").click();
    await typed.waitFor();
    expect(await typed.inputValue()).toBe('Half a na');
    // The text is changed after its return, so that the logout has fresh input to discard.
    await typed.fill('Half a name');

    await ask();
    await button(page, 'Log in to an other account').click();
    await expectPage(page, 'Login');
    expect(await page.locator('input, textarea').count()).toBe(0);
    await close();
  },
);
