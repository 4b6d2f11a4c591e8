/*
 * Checks what the rankings show while answers are late, missing or empty. The tests open the page
 * by dispatching its action and change group or capsule through the same chooser. Holding back or
 * cutting off the server's answers separates what the app already had from what it has just
 * fetched. The order of the choices matters: a ranking has to be loaded once before its return can
 * be tested.
 */
import { beginner } from '@meridane/server/content/additions/teams';
import { lifting } from '@meridane/server/content/lessons/lifting';
import { roses } from '@meridane/server/content/lessons/roses';
import { maya } from '@meridane/server/content/people';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { logIn } from '../tools/browser';
import { button, holdBack } from './login';
import { openApp } from './openApp';

const rows = (page: Page) => page.getByTestId('scoreboard.row');
const openRankings = (page: Page) =>
  page.evaluate(() => meridane.getDispatch()(meridane.actions.goToRankings()));

async function choose(page: Page, box: string, entry: string) {
  await button(page, box).click();
  const search = page.getByRole('dialog').getByPlaceholder('Search');
  // isVisible() does not wait, so the list must have come before the search box is looked for.
  // Lists without a search box are chosen from directly.
  await page.getByRole('radio').first().waitFor();
  if (await search.isVisible()) await search.fill(entry);
  await page.getByRole('radio', { name: entry }).click();
  // The list must be gone before the next step, which would otherwise find its old entries.
  await page.getByRole('radio').first().waitFor({ state: 'detached' });
}

test('a ranking seen before shows at once and stays without network; one never seen says that it could not load', async () => {
  const { page, server, goOffline } = await openApp({ as: 'learner' });
  await openRankings(page);
  await expect.poll(() => rows(page).count()).toBe(30);
  // Takes the number before a closing "pts" or "pt": "120 pts" gives 120. A row without one gives
  // NaN.
  const scores = (await rows(page).allInnerTexts()).map((text) => Number(text.match(/(\d+) pts?$/)?.[1]));
  // Sorts a copy, because sort() works in place and the list would otherwise be compared with
  // itself.
  expect(scores).toEqual([...scores].sort((a, b) => b - a));
  // In descending order the last of the 30 is the lowest, so this covers the other rows too.
  expect(scores[29]).toBeGreaterThan(0);

  await choose(page, 'Everybody at Orlanta', 'Brookfield shop');
  // The shop's request must be out before answers are held back, so that the hold meets the return
  // to the first group. The 30 rows then have to appear while that answer is still held.
  await expect.poll(() => server.received('GET /user/user-groups/*/score')).toHaveLength(2);
  const answer = holdBack(server, 'GET /user/user-groups/*/score');
  await choose(page, 'Brookfield shop', 'Everybody at Orlanta');
  await expect.poll(() => rows(page).count()).toBe(30);
  answer();

  await page.getByRole('tab', { name: 'By capsule' }).click();
  await page.getByText('Select a capsule to display the leaderboard').waitFor();
  await choose(page, 'Choose a capsule...', roses.title);
  await rows(page).first().waitFor();
  await goOffline();
  await choose(page, roses.title, lifting.title);
  await page.getByText('Error loading, click here to try again').waitFor();
  await choose(page, lifting.title, roses.title);
  await rows(page).first().waitFor();
  expect(server.complaints()).toEqual([]);
});

test('a list of capsules that is opened before they have come fills', async () => {
  const { page, server } = await openApp();
  // Held from before the login, so the chooser opens without capsules. Once released, it has to
  // fill without being opened again.
  const answer = holdBack(server, 'GET /user/lessons/*/*/*', Number.POSITIVE_INFINITY);
  await logIn(page, maya);
  await openRankings(page);
  await page.getByRole('tab', { name: 'By capsule' }).click();
  await button(page, 'Choose a capsule...').click();
  await page.getByRole('dialog', { name: 'Choose an item' }).waitFor();
  const capsule = page.getByRole('radio', { name: roses.title });
  expect(await capsule.count()).toBe(0);
  answer();
  await capsule.waitFor();
});

test('in a group without scores the learner stands alone; who leads no group has no team', async () => {
  const { page } = await openApp({ as: beginner.role });
  await openRankings(page);
  await choose(page, 'Everybody at Orlanta', 'Apprentices');
  // The lines are rank, name and score.
  await expect.poll(() => rows(page).allInnerTexts()).toEqual(['1.\nnell\n0']);
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToTeamManagement()));
  await page.getByText('No users have been assigned to the team').waitFor();
});
