import { openingTheShop } from '@meridane/server/content/additions/opening';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sizes } from '../tools/browser';
import { findAccessibilityFaults } from './axe';
import { openLesson } from './lessons';
import { openApp } from './openApp';

const expectNoFaults = (page: Page) => expect.poll(() => findAccessibilityFaults(page)).toEqual([]);

test('the menu and the list of chapters tell the current one in a way that buttons may', async () => {
  const { page } = await openApp({ as: 'learner' });
  await page.getByRole('button', { name: 'Menu' }).click();
  const home = page.getByRole('button', { name: 'Home', exact: true });
  await home.waitFor();
  await expectNoFaults(page);
  expect(await home.getAttribute('aria-current')).toBe('page');

  await page.setViewportSize(sizes.tablet);
  await openLesson(page, openingTheShop._id);
  await page.locator('[aria-current=step]').filter({ hasText: 'Before you unlock' }).waitFor();
  await expectNoFaults(page);
});

test('every kind of progress bar has a name', async () => {
  const { page } = await openApp({ path: '/gallery/progress' });
  await page.getByRole('progressbar').first().waitFor();
  await expectNoFaults(page);
});
