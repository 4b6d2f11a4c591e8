/*
 * Plays through what users can change about themselves: settings, languages, organisation, profile
 * picture and demo group. Actions go through the interface, while their effect is read in three
 * places: on the page, in the app's state with `stateOf`, and in the requests that the test server
 * has recorded. `server.disturb` and `holdBack` make an answer fail or wait and return a function
 * that ends this, so the order of arming them, acting and releasing them is what creates each
 * situation. Saving and sending run on after a click, hence the many polls.
 */
import { CHANGE_OWNER_MEMBER_ID } from '@meridane/core/state/actionTypes';
import { roses } from '@meridane/server/content/lessons/roses';
import { uploadsOf } from '@meridane/server/uploads';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { drag } from './finger';
import { startLesson } from './lessons';
import { button, expectPage, field, holdBack, spinner } from './login';
import { openApp } from './openApp';
import { holdUnsentRun, logInAs, openMenuPage, personOf, stateOf } from './settings';

/**
 * `box` is the name that the chooser's button bears at the moment, which is the language chosen so
 * far, so it changes with a pick. The search narrows the list before the radio is clicked.
 */
async function pick(page: Page, box: string, language: string): Promise<void> {
  await button(page, box).click();
  await page.getByRole('dialog').getByPlaceholder('Search').fill(language);
  await page.getByRole('radio', { name: language }).click();
}

async function openProfile(page: Page): Promise<void> {
  await openMenuPage(page, 'Progression');
  await button(page, 'Complete my profile').click();
  await page.getByRole('dialog', { name: 'My profile' }).waitFor();
}

test('the settings change notifications, disk space and languages, show the terms and log out', async () => {
  const { page, server, close } = await openApp({ as: 'second learner' });
  await openMenuPage(page, 'Settings');
  await page.getByText('theo@orlanta.example').last().waitFor();
  await page.getByText(/^Last successful synchronization ./).waitFor();
  // "We are sorry" must be missing here, since its appearance is awaited below as the effect of
  // choosing Breton.
  expect(await page.getByText(/Change your theme|shared device|We are sorry/).count()).toBe(0);

  await page.getByRole('switch', { name: 'Receive email notifications' }).click();
  // The last recorded request is undefined until one arrives, which does not match, so the poll
  // also covers the wait for the request.
  await expect
    .poll(() => server.received('PUT /user/profile').at(-1)?.body)
    .toMatchObject({
      notificationsSettings: { emails: { disabled: true }, notifications: { disabled: false } },
    });

  const limit = () => stateOf(page, ({ files }) => files.offlineCacheSize);
  const slider = page.getByRole('slider', { name: 'Maximum disk space' });
  await page.getByText('209.7 MB').waitFor();
  const before = await limit();
  // Runs while the finger is still down: the label already shows the new size, but the state must
  // keep the old limit until the finger is lifted.
  const meanwhile = async () => {
    await page.getByText('1.0 GB').waitFor();
    expect(await limit()).toBe(before);
  };
  await drag(slider, { by: 'finger', x: 220, meanwhile });
  await expect.poll(limit).toBe(1000);
  // The keyboard moves the slider, too, and its step must reach the state without any drag.
  await slider.press('ArrowLeft');
  await expect.poll(limit).toBeLessThan(1000);

  await button(page, 'Terms of service en').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();

  await pick(page, 'English', 'Breton');
  await button(page, 'Terms of service br').waitFor();
  await page.getByText('We are sorry').waitFor();
  const lastLanguage = () => server.received('GET /member/users/me').at(-1)?.headers['accept-language'];
  // The pages are built anew before they ask in the new language, and a chooser would go with the old ones.
  await expect.poll(lastLanguage).toBe('br');
  // A second chooser still reads "English" after the first was set to Breton. This one turns the
  // app's own texts German, while the requests go on asking for "br".
  await pick(page, 'English', 'Deutsch');
  await button(page, 'Deutsch').waitFor();
  await page.getByRole('heading', { name: 'Parameter', exact: true }).waitFor();
  await expect.poll(lastLanguage).toBe('br');
  await page.goBack();
  await expectPage(page, 'Content');
  await openMenuPage(page, 'Settings');
  // The interface is German by now, so the logout button has to be sought by its German name.
  await button(page, 'Abmelden').click();
  await expectPage(page, 'Login');
  expect(server.complaints()).toEqual([]);
  await close();
});

