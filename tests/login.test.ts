/*
 * Drives the login through a browser page against a learning server that the tests can steer, and
 * judges both sides: what the page shows and which requests the server received. A test opens the
 * app, then walks through address, password and entry with the locators from ./login. Failures are
 * planted with server.disturb, which has to come before the press that sends the request. Arriving
 * at the route Content stands for a finished login, except in the test of the other editions,
 * where a progress bar takes that part.
 */
import type { RequestPattern } from '@meridane/server/requests';
import { expect, test } from 'vitest';
import { alert, button, enterAddress, expectPage, field, holdBack } from './login';
import { openApp } from './openApp';

test('a collaborator signs on at the organisation’s page', async () => {
  const { page, server } = await openApp();
  await button(page, 'I am a collaborator').click();
  // The final 1 limits the refusal to one request. The same press on Maya therefore gets 401 the
  // first time and 200 the second, which is the list expected at the end.
  server.disturb('POST /login-with-token', { kind: 'refuse', status: 401, answer: {} }, 1);
  await page.frameLocator('iframe').getByRole('button', { name: /Maya/ }).click();
  // A refused token leads back to the first step.
  await page.locator('iframe').waitFor({ state: 'detached' });
  await button(page, 'I am a collaborator').click();
  await page.frameLocator('iframe').getByRole('button', { name: /Maya/ }).click();
  await expectPage(page, 'Content');
  // The web app at the redirect's address never got to use the token.
  expect(server.received('POST /login-with-token').map(({ status }) => status)).toEqual([401, 200]);
  expect(server.complaints()).toEqual([]);
});

test('an unknown address leads to a new account', async () => {
  const { page, server } = await openApp();
  await button(page, 'I am not a collaborator').click();
  // The address lacks a dot after the @, and the page itself turns it down: the list of received
  // checks is still empty afterwards.
  await enterAddress(page, 'Zoe@orlanta');
  await alert(page, 'The format of your email is incorrect').waitFor();
  expect(server.received('POST /check-login')).toEqual([]);

  await enterAddress(page, ' Zoe+1@orlanta.example ');
  const password = field(page, 'Choose a password');
  // Nine characters, but letters alone: the length would do, and it is the second half of the rule
  // that turns this password down.
  await password.fill('zoezoezoe');
  await button(page, 'Create an account').click();
  await alert(page, 'must be longer than 8 characters and contain at least 2 character types').waitFor();
  expect(server.received('POST /public/users/')).toEqual([]);

  await password.fill('Zoe-2026');
  // The double click must not create two accounts, so the list of creations below has to hold
  // exactly one body.
  await button(page, 'Create an account').dblclick();
  await expectPage(page, 'Content');
  expect(server.received('POST /check-login')[0]?.body).toEqual({ email: 'zoe+1@orlanta.example' });
  expect(server.received('POST /public/users/').map(({ body }) => body)).toEqual([
    { login: 'Zoe+1@orlanta.example', password: 'Zoe-2026' },
  ]);
  expect(server.complaints()).toEqual([]);
});

test('a known address leads to its password, which a mail can replace', async () => {
  const { page, server } = await openApp();
  await button(page, 'I am not a collaborator').click();
  await enterAddress(page, 'Ruth@orlanta.example');
  await field(page, 'Enter your password').fill('wrong');
  // Enter in the field sends the form just as the Login button does further down.
  await field(page, 'Enter your password').press('Enter');
  await alert(page, 'Invalid password / email').waitFor();
  await page.getByRole('link', { name: 'Forgotten your password? Click here' }).click();
  await field(page, 'Choose a password').fill('Another-2026');
  await button(page, 'Send').click();
  await page.getByText('A email has been sent to Ruth@orlanta.example').waitFor();
  // Until the mail is answered the new password is a wrong one.
  server.disturb('POST /login', { kind: 'refuse', status: 401, answer: {} }, 1);
  await button(page, 'Login').click();
  await alert(page, 'Invalid password / email').waitFor();
  // Nothing is typed again between the two presses. The planted 401 was used up by the first, so
  // the second gets the server's own answer, with the password chosen for the mail.
  await button(page, 'Login').click();
  await expectPage(page, 'Content');
  expect(server.complaints()).toEqual([]);
});

