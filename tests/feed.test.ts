/*
 * Follows the feed from its first entries to its end, through news, groups, the learner's own tip
 * and failing requests. The tests change the server's state or disturb its answers, and then wait
 * for the page to show the result. Filters, seen news and stored entries carry over from step to
 * step, so the order within a test matters.
 */
import { UPDATE_FILTER } from '@meridane/core/state/appActionTypes';
import { BROOKFIELD } from '@meridane/server/content/groups';
import { maya, ruth } from '@meridane/server/content/people';
import { actionAt, secondOf, tipPublished } from '@meridane/server/content/timelineActions';
import { information } from '@meridane/server/content/tips';
import { announce } from '@meridane/server/routes/timeline';
import { viewingsOf } from '@meridane/server/routes/tips';
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { logIn, sizes } from '../tools/browser';
import { openApp } from './openApp';
import { pickCover, startTip } from './tipsEditor';

const FEED = 'GET /user/timeline-actions';

const list = (page: Page) => page.getByTestId('feed.list');
const entries = (page: Page) => page.getByTestId('feed.entry');
/**
 * Takes the first match, because a name may occur several times in the feed.
 */
const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name }).first();
/**
 * While the page is reloading the global may not exist yet; this then gives undefined instead of
 * an error.
 */
const route = (page: Page) => page.evaluate(() => globalThis.meridane?.getCurrentRoute());
const openFeed = (page: Page) => page.getByRole('tab', { name: /^Feed/ }).click();
/**
 * The exact name leaves out "Feed, Something new", so this tab is found only when there is no
 * news.
 */
const quietTab = (page: Page) => page.getByRole('tab', { name: 'Feed', exact: true });

async function backToFeed(page: Page) {
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToHome()));
  await openFeed(page);
}

async function chooseGroup(page: Page, pill: string, group: RegExp) {
  await button(page, pill).click();
  await page.getByRole('radio', { name: group }).click();
}

/** A small move up, and then to the end as far as it is drawn. */
const scrollToEnd = (page: Page) =>
  list(page).evaluate(async (element) => {
    // At the end already, a scroll to the end would move nothing and cause no event. The step up
    // makes sure that there is movement, and the frame between keeps the two from merging into
    // one.
    element.scrollBy(0, -20);
    await new Promise(requestAnimationFrame);
    element.scroll({ top: element.scrollHeight });
  });

test('the feed shows its kinds, leads on, announces news and pages to its end', async () => {
  const { page, server, restart, goOffline, close } = await openApp({ as: 'learner' });
  await page.getByRole('tab', { name: 'Feed, Something new' }).click();
  await quietTab(page).waitFor();
  await expect
    .poll(async () => (await list(page).getByRole('heading').allInnerTexts()).slice(0, 4))
    .toEqual(['Daily news', 'Last tips', 'New capsule', 'Top learners']);
  await button(entries(page).nth(1), /^Knees first/).waitFor();

  // The fourth entry is the ranking, going by the order of headings just checked.
  const ranking = entries(page).nth(3);
  expect(await ranking.getByTestId('feed.podiumLine').count()).toBe(3);
  await button(ranking, 'Brookfield shop').click();
  await page.getByRole('radio', { name: 'Everybody at Orlanta' }).click();
  await button(ranking, 'Everybody at Orlanta').waitFor();

  for (const [name, opened] of [
    [/Frost tonight/, 'ViewTipPage'],
    [/^Unload a pallet/, 'ViewTipPage'],
    [/Safe at work.*Up the ladder/, 'LessonStart'],
    ['Memorize', 'MemorizeStart'],
  ] as const) {
    // Waits for the route by polling, since the click returns before the page has changed.
    await button(list(page), name).click();
    await expect.poll(async () => (await route(page))?.name).toBe(opened);
    await backToFeed(page);
  }

  // What can't be shown leaves no gap, and news seen once stay seen.
  await page.getByRole('tab', { name: 'For me' }).click();
  const news = tipPublished(information(9, { name: 'Stocktaking', content: 'On Monday.', drawing: 'tag' }));
  announce(server.state, news);
  // Four entries that can't be drawn: three by their kinds, and one of the tip's own kind, which
  // has no data to show.
  for (const actionType of ['auto-weather', 'auto-ranking', 'activity-capsule-published', news.actionType])
    announce(server.state, { ...news, actionType, data: {} });
  await page.getByRole('tab', { name: 'Feed, Something new' }).click();
  await quietTab(page).waitFor();
  await restart();
  await quietTab(page).click();
  await button(entries(page).first(), /Stocktaking/).waitFor();
  // The exact position shows that none of the four takes up room above the tip.
  expect((await entries(page).first().boundingBox())?.y).toBe(152);

  // The first older page fails.
  const older = () => server.received(FEED).filter(({ query }) => JSON.stringify(query).includes('lastId'));
  // Refuses the request for an older page until mend() is called, so that the list's end has to
  // offer another try.
  const mend = server.disturb(FEED, { kind: 'refuse', status: 500 });
  const scrollUntil = (isDone: () => boolean | Promise<boolean>) =>
    expect.poll(() => scrollToEnd(page).then(isDone), { timeout: 60_000, interval: 900 }).toBe(true);
  await scrollUntil(() => older().length > 0);
  // The list's end says so: nobody would move on there.
  const retry = list(page).getByText(/try again/i);
  await retry.waitFor();
  mend();
  await retry.click();
  await retry.waitFor({ state: 'detached' });
  // The dispatched function returns its value, which brings the answer out of the store: true once
  // there are no older entries.
  await scrollUntil(() =>
    page.evaluate(() =>
      meridane.getDispatch()((_, getState) => !getState().timelineActions.hasMoreOldActions),
    ),
  );
  // The second try asks for the very page that failed, so no entries are skipped.
  expect(older()[1].query).toEqual(older()[0].query);
  // Everything has been loaded by now, but the list keeps no more than 30 entries drawn.
  expect(await entries(page).count()).toBeLessThanOrEqual(30);

  await goOffline();
  await restart();
  // Without network the entries can only come from what the device has stored.
  await openFeed(page);
  await button(list(page), /Stocktaking/).waitFor();
  expect(server.complaints()).toEqual([]);
  await close();
});