test('what an organisation refuses while a logout sends it is told on the login page', async () => {
  const { page, server, close } = await openApp({ as: 'two organisations' });
  const { _id } = personOf(server, 'two organisations').profile;
  // `expect.fail()` throws, so from here on the account is known to exist, for the compiler as
  // well.
  const account = server.state.accounts.get(_id) ?? expect.fail();
  const { configurations } = account;
  await openMenuPage(page, 'Settings');
  await button(page, 'Orlanta').click();
  await page.getByRole('radio', { name: 'Greenhollow Nurseries' }).click();
  await button(page, 'Change account').click();
  await button(page, 'Greenhollow Nurseries').waitFor();
  // Armed before the lesson starts, so that its record is refused and still waits when the logout
  // tries to send it.
  const recover = server.disturb('POST /user/active-lessons', { kind: 'refuse', status: 403, answer: {} });
  await startLesson(page, roses._id);
  // Just the first organisation is left to the account on the server, while the app is still
  // working in Greenhollow Nurseries. Doing this earlier would have kept the app from changing
  // there.
  Object.assign(account, { configurations: configurations?.slice(0, 1) });
  await button(page, 'Log out').click();
  await expectPage(page, 'Login');
  await page.getByText('no longer belongs to Greenhollow Nurseries').waitFor();
  // The first message has to be closed before the one about the unsent work is looked for.
  await button(page, 'Close').click();
  await page.getByText('Some of your work was not sent').first().waitFor();
  // The account was changed in place in the server's state, so the full list kept at the start is
  // put back in the same way.
  Object.assign(account, { configurations });
  recover();
  await close();
});

test('a member of two organisations changes between them, but without network only finds the one in view', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'two organisations' });
  const unsent = () => stateOf(page, ({ lessonsActive }) => Object.keys(lessonsActive.lessonsActiveTemp));
  const confirm = button(page, 'Change account');
  const organisation = (name: string) => page.getByRole('radio', { name });
  await holdUnsentRun(page, server);
  const work = await unsent();
  expect(work).toHaveLength(1);
  await openMenuPage(page, 'Settings');
  await button(page, 'Orlanta').click();
  await page.getByRole('radio', { name: 'Orlanta', checked: true }).waitFor();
  // Neither going back nor a click in the corner may close this choice: the next step picks a
  // radio in it without opening it again.
  await page.goBack();
  await page.mouse.click(5, 5);
  await organisation('Greenhollow Nurseries').click();
  await confirm.click();
  await button(page, 'Greenhollow Nurseries').waitFor();
  // The unsent run must outlast the change of organisation, with the same key as before.
  expect(await unsent()).toEqual(work);

  // The answer is held so that the spinner can be seen for certain. An instant answer might remove
  // it before the test looks.
  const answer = holdBack(server, 'GET /users/me/config');
  await button(page, 'Greenhollow Nurseries').click();
  await organisation('Orlanta').click();
  await spinner(page).waitFor();
  answer();
  await expect.poll(() => confirm.isEnabled()).toBe(true);
  await goOffline();
  await page.getByRole('dialog').getByText('Network unavailable').waitFor();
  // Orlanta is still selected here but cannot be fetched without network. Selecting the
  // organisation in view makes the button usable again, since nothing needs loading for it.
  expect(await confirm.isDisabled()).toBe(true);
  await organisation('Greenhollow Nurseries').click();
  await confirm.click();
  await organisation('Orlanta').waitFor({ state: 'detached' });
  await button(page, 'Greenhollow Nurseries').click();
  await page.getByRole('dialog').getByText('Network unavailable').waitFor();
  // When the choice is opened without network from the start, the other organisation cannot even
  // be selected.
  expect(await organisation('Orlanta').isDisabled()).toBe(true);
  await confirm.click();
  await organisation('Orlanta').waitFor({ state: 'detached' });
  await button(page, 'Greenhollow Nurseries').waitFor();
  // Restarted while still offline, so the start page has to come from what the device has stored.
  await restart();
  await expectPage(page, 'Content');
  await page.getByRole('heading', { name: 'Tracks', exact: true }).waitFor();
  await goOnline();

  // Whoever logs in next begins where the edition says.
  await openMenuPage(page, 'Settings');
  await button(page, 'Log out').click();
  const question = page.getByRole('dialog', { name: /^Not sent yet/ });
  await question.getByText(roses.title).waitFor();
  // Sought within the question, because the settings page behind it has a button of the same name.
  await question.getByRole('button', { name: 'Log out' }).click();
  await logInAs(page, server, 'two organisations');
  await expectPage(page, 'Content');
  await openMenuPage(page, 'Settings');
  await button(page, 'Orlanta').waitFor();
  await close();
});

