/*
 * Runs the app in a browser page and checks which route it stands on after dispatched actions,
 * back presses, restarts and refreshes. The tests open their own app with openApp, act on it
 * through the global meridane inside page.evaluate, and wait for the outcome by polling. Callbacks
 * given to page.evaluate run in the browser and can't see the test's variables, so ids are handed
 * over as arguments. The later tests also look at dialogs, which must come and go with the pages
 * they belong to.
 */
import { openingTheShop } from '@meridane/server/content/additions/opening';
import { complaints } from '@meridane/server/content/lessons/complaints';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { logIn } from '../tools/browser';
import { startLesson } from './lessons';
import { openApp } from './openApp';

/** Until the app has started there is no page. */
const shown = (page: Page) => page.evaluate(() => globalThis.meridane?.getCurrentRoute());
/**
 * Only the keys given are compared, so { name: 'Content' } accepts whatever params the route has.
 * While shown still gives undefined the match fails and the poll tries again, which makes this
 * usable straight after a restart.
 */
const expectPage = (page: Page, route: object) => expect.poll(() => shown(page)).toMatchObject(route);

test('a session leads to the home page, also after a restart, and its end back to the login', async () => {
  const { page, restart } = await openApp({ as: 'learner' });
  await expectPage(page, { name: 'Content' });
  await restart();
  await expectPage(page, { name: 'Content' });
  await page.evaluate(() => meridane.getDispatch()({ type: 'LOGOUT' }));
  await expectPage(page, { name: 'Login' });
});

test('pages open from anywhere, and the back button closes them one by one', async () => {
  const { page } = await openApp({ as: 'learner' });
  await expectPage(page, { name: 'Content' });
  const [a, b] = [complaints._id, openingTheShop._id];
  for (const lessonId of [a, b]) await startLesson(page, lessonId);
  // Both actions go out in one evaluate, so the second page is asked for without waiting for the
  // first to open.
  await page.evaluate((a) => {
    const { getDispatch, actions } = meridane;
    getDispatch()(actions.goToTrack({ _id: 'track' }));
    getDispatch()(actions.goToStartLesson({ _id: a }));
  }, a);
  await expectPage(page, { name: 'LessonStart', params: { lessonId: a } });
  await page.evaluate(
    ([a, b]) => {
      const { getDispatch, actions } = meridane;
      // Reflect.apply takes any list of arguments, so the compiler lets a page name through that
      // doesn't exist. The two lessons dispatched after it must still open, and the last one wins.
      getDispatch()(Reflect.apply(actions.goToDrawerPage, null, ['Nowhere']));
      getDispatch()(actions.goToLesson({ _id: a }));
      getDispatch()(actions.goToLesson({ _id: b }));
    },
    [a, b],
  );
  await expectPage(page, { name: 'LessonSummary', params: { lessonId: b } });
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.closeLesson({})));
  // Closing lesson b uncovers the track page from the first evaluate. Neither lesson a nor its
  // start page may turn up in between.
  await expectPage(page, { name: 'LessonsForGroup' });
  // The first press leaves the track page for the home page. The second finds nothing left to
  // close and must stay there, hence the same name twice.
  for (const name of ['Content', 'Content']) {
    await page.goBack();
    await expectPage(page, { name });
  }
  // Presses that come faster than the page answers don't leave the app either.
  await page.evaluate(() => history.go(-3));
  const menu = page.getByRole('button', { name: 'Menu' });
  // With the menu open, going back has to close the menu. The focus returning to its button is the
  // sign that it did.
  await menu.click();
  await page.goBack();
  // The closed menu gives the focus back a few frames later.
  await expect.poll(() => menu.evaluate((element) => element === document.activeElement)).toBe(true);
  // The side menu comes first in the page, but is closed: the keyboard passes over it.
  await page.keyboard.press('Shift+Tab');
  // Nothing focusable comes before the button except the closed menu, so stepping backwards must
  // leave no element with the focus. A count of 1 would mean that the keyboard had got into the
  // hidden menu.
  expect(await page.locator(':focus').count()).toBe(0);
});

test('what opens over a page of the side menu leads back to it, as it was left', async () => {
  const { page, close } = await openApp({ as: 'learner' });
  await startLesson(page, complaints._id);
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToDrawerPage('BattleList')));
  const completed = page.getByRole('tab', { name: 'Completed' });
  // The chosen tab is the state to be kept: the check at the end would fail if going back built
  // the page anew with another tab selected.
  await completed.click();
  await page.evaluate(
    (_id) => meridane.getDispatch()(meridane.actions.goToStartLesson({ _id })),
    complaints._id,
  );
  await expectPage(page, { name: 'LessonStart' });
  await page.goBack();
  await expectPage(page, { name: 'BattleList' });
  expect(await completed.getAttribute('aria-selected')).toBe('true');
  await close();
});

