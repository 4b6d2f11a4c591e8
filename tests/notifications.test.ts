/*
 * Hands pushes to the running app through meridane.push and checks the page they lead to, the
 * dialogs that open or close, and the requests that reach the server. The list from
 * server.received grows during a test, so counts and slices are taken relative to what had arrived
 * before. Network loss and restarts are mixed in to show what is kept on the device: the inbox, a
 * half-written question and questions waiting to be sent.
 */
import { MERGE_TOKEN } from '@meridane/server/content/additions/accounts';
import { complaints } from '@meridane/server/content/additions/forum';
import { roses } from '@meridane/server/content/lessons/roses';
import { maya } from '@meridane/server/content/people';
import { FIRST_WEEKS } from '@meridane/server/content/tracks';
import { suggestionsOf } from '@meridane/server/routes/lessons';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { logIn } from '../tools/browser';
import { showStartPage } from './lessons';
import { button, expectPage, field, holdBack } from './login';
import { openApp } from './openApp';

/**
 * With opened_from_tray the push counts as tapped and leads to its page at once. Without it, the
 * first test finds the push in the tray and the page unchanged.
 */
const openPush = (page: Page, extra: string) =>
  page.evaluate((extra) => meridane.push({ extra, opened_from_tray: true }), extra);
const loading = (page: Page) => page.getByRole('dialog', { name: 'Loading...' });
const goHome = (page: Page) => page.evaluate(() => meridane.getDispatch()(meridane.actions.goToHome()));
const entry = (page: Page, text: string) => page.getByTestId('inbox.entry').filter({ hasText: text });

/**
 * The click needs exactly one match, so the name must fit a single entry of the menu.
 */
async function chooseInMenu(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name: /^Menu/ }).click();
  await page
    .getByTestId(/^menu\.item\./)
    .filter({ hasText: name })
    .click();
}

test('the device is registered, and an opened push leads to its page once', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'learner' });
  // The bodies become strings so that Set and includes compare them by content; two parsed objects
  // would never be equal.
  const tokens = () => server.received('POST /users/me/pnkeys').map(({ body }) => JSON.stringify(body));
  await expect.poll(tokens).toHaveLength(1);
  await page.evaluate(() => meridane.renewPushToken());
  await expect.poll(() => new Set(tokens()).size).toBe(2);

  await page.evaluate(() => meridane.push({ extra: 'FLUX', fcm: { title: 'News', icon: 'other' } }));
  const tray = await page.evaluate(() => meridane.pushTray());
  // The title is lifted out of fcm, while the icon 'other' gives way to the app's own.
  expect(tray).toMatchObject([
    { title: 'News', channel: 'kavrimo_channel', icon: 'ic_launcher', extra: 'FLUX' },
  ]);
  await expectPage(page, 'Content');
  const topOf = async (name: RegExp) => (await page.getByRole('button', { name }).boundingBox())?.y;
  const menuTop = () => topOf(/^Menu/);
  // The wheel turns whatever lies under the mouse, so the pointer has to be over the content
  // first.
  await page.getByTestId('home.content').hover();
  await page.mouse.wheel(0, 400);
  // A negative top means that the header has slid out above the screen. This is the state that the
  // next push must undo.
  await expect.poll(menuTop).toBeLessThan(0);
  // Sends back the very entry that the tray holds, which shows that its extra is enough to find
  // the page.
  await page.evaluate(() => meridane.push({ ...meridane.pushTray()[0], opened_from_tray: true }));
  await expectPage(page, 'Flux');
  // The header had moved out with the page that was left.
  await expect.poll(menuTop).toBeGreaterThan(0);
  await expect.poll(() => topOf(/Main group/)).toBeGreaterThan(90);

  // The answer is held back so that the loading dialog can be seen. Once it is refused, the dialog
  // must go and the page from before must stay.
  const refuse = holdBack(server, 'GET /user/battles/*');
  await openPush(page, 'BATTLE.START.unknown');
  await loading(page).waitFor();
  refuse();
  await loading(page).waitFor({ state: 'detached' });
  await expectPage(page, 'Flux');

  await showStartPage(page, roses);
  await goOffline();
  // A known track opens without network. The unknown lesson after it can't be fetched, so the
  // track page stays.
  await openPush(page, `TRACK..${FIRST_WEEKS}`);
  await expectPage(page, 'LessonsForGroup');
  await openPush(page, 'LESSON..unknown');
  await loading(page).waitFor({ state: 'detached' });
  await expectPage(page, 'LessonsForGroup');
  await goOnline();

  // This push is handed over before the restart and must be picked up by the app as it starts.
  await page.evaluate((id) => meridane.push({ extra: `LESSON..${id}`, starts_app: true }), roses._id);
  await restart();
  // The global is missing while the app starts; the optional chaining turns that into undefined,
  // and the poll goes on instead of throwing.
  await expect
    .poll(() => page.evaluate(() => globalThis.meridane?.getCurrentRoute()?.name))
    .toBe('LessonStart');
  await page
    .getByText(roses.summary ?? '')
    .last()
    .waitFor();

  expect(server.complaints()).toEqual([]);

  // The restart has sent it once more; each of the next two, too, builds the logged-in area anew.
  await expect.poll(tokens).toHaveLength(3);
  // The void drops what dispatch returns, so evaluate doesn't wait for it.
  await page.evaluate(() => void meridane.getDispatch()(meridane.actions.chooseLanguage('fr')));
  await expect.poll(tokens).toHaveLength(4);
  await expectPage(page, 'Content');
  // Taken before the logout: the four tokens so far belong to the old user, and whatever comes
  // from index 4 on was sent later.
  const known = tokens();
  await page.evaluate(() => {
    // An entry that the app didn't write itself. It must be gone too, as the length of 0 at the
    // end shows.
    localStorage.setItem('a page of the web', 'signed on');
    meridane.getDispatch()({ type: 'LOGOUT' });
  });
  await logIn(page, maya);
  // Often twice: so fast a login meets the pages of the last user while they are still on their way out.
  const sentSince = () => tokens().slice(known.length);
  // Something must have been sent first, or the check for reused tokens below would pass on an
  // empty list.
  await expect.poll(sentSince).not.toEqual([]);
  await expectPage(page, 'Content');
  // What was pushed to the last user comes no more, and no page knows who that was.
  expect(sentSince().filter((token) => known.includes(token))).toEqual([]);
  expect(await page.evaluate(() => localStorage.length)).toBe(0);
  await close();
});

