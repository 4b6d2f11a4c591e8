/*
 * Walks through the catalogue on the Explore tab and through the lesson list, at phone, tablet and
 * desktop size, and checks which lessons are left after each choice. The helpers find rows and
 * choices by their accessible names and read the order of lessons from the list's text. The
 * filters live in the app's store, so the tests follow them across restarts, a change of screen
 * size and a logout. Steps within a test build on each other: the number in a "Filters, 3" button
 * counts what the earlier steps have chosen.
 */
import { decoratingLessons } from '@meridane/server/content/additions/decorating';
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sizes } from '../tools/browser';
import { button, expectPage, holdBack } from './login';
import { openApp } from './openApp';

const explore = (page: Page) => page.getByTestId('explore.list');
const openExplore = (page: Page) => page.getByRole('tab', { name: 'Explore' }).click();
/**
 * `exact` matters for strings only; Playwright ignores it when the name is a regular expression.
 */
const choice = (scope: Page | Locator, name: string | RegExp) =>
  scope.getByRole('checkbox', { name, exact: true });
/**
 * The start goes into the pattern as it is, so a bracket or a question mark in it would need
 * escaping.
 */
const row = (scope: Page | Locator, start: string) =>
  scope.getByRole('button', { name: new RegExp(`^${start}`) });
const topOf = async (element: Locator) => (await element.boundingBox())?.y;
const scrollTo = (list: Locator, y: number) => list.evaluate((element, top) => element.scroll({ top }), y);

/** The titles of the decorating lessons in a list, in its order. */
async function lessonsIn(list: Locator) {
  // A title counts only when it fills a whole line, so a heading or a sentence that mentions a
  // lesson adds nothing. The same title shown in two places is returned twice.
  const lines = (await list.innerText()).split('\n');
  return lines.filter((line) => decoratingLessons.some(({ title }) => title === line));
}

const catalogFilters = (page: Page) =>
  page.evaluate(() =>
    meridane.getDispatch()((_, getState) => getState().appContextNatif.filters.catalog ?? {}),
  );

async function expectToOpen(page: Page, target: Locator, name: string) {
  await target.click();
  await expectPage(page, name);
  await page.goBack();
  await expectPage(page, 'Explore');
}

test('a phone narrows the catalogue by category, chips and sheet, and keeps the filters until the logout', async () => {
  const { page, server, restart, goOffline, close } = await openApp({ as: 'learner' });
  const list = explore(page);
  await openExplore(page);
  await row(list, 'Decorating').click();
  await list.getByText('11 capsules').waitFor();
  await expectToOpen(page, row(list, 'A room in a weekend 5 capsules'), 'LessonsForGroup');
  await expectToOpen(page, row(list, 'Carry paint'), 'ViewTipPage');
  await expectToOpen(page, row(list, 'Ceilings without streaks'), 'LessonStart');

  const bar = row(page, 'Filters');
  await scrollTo(list, 600);
  // Scrolling down takes the filter bar off the top, and going back by only 40 pixels, from 600 to
  // 560, brings it in again at 96.
  await expect.poll(() => topOf(bar)).toBeLessThan(0);
  await scrollTo(list, 560);
  await expect.poll(() => topOf(bar)).toBe(96);

  // The tracks' page outlasts another sort, and gives way when fewer tracks are left.
  await button(page, 'Next').click();
  await choice(list, 'Most viewed').click();
  // Polled, because the old order stays readable until the newly sorted list is drawn.
  await expect.poll(async () => (await lessonsIn(list))[0]).toBe('Filling cracks');
  await row(list, 'Advice on colours').waitFor();
  await button(page, 'Walls and ceilings').first().click();
  await list.getByRole('heading', { name: 'All capsules Walls and ceilings' }).waitFor();
  await row(list, 'A room in a weekend 4 capsules').waitFor();

  // The three are the category, the sort and the chip. Digital becomes the fourth, which is why
  // the button says 4 after the restart.
  await button(page, 'Filters, 3').click();
  await row(page, 'Learning types').click();
  await choice(page, 'Digital').click();
  await page.getByRole('dialog').getByText('2 capsules').waitFor();
  await button(page, 'Apply').click();
  await expect.poll(() => lessonsIn(list)).toEqual(['How many litres?', 'Primer first']);
  expect(server.complaints()).toEqual([]);

  // The catalogue's own lessons are not stored; the learner's are.
  await goOffline();
  await restart();
  await openExplore(page);
  await list.getByText('No capsule available').waitFor();
  await button(page, 'Filters, 4').click();
  await row(page, 'Learning types Digital').click();
  // The click on a checked box takes the choice back. The sheet counts 0 even so, as the
  // decorating lessons are not on the device.
  await page.getByRole('checkbox', { name: 'Digital', checked: true }).click();
  await page.getByRole('dialog').getByText('0 capsule', { exact: true }).waitFor();
  await button(page, 'Reset').click();
  await button(page, 'Apply').click();
  await row(list, 'Cutting roses back in March').waitFor();
  await row(list, 'Garden').click();
  await button(page, 'Filters, 1').waitFor();
  // This looks once and doesn't wait, so it has to come after the rows and the button have
  // appeared.
  expect(await page.getByRole('alert').count()).toBe(0);
  await page.evaluate(() => meridane.getDispatch()({ type: 'LOGOUT' }));
  expect(await catalogFilters(page)).toEqual({});
  await close();
});

