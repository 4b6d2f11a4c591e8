/*
 * Tests the ways out of a login that is under way: going back, lost or refused answers, presses
 * during a transition, and sessions that end. The tests hold an answer back or refuse it, act
 * while the app is between two states, and then check that nothing of the abandoned attempt
 * remains. Who is logged in is read from the app's own store with loggedAs, since the screen alone
 * would not show whose session it is. The order of waiting and pressing matters throughout,
 * because a request or message that comes before its wait is missed.
 */
import { maya } from '@meridane/server/content/people';
import type { RequestPattern } from '@meridane/server/requests';
import type { LearningServer } from '@meridane/server/server';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { logIn } from '../tools/browser';
import { alert, button, enterAddress, expectPage, field, holdBack } from './login';
import { openApp } from './openApp';

/**
 * Dispatches a function, which gets getState as its second argument, and so reads the store from
 * outside. Without a profile email the result is null, which toBeNull can check.
 */
const loggedAs = (page: Page) =>
  page.evaluate(() => meridane.getDispatch()((_, getState) => getState().userProfile.email ?? null));
/**
 * Answers 503 to the next requests of this kind, as many as told; after that the server answers as
 * usual.
 */
const refuse = (server: LearningServer, pattern: RequestPattern, times: number) =>
  server.disturb(pattern, { kind: 'refuse', status: 503, answer: {} }, times);

/**
 * Returns as soon as the person is pressed, without waiting for the outcome, so the caller can
 * expect either an entry or a failure.
 */
async function signOnAs(page: Page, name: RegExp): Promise<void> {
  await button(page, 'I am a collaborator').click();
  await page.frameLocator('iframe').getByRole('button', { name }).click();
}

// The two requests stop the login at different points: while the password is being judged, and
// after it, when the configuration is fetched.
test.each(['POST /login', 'GET /users/me/config'] as const)(
  'going back ends a login that waits for %s, and somebody else gets in',
  async (slow) => {
    const { page, server } = await openApp();
    const answer = holdBack(server, slow);
    // Asks for nothing but url(), so it fits requests and responses alike. 'POST /login' gives
    // '/login', and a path that ends in /check-login does not match, because a hyphen stands where
    // the slash would be.
    const isSlow = (message: { url(): string }) => message.url().endsWith(slow.split(' ')[1]);
    await button(page, 'I am not a collaborator').click();
    await enterAddress(page, 'theo@orlanta.example');
    await field(page, 'Enter your password').fill('Orlanta-2025');
    await Promise.all([page.waitForRequest(isSlow), button(page, 'Login').click()]);
    await button(page, 'Back').click();
    // Otherwise the next steps could find the field of the step that is leaving instead of the new
    // one.
    await field(page, 'Enter your password').waitFor({ state: 'detached' });

    await enterAddress(page, 'ruth@orlanta.example');
    await field(page, 'Enter your password').waitFor();
    // The array is evaluated in order, so the page listens for the response before answer() lets
    // it go.
    await Promise.all([page.waitForResponse(isSlow), answer()]);
    await field(page, 'Enter your password').fill('Orlanta-2025');
    // Theo's late answer has arrived by now and must not have logged him in behind Ruth's form.
    expect(await loggedAs(page)).toBeNull();
    await button(page, 'Login').click();
    await expectPage(page, 'Content');
    expect(await loggedAs(page)).toBe('ruth@orlanta.example');
  },
);

test('an account is not created after going back at once, and once created it is never called a failure', async () => {
  const { page, server } = await openApp();
  await button(page, 'I am not a collaborator').click();
  await enterAddress(page, 'undecided@orlanta.example');
  await field(page, 'Choose a password').fill('Zoe-2026');
  // Both the address step and this one have a Back button. Once Confirm is gone, the handle
  // fetched below belongs to the step that is meant.
  await expect.poll(() => button(page, 'Confirm').count()).toBe(0);
  const presses = [
    await button(page, 'Create an account').elementHandle(),
    await button(page, 'Back').elementHandle(),
  ];
  // Both presses happen within one call in the page, so Back follows the creation without a round
  // trip between them. Two clicks from the test would leave time for the request to go out.
  await page.evaluate((buttons) => {
    for (const each of buttons) if (each instanceof HTMLElement) each.click();
  }, presses);
  await field(page, 'Choose a password').waitFor({ state: 'detached' });

  await enterAddress(page, 'decided@orlanta.example');
  // The design, then the configuration.
  refuse(server, 'GET /users/me/config', 2);
  // The wait begins before the presses, so that the message is seen even if it does not stay for
  // long.
  const failure = page.getByText('The server is having problems').waitFor();
  await button(page, 'Create an account').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Accept' }).click();
  await failure;
  // The account exists by now. This press must lead in without creating it again: toMatchObject
  // also compares the length of the list, so a second creation, or one for the undecided address,
  // would fail the test.
  await button(page, 'Create an account').click();
  await expectPage(page, 'Content');
  expect(server.received('POST /public/users/').map(({ body }) => body)).toMatchObject([
    { login: 'decided@orlanta.example' },
  ]);
});

