/*
 * Drives the manager's team pages in a browser, against a test server whose answers can be
 * refused, held back or counted. The tests go through the team's summary, its lists and the report
 * on one user, and compare what the page shows with the requests that arrived. Each test opens its
 * own app, and arranges the server's answers or data before it opens the page that reads them.
 */
import { BROOKFIELD } from '@meridane/server/content/groups';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { button, holdBack, spinner } from './login';
import { openApp } from './openApp';

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const firstOf = (page: Page, list: string) =>
  page.getByTestId(`team.users.${list}`).getByRole('button').first();
const retry = (page: Page) => page.getByRole('button', { name: /try again/i });

test('a manager reads the team, changes group without a request, and searches a user’s report', async () => {
  const { page, server } = await openApp({ as: 'manager' });
  // The last argument limits the refusal to one request, so the press on "try again" gets a real
  // answer.
  server.disturb('GET /user/manager/users', { kind: 'refuse', status: 500 }, 1);
  await button(page, /^Menu/).click();
  await page.getByText('My team').click();
  await retry(page).click();
  await expect
    .poll(() => page.getByTestId('team.summary').innerText())
    .toMatch(/^\d+\nCapsules\n\d+\nDone\n\d+%\nSuccess/);
  await tab(page, 'Top users').click();
  await expect.poll(() => firstOf(page, 'Top').innerText()).toMatch(/^#1\n.+\n\d\d completed capsules/);
  await tab(page, 'Inactive').click();
  await expect.poll(() => firstOf(page, 'Inactive').innerText()).toContain('Awaiting first connection');

  await button(page, 'Filter: Brookfield shop').click();
  await page.getByRole('radio', { name: /^Millbrook/ }).click();
  await page.getByText('No users have been assigned to the team').waitFor();
  await page.getByRole('button', { name: /^Filter: Millbrook/ }).click();
  await page.getByRole('radio', { name: 'Garden advisers' }).click();
  await firstOf(page, 'All').click();
  // Two are the refused request and its repetition. Changing tabs and groups, even to one without
  // users, must work on the list that is already here.
  expect(server.received('GET /user/manager/users')).toHaveLength(2);

  await page.getByTestId('team.user').getByText('Amara Okafor').waitFor();
  await button(page, 'Search a track').click();
  await page.keyboard.type('R');
  // One letter must leave the report in view; the whole word "RANGE" then narrows the tracks to
  // one.
  expect(await page.getByTestId('team.user').isVisible()).toBe(true);
  await page.keyboard.type('ANGE');
  await expect.poll(() => page.getByTestId('team.track').count()).toBe(1);
  await page.getByRole('button', { name: /^See more/ }).click();
  await page.getByText('Ongoing capsule').first().waitFor({ state: 'attached' });
  await page.getByTestId('team.lesson.failed').first().waitFor({ state: 'attached' });
  expect(server.complaints()).toEqual([]);
});

test('a slow answer about one user never shows in the report on the next', async () => {
  const { page, server } = await openApp({ as: 'manager' });
  const idOf = (name: string) =>
    server.state.content.people.find(({ profile }) => profile.alias === name)?.profile._id;
  // Goes straight to a report by dispatching inside the page, so two reports can follow each other
  // without a way back through the list.
  const open = (name: string) =>
    page.evaluate(
      ([group, user]) => meridane.getDispatch()(meridane.actions.goToTeamUserStats(group, user)),
      [BROOKFIELD, idOf(name) ?? ''],
    );
  const figures = () => page.getByTestId('team.track').allInnerTexts();

  const amaras = `GET /user/manager/*/users/${idOf('Amara Okafor')}/stats` as const;
  // Counted beforehand, so that the wait below is for the request of this opening and not for an
  // earlier one.
  const askedBefore = server.received(amaras).length;
  const answerLate = holdBack(server, amaras);
  await open('Amara Okafor');
  await expect.poll(() => server.received(amaras)).toHaveLength(askedBefore + 1);
  await open('Bruno Salvetti');
  await page.getByTestId('team.user').getByText('Bruno Salvetti').waitFor();
  // Read while Amara's answer is still held back, so these can't be her late figures.
  const brunos = (await figures()).slice(0, 3);
  // The wait has to begin before the answer is let go, or the response could pass unnoticed. Its
  // body must have arrived in full before the figures are compared.
  const arrived = page.waitForResponse(/\/stats$/);
  answerLate();
  await (await arrived).finished();
  await button(page, 'Search a track').click();
  expect((await figures()).slice(0, 3)).toEqual(brunos);

  // Now the answers about whichever user are held back. Until Amara's comes, a spinner must stand
  // there and no track may be visible, Bruno's included.
  holdBack(server, 'GET /user/manager/*/users/*/stats');
  await open('Amara Okafor');
  await spinner(page).waitFor();
  expect(await page.getByTestId('team.track').locator('visible=true').count()).toBe(0);
});

test('a report that could not be loaded comes by itself once the server answers', async () => {
  const { page, server } = await openApp({ as: 'manager' });
  // The page's timers run on a clock that the test can push forward, so the repetition comes
  // without fifteen real seconds of waiting.
  await page.clock.install();
  const mend = server.disturb('GET /user/manager/users', { kind: 'refuse', status: 500 });
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToTeamManagement()));
  await retry(page).waitFor();
  mend();
  await page.clock.fastForward(15_000);
  await page.getByTestId('team.summary').waitFor();
});

test('who has no name still has a line, in the team and in the rankings', async () => {
  const { page, server } = await openApp({ as: 'manager' });
  const amara = [...server.state.accounts.values()].find(({ profile }) => profile.alias === 'Amara Okafor');
  if (!amara) throw new Error('Amara has left the sample');
  // The alias is taken out altogether, not set to an empty text. The 9000 points bring the first
  // place that the rankings are checked for, and the last connection is a word that is no date.
  const { alias: _, ...nameless } = amara.profile;
  Object.assign(amara, { profile: { ...nameless, points: 9000 }, lastConnection: 'soon' });

  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToTeamManagement()));
  await tab(page, 'Inactive').click();
  const row = page.getByTestId('team.users.Inactive').getByRole('button', { name: 'Anonymous' });
  // The exact text: nothing may be made of the unreadable connection.
  expect(await row.innerText()).toBe('Anonymous');
  await row.click();
  await page.getByTestId('team.user').getByText('Anonymous').waitFor();
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToRankings()));
  await expect
    .poll(() => page.getByTestId('scoreboard.row').first().innerText())
    .toMatch(/^1\.\nAnonymous\n/);
  expect(server.complaints()).toEqual([]);
});