test('pushes lead to a battle’s result, to the rankings, and to a merge that is pending', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  // Looks for a battle that the learner took part in and that everyone has finished, since only
  // then is there a result to show.
  const finished = server.state.content.battles.find(
    ({ users }) =>
      users.some(({ _userId }) => _userId === maya.profile._id) &&
      users.every(({ lessonActive }) => lessonActive.achieved === 100),
  );
  await expectPage(page, 'Content');
  // On a phone that never rests, the downloads that come with the lessons are not even queued.
  await page.evaluate(() => {
    globalThis.requestIdleCallback = () => 0;
  });
  await openPush(page, `BATTLE.RESULT.${finished?.clientId}`);
  await expectPage(page, 'LessonFinish');
  // The route alone isn't enough: the dialog would stay if the result waited for the idle
  // downloads switched off above.
  await loading(page).waitFor({ state: 'detached' });
  await openPush(page, 'RANKING');
  await expectPage(page, 'Rankings');

  // What is open over the pages would hide the one that the push opens.
  await goHome(page);
  await button(page, /^My avatar/).click();
  await page.getByRole('dialog', { name: 'My avatar' }).waitFor();
  await openPush(page, 'FLUX');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await button(page, 'New tip').click();
  await page.getByRole('dialog').waitFor();
  await openPush(page, `LESSON..${roses._id}`);
  await expectPage(page, 'LessonStart');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await close();

  const merging = await openApp({ as: 'pending merge' });
  await merging.page.getByText('To retrieve your existing progress').waitFor();
  // The same kind of push opens the login here because a merge is pending for this user. The inbox
  // test sends one where none is.
  await openPush(merging.page, `newLoginAndMerge.${MERGE_TOKEN}`);
  await button(merging.page, 'Log in to my account').waitFor();
  await merging.close();
});