test('a refresh closes all pages, and the new ones answer like the old', async () => {
  const { page } = await openApp({ as: 'learner' });
  await expectPage(page, { name: 'Content' });
  await page.evaluate(() => {
    const { getDispatch, actions } = meridane;
    getDispatch()(actions.goToTrack({ _id: 'track' }));
  });
  // The track page has to be open before the refresh. Without this wait the next check for the
  // home page could pass on the page that was there from the start.
  await expectPage(page, { name: 'LessonsForGroup' });
  await page.evaluate(() =>
    meridane.getDispatch()({ type: 'kavrimo_pro_UPDATE_REFRESH_KEY', forceRefreshKey: 1 }),
  );
  await expectPage(page, { name: 'Content' });
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToRankings()));
  await expectPage(page, { name: 'Rankings' });
  await page.goBack();
  await expectPage(page, { name: 'Content' });
});

test('modals show one at a time, the more important one first', async () => {
  const { page } = await openApp({ as: 'learner' });
  await expectPage(page, { name: 'Content' });
  const dialog = page.getByRole('dialog');
  await page.evaluate(() => {
    const { getDispatch, actions } = meridane;
    getDispatch()(actions.showPortal('scan-modal'));
    getDispatch()(actions.showPortal('confirm-modal'));
  });
  // A locator that is waited for or read must match exactly one element, so two dialogs at once
  // would already fail here.
  await dialog.waitFor();
  const scanner = await dialog.ariaSnapshot();
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.hidePortal('scan-modal')));
  // This proves which modal came first. Had the confirmation been on show, hiding the scanner
  // would have changed nothing and the snapshot would stay equal until the poll gives up.
  await expect.poll(() => dialog.ariaSnapshot()).not.toBe(scanner);
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.hidePortal('confirm-modal')));
  await dialog.waitFor({ state: 'detached' });
});

test('what a page asks goes with the page, whoever leads away from it', async () => {
  const { page, close } = await openApp({ as: 'learner' });
  await startLesson(page, complaints._id);
  await page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToLesson({ _id })), complaints._id);
  // Leads away by an action from outside, without pressing a button in the open dialog. The dialog
  // therefore has to vanish unanswered.
  const goHome = () => page.evaluate(() => meridane.getDispatch()(meridane.actions.goToHome()));
  const question = page.getByRole('dialog', { name: 'Are you sure you want to leave this capsule?' });
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await question.waitFor();
  await goHome();
  await question.waitFor({ state: 'detached' });
  await expectPage(page, { name: 'Content' });

  // Nobody has allowed the camera. The question comes back with its page.
  const camera = page.getByRole('dialog').filter({ hasText: 'Camera' });
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToEditTips({ tipsType: 'tips' })));
  await camera.waitFor();
  await page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToTrack({ _id })), 'track');
  await camera.waitFor({ state: 'detached' });
  await page.goBack();
  await camera.waitFor();
  await goHome();
  await camera.waitFor({ state: 'detached' });
  await close();
});

test('only an answer of the server tells that a user has no group', async () => {
  const { page, server } = await openApp();
  // Set up before the login, because the groups are asked for once the user is in. The refusal
  // holds until restore is called.
  const restore = server.disturb('GET /user/user-groups/*/*', { kind: 'refuse', status: 500, answer: {} });
  const [learner] = server.state.content.people;
  if (!learner) throw new Error('Nobody there');
  await logIn(page, learner);
  const retry = page.getByRole('button', { name: /^Error loading, .* try again$/ });
  await retry.waitFor();
  await page.getByRole('button', { name: 'Log out' }).waitFor();
  restore();
  // Status 200 with an empty list is a real answer, unlike the 500 before it. Only this one may
  // lead to the message about missing access; the failure offers another try and a way to log out.
  const none = { kind: 'refuse', status: 200, answer: { results: [] } } as const;
  server.disturb('GET /user/user-groups/*/*', none, 1);
  await retry.click();
  await page.getByText('It seems that you do not have access').waitFor();
  await page.getByRole('button', { name: 'Back to login screen' }).click();
  await page.getByRole('button', { name: 'I am not a collaborator' }).waitFor();
});