test('with one organisation nothing is asked', async () => {
  const { page, close } = await openApp({ as: 'manager' });
  await expect.poll(() => stateOf(page, ({ appContext }) => appContext.allConfigs?.length)).toBe(1);
  // The action is handed over as an argument, since code that runs in the page cannot see the
  // imports of the test.
  await page.evaluate((action) => meridane.getDispatch()(action), {
    type: CHANGE_OWNER_MEMBER_ID,
    _ownerMemberId: null,
  } as const);
  // Waiting for the menu first keeps the count below from being zero merely because nothing has
  // been drawn yet.
  await button(page, /^Menu/).waitFor();
  expect(await page.getByText('Select an account').count()).toBe(0);
  await close();
});

test('who has chosen a picture when the phone ended the app is asked to choose again', async () => {
  const { page, restart, close } = await openApp({ as: 'learner' });
  await openProfile(page);
  await button(page, 'Change the picture').click();
  // Listening starts together with the click; an event that fired before anyone waited for it
  // would be missed. The chooser is left unanswered on purpose, as when the app ends with the
  // gallery open.
  await Promise.all([page.waitForEvent('filechooser'), button(page, 'Import from the gallery').click()]);
  // Looks for the app's note in the browser's private file system. A missing file makes
  // `getFileHandle` reject, which counts as no note, and so does an empty file.
  const isNoted = () =>
    page.evaluate(async () => {
      const cache = await (await navigator.storage.getDirectory()).getDirectoryHandle('cache');
      const file = await cache.getFileHandle('picture-purpose').catch(() => undefined);
      return !!file && (await file.getFile()).size > 0;
    });
  await expect.poll(isNoted).toBe(true);
  await restart();
  await page.getByText('The picture did not arrive.').waitFor();
  // The note must be gone once the message has been shown, or the next start would find it again.
  expect(await isNoted()).toBe(false);
  await close();
});

test('the profile takes an alias, and a picture only once the storage has it', async () => {
  const { page, server, restart, goOffline, goOnline, close } = await openApp({ as: 'learner' });
  const choosePicture = async () => {
    await button(page, 'Change the picture').click();
    const [chooser] = await Promise.all([
      page.waitForEvent('filechooser'),
      button(page, 'Import from the gallery').click(),
    ]);
    await chooser.setFiles('server/src/content/media/pictures/portrait-4.png');
    // The sheet goes when the picture has been read, and its upload begins.
    await button(page, 'Import from the gallery').waitFor({ state: 'detached' });
  };
  const saved = () => server.received('PUT /user/profile').at(-1)?.body;
  const remove = button(page, 'Remove the picture');
  await openProfile(page);
  await field(page, 'Alias').fill('Maya L.');
  // The last argument limits the refusal to one request, so the second attempt below succeeds
  // without being released.
  server.disturb('PUT /uploads/*', { kind: 'refuse', status: 403, answer: {} }, 1);
  await choosePicture();
  await expect.poll(() => server.received('PUT /uploads/*')).toHaveLength(1);
  await page.getByRole('dialog').getByRole('progressbar').waitFor({ state: 'detached' });
  // A refused upload must not leave a picture in the form, and so there is nothing to remove.
  expect(await remove.count()).toBe(0);

  await choosePicture();
  await remove.waitFor();
  // Index 1 is the second attempt, as refused requests are recorded, too.
  const { headers } = server.received('PUT /uploads/*')[1];
  expect(headers).toMatchObject({ 'content-type': 'image/jpg', 'x-amz-acl': 'public-read' });
  await page.goBack();
  const [name] = uploadsOf(server.state).keys();
  // `toEqual` allows no further fields, unlike `toMatchObject` further down. Alias and picture
  // must arrive together in one request.
  await expect.poll(saved).toEqual({
    alias: 'Maya L.',
    email: 'maya@orlanta.example',
    fields: { job: 'Sales adviser, tools', thumbnail_url: `${server.url}/uploads/${name}` },
  });

  await openProfile(page);
  await remove.click();
  // Cancel has to keep the picture, otherwise the second click on the same button would find
  // nothing.
  await button(page, 'Cancel').click();
  await remove.click();
  await button(page, 'Delete').click();
  const form = page.getByRole('dialog', { name: 'My profile' });
  const closeForm = () => form.getByRole('button', { name: 'Close' }).click();
  await closeForm();
  await expect.poll(saved).toMatchObject({ fields: { thumbnail_url: '' } });

  // One that is still on its way is saved all the same, and sent once.
  const stored = () => server.received('PUT /uploads/*').length;
  // The refused upload and the stored one make this 2. The held upload brings it to 3, where it
  // must stay after the answer, and the one chosen offline to 4.
  const before = stored();
  const arrive = holdBack(server, 'PUT /uploads/*');
  await openProfile(page);
  await choosePicture();
  await expect.poll(stored).toBe(before + 1);
  // The form closes while the upload is still held, so the address can be saved only after
  // `arrive`, with no form left to do it.
  await closeForm();
  arrive();
  await expect.poll(saved).toMatchObject({ fields: { thumbnail_url: expect.stringContaining('/uploads/') } });
  expect(stored()).toBe(before + 1);

  // Without network it waits, also through the end of the app.
  const { thumbnail_url: earlier } = await stateOf(page, ({ userProfile }) => userProfile.fields ?? {});
  await goOffline();
  await openProfile(page);
  await choosePicture();
  await page.getByRole('dialog').getByRole('progressbar').waitFor({ state: 'detached' });
  await closeForm();
  await restart();
  await button(page, /^Menu/).waitFor();
  await goOnline();
  await expect.poll(stored, { timeout: 20_000 }).toBe(before + 2);
  // Once nothing is unsent, the last profile request has gone out, and the checks below can read
  // it without polling.
  await expect
    .poll(() => stateOf(page, ({ userProfile }) => userProfile.unsent), { timeout: 20_000 })
    .toEqual({});
  expect(saved()).toMatchObject({ fields: { thumbnail_url: expect.stringContaining('/uploads/') } });
  expect(saved()).not.toMatchObject({ fields: { thumbnail_url: earlier } });
  expect(server.complaints()).toEqual([]);
  await close();
});

