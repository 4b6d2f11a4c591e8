import { openingTheShop } from '@meridane/server/content/additions/opening';
import axe from 'axe-core';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sizes } from '../tools/browser';
import { openLesson } from './lessons';
import { openApp } from './openApp';

const RULES = ['aria-progressbar-name', 'aria-allowed-attr'];

async function faultsOf(page: Page): Promise<readonly string[]> {
  await page.evaluate(axe.source);
  const { violations }: axe.AxeResults = await page.evaluate(
    `axe.run({ runOnly: ${JSON.stringify(RULES)} })`,
  );
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 200)}`));
}

test('the menu and the list of chapters tell the current one in a way that buttons may', async () => {
  const { page } = await openApp({ as: 'learner' });
  await page.getByRole('button', { name: 'Menu' }).click();
  const home = page.getByRole('button', { name: 'Home', exact: true });
  await home.waitFor();
  expect(await faultsOf(page)).toEqual([]);
  expect(await home.getAttribute('aria-current')).toBe('page');

  await page.setViewportSize(sizes.tablet);
  await openLesson(page, openingTheShop._id);
  await page.locator('[aria-current=step]').filter({ hasText: 'Before you unlock' }).waitFor();
  expect(await faultsOf(page)).toEqual([]);
});

test('every kind of progress bar has a name', async () => {
  const { page } = await openApp({ path: '/gallery/progress' });
  await page.getByRole('progressbar').first().waitFor();
  expect(await faultsOf(page)).toEqual([]);
});