test('the feed is narrowed to a group until the logout, and shows the own tip at once', async () => {
  const { page, server, restart, close } = await openApp({ as: 'learner' });
  const privateNews = button(list(page), /New keys for the side gate/);
  await openFeed(page);
  await button(list(page), /Frost tonight/).waitFor();
  // Counted after another entry has appeared, so that the zero does not come from an empty list.
  expect(await privateNews.count()).toBe(0);
  await chooseGroup(page, 'Main group', /^First aiders/);
  await page.getByText('No activity recorded in the First aiders group yet').waitFor();
  await chooseGroup(page, 'First aiders', /^Brookfield/);
  await restart();
  await openFeed(page);
  // The chosen group has outlasted the restart: this entry was absent from the main group.
  await privateNews.waitFor();

  // The server takes her tip, but the feed's poll gets no answer yet.
  const mend = server.disturb(FEED, { kind: 'refuse', status: 500 });
  await startTip(page, 'information');
  await page.getByRole('textbox', { name: 'Title' }).fill('Gloves are in aisle four');
  await page.getByRole('textbox', { name: 'Content' }).fill('Since today.');
  await pickCover(page);
  for (const step of ['Next', "I'm done!", 'Publish the tip']) await button(page, step).click();
  // With the poll refused, this entry can only come from the app itself.
  await button(list(page), /Being processed.*Gloves are in aisle four/).waitFor();
  // One request, and the tip is open to the group that the feed was narrowed to.
  expect(server.received('PUT /member/tips/*')).toMatchObject([
    { body: { _accessingUserGroupIds: [BROOKFIELD] } },
  ]);
  mend();
  await page.getByText('Being processed').waitFor({ state: 'detached' });
  // The server's entry has taken the place of the provisional one instead of standing beside it.
  expect(await list(page).getByText('Gloves are in aisle four').count()).toBe(1);

  await page.setViewportSize(sizes.desktop);
  // The wide layout has no such button here, and the groups can be chosen without opening the pill
  // first.
  await button(page, 'New tip').waitFor({ state: 'detached' });
  await page.getByText('First aiders').click();
  await page.getByText('No activity recorded in the First aiders group yet').waitFor();
  await page.setViewportSize(sizes.phone);

  // A group that she has left counts as none.
  await page.evaluate((action) => meridane.getDispatch()(action), {
    type: UPDATE_FILTER,
    filterKey: 'flux',
    filter: 'groupId',
    value: 'gone',
  } as const);
  // The unknown id falls back to the main group, whose entry appears again.
  await button(list(page), /Frost tonight/).waitFor();

  await chooseGroup(page, 'Main group', /^Brookfield/);
  await page.evaluate(() => meridane.getDispatch()({ type: 'LOGOUT' }));
  const member = server.state.content.people.find(({ role }) => role === 'community member');
  await logIn(page, member ?? maya);
  await openFeed(page);
  await entries(page).first().waitFor();
  expect(await button(page, 'New tip').count()).toBe(0);
  // The pill reads "Main group" although Brookfield was chosen before the logout, so the choice
  // has not passed to the next member.
  await chooseGroup(page, 'Main group', /^Paint desk/);
  await button(page, 'New tip').waitFor();
  await page.getByText(/^Create your first post/).waitFor();
  await close();
});

test('a group’s feed is looked for down the older pages before it is called empty', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  const { timelineActions, groups } = server.state.content;
  // A missing group ends the test here, which also spares the later lines a check for undefined.
  const firstAiders = groups.find(({ title }) => title === 'First aiders') ?? expect.fail();
  const bandages = tipPublished(information(8, { name: 'Bandages', content: 'New ones.', drawing: 'tag' }));
  const oldest = secondOf(timelineActions.at(-1) ?? expect.fail());
  // Placed 60 before the oldest entry and at the end of the list, so that it lies beyond the first
  // page.
  timelineActions.push(
    actionAt(oldest - 60, { ...bandages, _userGroupIds: [firstAiders._id], public: false }),
  );
  await openFeed(page);
  await entries(page).first().waitFor();
  const mend = server.disturb(FEED, { kind: 'refuse', status: 500 });
  await chooseGroup(page, 'Main group', /^First aiders/);
  await page.getByText(/try again/i).waitFor();
  // While an older page could not be fetched, the group must not be called empty.
  expect(await page.getByText('No activity recorded').count()).toBe(0);
  mend();
  await page.getByText(/try again/i).click();
  await button(list(page), /Bandages/).waitFor();
  await close();
});

test('the feed says how often a tip has been seen by now', async () => {
  const { page, server, close } = await openApp();
  const tip = server.state.content.tips.find(({ notion }) => /^Where to cut a rose/.test(notion.name ?? ''));
  // Views recorded so far, or 0 for a tip without the field.
  const { _id: _tipsId, views = 0 } = tip ?? expect.fail();
  const viewing = { clientId: 'first', _tipsId, _userId: ruth.profile._id };
  // Recorded before the login, so the feed's first answer can include it. A tip with 4 views must
  // then say 5.
  viewingsOf(server.state).set(viewing.clientId, viewing);
  await logIn(page, maya);
  await openFeed(page);
  await button(list(page), new RegExp(`${views + 1} views?$`)).waitFor();
  await close();
});