test('without network every step says so and can be tried again', async () => {
  const { page, goOffline, goOnline } = await openApp();
  await button(page, 'I am not a collaborator').click();
  // A locator looks its element up anew at each use, so this one constant serves for the messages
  // of all three steps.
  const silent = alert(page, 'Network unavailable');

  /** The message comes, and goes by itself. */
  const tryInVain = async (name: string) => {
    // The message has to be gone before the next step is tried, or a leftover one would satisfy
    // that step's wait without any new failure.
    await goOffline();
    await button(page, name).click();
    await silent.waitFor();
    await silent.waitFor({ state: 'detached' });
    await goOnline();
  };
  // Filled by hand instead of with enterAddress, which would press Confirm while the network is
  // still there.
  await field(page, 'Email').fill('theo@orlanta.example');
  await tryInVain('Confirm');
  await button(page, 'Confirm').click();

  await field(page, 'Enter your password').fill('Orlanta-2025');
  await tryInVain('Login');
  await page.getByRole('link', { name: /Forgotten/ }).click();
  await field(page, 'Choose a password').fill('Orlanta-2025');
  await tryInVain('Send');
  expect(await page.getByRole('alert').count()).toBe(0);
  // Back leads to the address step. The two presses after it go without typing, so the address and
  // the password must have outlived the failures and the way back.
  await page.getByRole('button', { name: 'Back' }).click();
  await button(page, 'Confirm').click();
  await button(page, 'Login').click();
  await expectPage(page, 'Content');
});

test('a login that opens no session says that it failed, and can be tried again', async () => {
  const { page, server } = await openApp();
  await button(page, 'I am not a collaborator').click();
  await enterAddress(page, 'theo@orlanta.example');
  await field(page, 'Enter your password').fill('Orlanta-2025');
  // The status says success but the body carries no session. The app has to treat that as a failed
  // login instead of going on, and it shows the same message as for a lost network.
  server.disturb('POST /login', { kind: 'answer', status: 200, text: '{}' }, 1);
  await button(page, 'Login').click();
  await alert(page, 'Network unavailable').waitFor();
  // The password must still be in its field, since the next press sends it without typing.
  expect(await field(page, 'Enter your password').inputValue()).toBe('Orlanta-2025');
  await button(page, 'Login').click();
  await expectPage(page, 'Content');
});

test('a login that the server can’t judge says why, and blames no password', async () => {
  const { page, server } = await openApp();
  await button(page, 'I am not a collaborator').click();
  // Presses the named button three times, with one planted refusal for each press. All three are
  // used up at the end, so the caller's next press gets a real answer.
  const tryInVain = async (name: string, request: RequestPattern) => {
    // The 429 stands between the two statuses that share a text. Neighbouring rounds thus expect
    // different messages, and an alert left from the round before can't pass for the new one.
    for (const [status, text] of [
      [500, 'The server is having problems'],
      [429, 'Too many attempts'],
      [400, 'The server is having problems'],
    ] as const) {
      server.disturb(request, { kind: 'refuse', status, answer: {} }, 1);
      await button(page, name).click();
      await alert(page, text).waitFor();
      expect(await page.getByText('Invalid password').count()).toBe(0);
    }
  };
  await field(page, 'Email').fill('theo@orlanta.example');
  await tryInVain('Confirm', 'POST /check-login');
  await button(page, 'Confirm').click();
  await field(page, 'Enter your password').fill('Orlanta-2025');
  await tryInVain('Login', 'POST /login');
  await button(page, 'Login').click();
  await expectPage(page, 'Content');
});