test('a user without a group joins the demo group, once there is one', async () => {
  const { page, server, close } = await openApp();
  server.disturb('GET /user/user-groups/demo', { kind: 'refuse', status: 500 }, 1);
  // The clock has to be replaced before the login, so that the timers which the app sets
  // afterwards obey it.
  await page.clock.install();
  await logInAs(page, server, 'no group');
  await page.getByText('You are connected as: gus@orlanta.example').waitFor();
  await button(page, 'Help').waitFor();
  // Its button comes by itself once the server answers.
  await expect
    .poll(async () => {
      // Every round of the poll moves the page 15 seconds on, so the app's next attempt comes
      // without real waiting.
      await page.clock.fastForward(15_000);
      return button(page, 'Access demo account').count();
    })
    .toBe(1);
  server.disturb('PUT /user/user-groups/demo', { kind: 'refuse', status: 404, answer: {} }, 1);
  // Set up before the click, because a native alert blocks the page, and the click could not
  // finish until someone accepts it.
  const told = page.waitForEvent('dialog').then((alert) => alert.accept().then(() => alert.message()));
  await button(page, 'Access demo account').click();
  expect(await told).toContain("We didn't find any available demo groups");
  // The refusal was for one request, so the same button now succeeds.
  await button(page, 'Access demo account').click();
  await button(page, /^Menu/).waitFor();
  await expectPage(page, 'Content');
  await close();
});

test('a photo that the firm has given can be taken away, and is gone from the menu, too', async () => {
  const { page, close } = await openApp({ as: 'second learner' });
  // Matches the picture by its address on the server as well as a copy that the browser holds as a
  // blob.
  const photo = page.locator('img[src*="portrait"], img[src^="blob:"]');
  await openProfile(page);
  const form = page.getByRole('dialog', { name: 'My profile' });
  await form.locator(photo).waitFor();
  await button(page, 'Remove the picture').click();
  await button(page, 'Delete').click();
  await button(page, 'Change the picture').waitFor();
  expect(await form.locator(photo).count()).toBe(0);
  await form.getByRole('button', { name: 'Close' }).click();
  // Counted on the whole page now, no longer within the form, so a picture left in the menu would
  // show.
  await expect.poll(() => photo.count()).toBe(0);
  await close();
});