test('a sign-on whose configuration is lost can be tried again', async () => {
  const { page, server } = await openApp();
  // Counts the requests for the configuration. Number 1 passes, number 2 is cut off and ends
  // Maya's sign-on, and from number 3 on, which is Ivo's, all pass.
  let asked = 0;
  // The design comes by the same path, and first.
  await page.route(/me\/config/, (route) => (++asked === 2 ? route.abort() : route.continue()));
  await signOnAs(page, /Maya/);
  await alert(page, 'Network unavailable').waitFor();
  // Another person than before, so that the store shows which of the two sign-ons counted.
  await signOnAs(page, /Ivo/);
  await expectPage(page, 'Content');
  expect(await loggedAs(page)).toBe('ivo@orlanta.example');
  expect(server.complaints()).toEqual([]);
});

test('a password change that the server fails at does not blame the password', async () => {
  const { page, server } = await openApp();
  await button(page, 'I am not a collaborator').click();
  await enterAddress(page, 'theo@orlanta.example');
  await page.getByRole('link', { name: /Forgotten/ }).click();
  await field(page, 'Choose a password').fill('Another-2026');
  refuse(server, 'POST /public/mobile/change-password', 1);
  await button(page, 'Send').click();
  await page.getByRole('alert').waitFor();
  // The whole list is compared, so a second alert about the password would fail the test as well.
  expect(await page.getByRole('alert').allInnerTexts()).toEqual([
    'The server is having problems. Please try again later.',
  ]);
});

test('the back button closes a step that is still opening', async () => {
  const { page } = await openApp();
  // Runs inside the page, so that history.back() comes right after the first frame of the
  // transition. Calls from the test could arrive when the step is already open.
  await button(page, 'I am a collaborator').evaluate(async (pressed: HTMLElement) => {
    pressed.click();
    await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
    history.back();
  });
  await button(page, 'I am not a collaborator').click();
  await field(page, 'Email').click();
  expect(await page.locator('iframe').count()).toBe(0);
});

test('a password typed while its step is still opening counts, whatever is pressed on the step before', async () => {
  const { page, server } = await openApp();
  const checks = () => server.received('POST /check-login').length;
  const before = checks();
  await button(page, 'I am not a collaborator').click();
  await field(page, 'Email').fill('theo@orlanta.example');
  await page.clock.install();
  // Stops the page's clock at a time ahead of the present. From here the transition moves only as
  // far as runFor lets it, so the step stays half open while the test types.
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.keyboard.press('Enter');
  // The address leaves after the next frame, long before the step is open.
  await page.clock.runFor(50);
  await page.locator('input[type=password]:focus').waitFor({ state: 'attached' });
  // Out of a screen reader's reach, the step that leaves can still be touched.
  const leaving = page.getByRole('button', { name: 'Confirm', exact: true, includeHidden: true });
  // An ordinary click would wait until the button is visible and at rest, which it no longer
  // becomes; the event is sent to it directly.
  await leaving.dispatchEvent('click');
  // The line break is typed as Enter and sends the form.
  await page.keyboard.type('Orlanta-2025\n');
  await page.clock.resume();
  await expectPage(page, 'Content');
  // One check for the Enter, none for the press on the leaving button.
  expect(checks()).toBe(before + 1);
});

test('a session that the server ends is told on the login, until somebody leaves by choice or goes back', async () => {
  const { page, server, restart } = await openApp({ as: 'learner' });
  const told = page.getByText('Your session has ended');
  const endSession = async () => {
    await expectPage(page, 'Content');
    // The server forgets its sessions first; the move to another page comes after, so that the app
    // meets the loss while it is in use.
    server.state.sessions.clear();
    await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToDrawerPage('Notifications')));
    await told.waitFor();
  };
  await endSession();
  // The notice has to survive a restart, so it can't live in the page's memory alone.
  await restart();
  await told.waitFor();

  // The form for a new password begins anew.
  await button(page, 'I am not a collaborator').click();
  await enterAddress(page, 'maya@orlanta.example');
  await field(page, 'Enter your password').fill('Orlanta-2024');
  await button(page, 'Login').click();
  await page.getByText('Invalid password').waitFor();
  await page.getByRole('link', { name: /Forgotten/ }).click();
  expect(await field(page, 'Choose a password').inputValue()).toBe('');
  await button(page, 'Back').click();
  await told.waitFor();

  const answer = holdBack(server, 'GET /users/me/config');
  await enterAddress(page, 'maya@orlanta.example');
  await field(page, 'Enter your password').fill('Orlanta-2025');
  await button(page, 'Login').click();
  // The profile is in the store although the configuration is still held back: the login is half
  // done when Back is pressed.
  await expect.poll(() => loggedAs(page)).toBe('maya@orlanta.example');
  await button(page, 'Back').click();
  await field(page, 'Email').waitFor();
  answer();
  expect(await told.count()).toBe(0);

  await logIn(page, maya);
  await endSession();
  await logIn(page, maya);
  await expectPage(page, 'Content');
  await page.evaluate(() => meridane.getDispatch()({ type: 'LOGOUT' }));
  await button(page, 'I am not a collaborator').waitFor();
  expect(await told.count()).toBe(0);
});