test('who goes back while an address is being checked can take another way in at once', async () => {
  const { page, server } = await openApp();
  // Held back before the address is entered, so the check is certain to be still open when Back is
  // pressed.
  const answer = holdBack(server, 'POST /check-login');
  await button(page, 'I am not a collaborator').click();
  // The wait starts before the press, because a request that left earlier would be missed. It is
  // awaited only after the address is entered.
  const asked = page.waitForRequest(/check-login/);
  await enterAddress(page, 'theo@orlanta.example');
  await asked;
  await button(page, 'Back').click();
  await button(page, 'I am a collaborator').click();
  const person = page.frameLocator('iframe').getByRole('button', { name: /Maya/ });
  await person.waitFor();
  const answered = page.waitForResponse(/check-login/);
  answer();
  await answered;
  // Pressed only once the late answer has arrived: if that answer moved the login on to the
  // password step, the sign-on page and this person would be gone.
  await person.click();
  await expectPage(page, 'Content');
});

test('other editions log people in by directory, by what is known of them, by Google and without a name', async () => {
  const { page, server, restart } = await openApp({ path: '/gallery/login/directory' });
  // The progress bar is taken as the sign of being let in; these logins are not followed as far as
  // Content.
  const isIn = () => page.getByRole('progressbar', { name: 'Starting up' }).waitFor();

  await button(page, 'I am a collaborator').click();
  await field(page, 'Login').fill('Maya@orlanta.example');
  await field(page, 'Enter your password').fill('wrong');
  await button(page, 'Login').click();
  await alert(page, 'Invalid login / password').waitFor();
  await field(page, 'Enter your password').fill('Orlanta-2025');
  await button(page, 'Login').click();
  await isIn();
  expect(server.received('POST /login-wbt').map(({ status }) => status)).toEqual([401, 200]);

  // Begins again at the choice of ways in, so that the next one is tried from there and not from
  // inside the app.
  await restart();
  await button(page, 'login.ext-dataButtonText').click();
  await field(page, 'ID').fill('maya@orlanta.example');
  await field(page, 'job').fill('Sales adviser, tools');
  // Pressing the field brings up a date input. The fifth of March goes in as 2001-03-05, is shown
  // day first as 5/3/2001, and is sent as 2001-03-05 again.
  await field(page, 'birthday').click();
  await page.locator('input[type=date]').fill('2001-03-05');
  await page.locator('input[type=date]').blur();
  expect(await field(page, 'birthday').inputValue()).toBe('5/3/2001');
  await button(page, 'Login').click();
  // The sample knows no birthdays.
  await alert(page, 'Invalid login / password').waitFor();
  expect(server.received('POST /login-against-ext-data')[0]?.body).toEqual({
    identifier: 'maya@orlanta.example',
    'fields[job]': 'Sales adviser, tools',
    'fields[birthday]': '2001-03-05',
  });

  await restart();
  // The handler has to be there before the press, since Playwright dismisses a dialog that nobody
  // listens for. The address it accepts with is what the login then goes by.
  page.once('dialog', (dialog) => dialog.accept('maya@orlanta.example'));
  await button(page, 'login.googleButtonText').click();
  await isIn();
  expect(server.received('POST /login-google-token')[0]?.status).toBe(200);

  await restart();
  await button(page, 'login.anonymousButtonText').click();
  await isIn();
  // Both values must be sent as null, not left out; at(-1) takes the latest creation.
  expect(server.received('POST /public/users/').at(-1)?.body).toEqual({ login: null, password: null });
  expect(server.complaints()).toEqual([]);
});

test('a new account has a page of its own, with the address filled in', async () => {
  // The plus sign is written as %2B because a bare one in a query is read as a space, which would
  // give the address "ana shop".
  const { page, server } = await openApp({ path: '/create-account?email=ana%2Bshop%40orlanta.example' });
  expect(await field(page, 'Email').inputValue()).toBe('ana+shop@orlanta.example');
  await field(page, 'Enter your password').fill('ana');
  await button(page, 'Create an account').click();
  await alert(page, 'must be longer than 8 characters').waitFor();
  await field(page, 'Enter your password').fill('Ana-2026');
  await button(page, 'Create an account').click();
  await expectPage(page, 'Content');
  // toMatchObject compares the login alone here and lets the other fields of the body pass.
  expect(server.received('POST /public/users/').at(-1)?.body).toMatchObject({
    login: 'ana+shop@orlanta.example',
  });
});