test('the inbox leads to discussions and destinations, and stays without network', async () => {
  const { page, server, goOffline, restart, close } = await openApp({ as: 'learner', path: '/?phone=ios' });
  await chooseInMenu(page, 'Notifications');
  await entry(page, 'the new paints').waitFor();
  await page.evaluate(() => meridane.push({ extra: 'FLUX', title: 'News' }));
  // Opened as an iOS phone, the app puts nothing in the tray for a push that arrives while it is
  // open.
  expect(await page.evaluate(() => meridane.pushTray())).toEqual([]);

  const liked = entry(page, 'There is a workshop');
  // The lesson's title comes with the lessons.
  await expect
    .poll(() => liked.innerText())
    .toMatch(
      /^\d\d\/\d\d\/\d{4}\s+\d\dh\d\d\s+When a customer complains\s+Maya Lindqvist upvoted the comment:\s+There is/,
    );
  expect(await entry(page, 'Which sentence').innerText()).toContain('Théo Marchand upvoted');
  await liked.getByRole('button').click();
  const window = page.getByRole('dialog', { name: 'Discussions' });
  await window.getByText(complaints.title).waitFor();
  const written = window.getByRole('textbox');
  await written.fill('Half a thought');
  // There is no merge to go on with: nothing opens, and so nothing closes.
  const asked = server.received('GET /member/users/me').length;
  await openPush(page, 'newLoginAndMerge.none');
  // The new request shows that the push has been dealt with. Without this wait the text would be
  // found untouched simply because nothing had happened yet.
  await expect.poll(() => server.received('GET /member/users/me').length).toBeGreaterThan(asked);
  await loading(page).waitFor({ state: 'detached' });
  expect(await written.inputValue()).toBe('Half a thought');
  // A notice would come and go unseen beneath the window.
  const notice = page.getByRole('alert').filter({ hasText: 'Nothing to revise' });
  await page.evaluate(() =>
    meridane.getDispatch()({
      type: 'kavrimo_pro_ADD_NOTIFICATION',
      notification: { title: 'Nothing to revise' },
    }),
  );
  expect(await notice.count()).toBe(0);
  await openPush(page, 'RANKING');
  await expectPage(page, 'Rankings');
  await window.waitFor({ state: 'detached' });
  // The notice was kept back, not dropped: it appears once the window is closed.
  await notice.waitFor();

  // Each opening asks again.
  const fetches = () => server.received('GET /user/notification-history');
  const fetched = fetches().length;
  await chooseInMenu(page, 'Notifications');
  await expect.poll(fetches).toHaveLength(fetched + 1);
  await entry(page, 'Five minutes keep').getByRole('button').click();
  await expectPage(page, 'MemorizeStart');
  await goHome(page);
  await chooseInMenu(page, 'Notifications');
  await expect.poll(fetches).toHaveLength(fetched + 2);

  await goOffline();
  // After a restart without network the entries can only come from what the device has stored.
  await restart();
  await chooseInMenu(page, 'Notifications');
  await entry(page, 'the new paints').getByRole('button').click();
  await expectPage(page, 'LessonStart');
  expect(await page.getByRole('alert').count()).toBe(0);
  await close();

  const other = await openApp({ as: 'beginner' });
  await chooseInMenu(other.page, 'Notifications');
  await other.page.getByText('You do not have any notifications').waitFor();
  await other.close();
});

test('a question suggested without network goes out later, once', async () => {
  const { page, server, goOffline, goOnline, restart, close } = await openApp({ as: 'learner' });
  await showStartPage(page, roses);
  await goHome(page);
  await chooseInMenu(page, 'Suggest quiz');
  await goOffline();
  const missing = page.getByText('Required field');
  const validate = button(page, 'Validate question');
  await expect.poll(() => missing.count()).toBe(5);
  await button(page, 'Choose a capsule...').click();
  await page.getByRole('dialog').getByText(roses.title).click();

  async function write(title: string): Promise<void> {
    await page.getByRole('textbox').first().fill(title);
    for (const number of [1, 2, 3, 4]) await field(page, ` ${number}`).fill(`Answer ${number}`);
    // All texts are filled in, yet the button stays disabled until an answer is marked as correct.
    expect([await missing.count(), await validate.isDisabled()]).toEqual([0, true]);
    // The second switch, index 1, is the one that comes back as { good: true } in second place
    // among the choices at the end.
    await page.getByRole('switch').nth(1).click();
    await page.getByText('at least one correct answer').waitFor({ state: 'detached' });
    // Both presses come before the page has drawn again.
    await validate.evaluate((pressed: HTMLElement) => [pressed.click(), pressed.click()]);
  }
  await write('When are roses cut?');
  await button(page, 'Suggest a new quiz').click();
  // The five are the title and the four answers. The capsule stays chosen, so the second question
  // goes to the same lesson without picking it again.
  await expect.poll(() => missing.count()).toBe(5);
  await page.getByRole('textbox').first().fill('How deep');
  await page.getByRole('switch').nth(2).click();
  await goHome(page);
  await restart();
  await chooseInMenu(page, 'Suggest quiz');
  expect(await page.getByRole('textbox').first().inputValue()).toBe('How deep');
  // Turns off the switch set before the restart. Had it not been kept, this click would mark the
  // third answer, and write would find the button enabled too early.
  await page.getByRole('switch').nth(2).click();
  await write('How deep are they planted?');
  await button(page, 'Back to Home').click();
  await expectPage(page, 'Content');

  // The restart comes before the network does, so both questions must outlive it in storage.
  await restart();
  await goOnline();
  await chooseInMenu(page, 'Suggest quiz');
  await button(page, roses.title).waitFor();
  await expect
    .poll(() => [...suggestionsOf(server.state).values()], { timeout: 40_000 })
    .toMatchObject(
      ['When are roses cut?', 'How deep are they planted?'].map((title) => ({
        _lessonId: roses._id,
        question: { title, type: 'simple', choices: [{}, { good: true }, {}, {}] },
      })),
    );
  // Two requests for two questions, although each button was pressed twice.
  expect(server.received('POST /user/lesson-suggestion')).toHaveLength(2);
  await close();
});