test('lessons that arrive late leave the rows in view where they are', async () => {
  const { page, server, restart, close } = await openApp({ as: 'learner' });
  const list = explore(page);
  await openExplore(page);
  await row(list, 'Cutting roses back in March').waitFor();
  // Else the answer that is held back would be this start's.
  await row(list, 'Primer first').waitFor();
  await page.setViewportSize({ width: 390, height: 480 });
  // Set between the two starts: the first has fetched the catalogue freely, the second has to show
  // its rows without this answer.
  const release = holdBack(server, 'GET /user/lessons/catalog/*/*');
  await restart();
  await openExplore(page);
  const roses = row(list, 'Cutting roses back in March');
  // The row has to be in view before it is measured, since rows in view are the ones that must not
  // move. The height of 480 leaves something to scroll.
  await roses.evaluate((element) => element.scrollIntoView());
  const before = await topOf(roses);
  release();
  await row(list, 'Primer first').waitFor();
  expect(await topOf(roses)).toBe(before);
  await close();
});

test('a desktop has blocks and a sidebar over the same filters', async () => {
  const { page, close } = await openApp({ as: 'learner', size: 'desktop' });
  const list = explore(page);
  await openExplore(page);
  await list.getByText('9 additional capsules available').first().waitFor();
  await choice(page, 'Wrapping and gifts (0)').waitFor();
  await row(list, 'Christmas in the shop').waitFor();
  // An empty category keeps its place in the sidebar, with a zero, but gets no block in the list.
  // The row awaited before makes sure that the blocks are drawn.
  expect(await list.getByText('Wrapping and gifts').count()).toBe(0);

  await button(page, 'Wood and metal').click();
  await page.getByRole('checkbox', { name: 'Decorating (11)', checked: true }).waitFor();
  // One press on the chip checks both the category and its parent in the sidebar; Microlearning
  // then makes three filters, the number that the tablet's button shows.
  await page.getByRole('checkbox', { name: 'Wood and metal (3)', checked: true }).waitFor();
  expect(await list.innerText()).not.toContain('Carry paint');
  await choice(page, 'Microlearning').click();
  await expect.poll(() => lessonsIn(list)).toEqual(['Painting over rust']);

  await page.setViewportSize(sizes.tablet);
  await button(page, 'Filters, 3').waitFor();
  await list.getByText('Carry paint').waitFor();
  await page.setViewportSize(sizes.desktop);
  await button(page, 'Reset').click();
  await button(page, 'See more content, Decorating').waitFor();

  // Puts a category into the store that no lesson has. The list must still show lessons then and
  // not stay empty.
  await page.evaluate(() =>
    meridane.getDispatch()({
      type: 'kavrimo_pro_UPDATE_FILTER',
      filterKey: 'catalog',
      filter: 'categoryId',
      value: 'gone',
    }),
  );
  await row(list, 'A lawn after the winter').waitFor();
  await close();
});

test('the lesson list is titled after its sort, and opens without the filters of the last time', async () => {
  const { page, close } = await openApp({ as: 'learner', size: 'desktop' });
  const list = page.getByTestId('lessons.list');
  await button(page, 'See more, Capsules in progress').click();
  await list.getByRole('heading', { name: 'Active capsules' }).waitFor();
  await choice(page, /^Safety/).click();
  await row(list, 'Up the ladder').waitFor();
  await choice(list, 'Achieved').click();
  await list.getByRole('heading', { name: 'Achieved Safety' }).waitFor();
  await row(list, 'Helmet, gloves and goggles').waitFor();
  await button(page, 'Close').first().click();
  await expectPage(page, 'Content');

  await page.setViewportSize(sizes.phone);
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToLessonList({ social: 'top-rated' })));
  // The one filter is the sort that was passed along. Safety, chosen during the last visit, would
  // have made it two.
  await button(page, 'Filters, 1').waitFor();
  await page.getByRole('heading', { name: 'Best score', exact: true }).waitFor();
  await close();
});
