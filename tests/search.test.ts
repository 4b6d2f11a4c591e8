/*
 * Drives the search through its two forms, the overlay that answers while one types and the page
 * that Enter leads to, against a server whose content and failures the test controls. The small
 * locators at the top are shared by both tests and look results up by the beginning of their
 * button's name. Each test is one long path through a single app, so a step starts from the text,
 * filters and network that the steps before it left behind.
 */
import { shortLesson } from '@meridane/server/content/lessons/short';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sizes } from '../tools/browser';
import { button, expectPage } from './login';
import { openApp } from './openApp';

const results = (page: Page) => page.getByTestId('search.results');
/**
 * `start` becomes part of a pattern unescaped, so it must be text without characters that mean
 * something in a regular expression.
 */
const found = (page: Page, start: string) =>
  results(page).getByRole('button', { name: new RegExp(`^${start}`) });
const box = (page: Page) => page.getByRole('searchbox', { name: 'Search' });
const REFRESH = 'GET /user/lessons/private/*/*';

test('the overlay finds lessons at each key, also those published meanwhile', async () => {
  const { page, server, close } = await openApp({ as: 'learner' });
  const overlay = page.getByTestId('search.overlay');
  await button(page, 'Search').click();
  await box(page).waitFor();
  // The keys go to whatever has the focus, so this also needs the box to be focused on opening.
  // Capitals without an accent must find "Crème".
  await page.keyboard.type('CREME');
  await found(page, 'Crème, écru or ivory').waitFor();
  await box(page).fill('ivoire');
  await found(page, 'Crème, écru or ivory').waitFor();

  await box(page).fill('ho');
  // The `s` flag lets the dots run across the line breaks of innerText, so one pattern checks both
  // headings, their results and their order.
  await expect
    .poll(() => results(page).innerText())
    .toMatch(/^New capsules.*How many litres.*Completed capsules.*Hoses and/s);
  await overlay.getByRole('checkbox', { name: 'Decorating' }).click();
  await found(page, 'Hoses and').waitFor({ state: 'detached' });
  await found(page, 'How many litres').waitFor();
  await overlay.getByRole('checkbox', { name: 'Decorating' }).click();

  const sketch = {
    title: 'Zinc gutters',
    drawing: 'ladder',
    category: 2,
    text: '',
    question: ['?', '*Yes'],
  } as const;
  // The lesson enters the server's state after the app has started, so it can be found only once
  // the app has fetched again.
  server.state.content.lessons.push(shortLesson(348, sketch, { lastUpdate: new Date().toISOString() }));
  const mend = server.disturb(REFRESH, { kind: 'refuse', status: 500, answer: {} });
  const failures = () => server.received(REFRESH).filter(({ status }) => status === 500).length;
  await box(page).fill('zinc');
  // More than one refusal means that the app has tried again. Still, a single alert may stand on
  // the page afterwards.
  await expect.poll(failures).toBeGreaterThan(1);
  await overlay.getByText('Oops, we found nothing').waitFor();
  expect(await page.getByRole('alert').count()).toBe(1);
  mend();
  // Nothing is typed after the server recovers: "zinc" still stands in the box, and the result has
  // to appear through the app's own next attempt.
  await found(page, 'Zinc gutters').tap();
  await expectPage(page, 'LessonStart');
  expect(await overlay.count()).toBe(0);
  await page.goBack();

  await button(page, 'Search').click();
  expect(await box(page).inputValue()).toBe('');
  await page.goBack();
  await overlay.waitFor({ state: 'detached' });
  await button(page, 'Search').click();
  await button(page, 'Scan').click();
  await overlay.waitFor({ state: 'detached' });
  await page.getByRole('dialog').waitFor();
  expect(server.complaints()).toEqual([]);
  await close();
});

test('the search page finds lessons, tracks and tips, with filters of its own and without network', async () => {
  const { page, goOffline, close } = await openApp({ as: 'learner' });
  await button(page, 'Search').click();
  await box(page).fill('wall');
  await found(page, 'Plugs for hollow walls').waitFor();
  await box(page).press('Enter');
  await found(page, 'Lifting a carton of wallpaper').waitFor();
  await goOffline();
  await found(page, 'Papering a wall').waitFor();

  await button(page, 'Filters').click();
  await page.getByRole('button', { name: /^Categories/ }).click();
  await page.getByRole('checkbox', { name: 'Garden', exact: true }).click();
  // The dialog already counts the matches of the chosen filter before Apply puts it into effect.
  await page.getByRole('dialog').getByText('0 capsule', { exact: true }).waitFor();
  await button(page, 'Apply').click();
  await results(page).getByText('No capsule available').waitFor();
  expect(await found(page, 'Lifting a carton').count()).toBe(0);

  // The typed text is (*\ which would be an invalid regular expression. It must be searched for
  // literally and reach the route's parameters unchanged.
  await box(page).fill('(*\\');
  await page.getByText('Oops, we found nothing').waitFor();
  await expect
    .poll(() => page.evaluate(() => meridane.getCurrentRoute()?.params))
    .toEqual({ search: '(*\\' });
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToLessonSearch('hoses')));
  await found(page, 'Hoses and').waitFor();

  await button(page, 'Filters').waitFor();

  // At this size the category is clicked on the page itself, without the Filters button and its
  // dialog.
  await page.setViewportSize(sizes.desktop);
  await page.getByRole('checkbox', { name: /^Garden/ }).click();
  await results(page).getByText('1 capsule', { exact: true }).waitFor();
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToLessonSearch('wall')));
  await found(page, 'Papering a wall').waitFor();
  await close();
});
