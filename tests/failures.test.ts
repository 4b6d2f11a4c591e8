/*
 * Breaks a menu label, a page and a modal on purpose, and checks that the rest of the app can
 * still be used. The configured menu is shared by both tests, so the broken entry is present
 * throughout. The second test follows Back through a window opened from that menu.
 */
import { sampleContent } from '@meridane/server/content/sample';
import { expect, test } from 'vitest';
import { openApp } from './openApp';

const menuItems = [
  { name: 'main' },
  // A label of an unexpected shape.
  { name: 'custom', label: { not: 'a text' }, link: 'broken' },
  { name: 'custom', label: 'Handbook', link: '{media}/pictures/shop.png?inside' },
  { name: 'Rankings' },
];
const sample = sampleContent();
/**
 * Copies each configuration, leaving the sample itself unchanged.
 */
const configurations = sample.configurations.map((one) => ({ ...one, design: { ...one.design, menuItems } }));
const content = { ...sample, configurations };

test('what fails to draw costs its own menu entry, page or modal, and is reported', async () => {
  const { page } = await openApp({ as: 'learner', content });
  const reports: string[] = [];
  page.on('console', (message) => reports.push(message.text()));
  const choose = async (name: string) => {
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', { name, exact: true }).click();
  };
  await page.evaluate(() => {
    const failing = () => {
      // The title is read at each drawing, so the page can be mended later without a reload.
      if (document.title !== 'mended') throw new Error('No rankings today');
      return null;
    };
    Object.assign(meridane.screens, { Rankings: () => failing });
  });

  await choose('Leaderboard');
  const notice = page.getByRole('button', { name: 'Error loading, click here to try again' });
  await notice.waitFor();
  expect(reports.join()).toContain('No rankings today');
  await choose('Home');
  // Leaving and returning draws the page afresh; it fails again, as the title is still the old
  // one.
  await choose('Leaderboard');
  await notice.waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: 'For me' }).click();

  await page.evaluate(() => {
    // Parsed from JSON the object has no checked type, so it passes where the modal expects a
    // text.
    const text = JSON.parse('{ "not": "a text" }');
    const props = { text, onConfirm: () => {}, onClose: () => {} };
    meridane.getDispatch()(meridane.actions.showPortal('confirm-modal', props));
    document.title = 'mended';
  });
  // That the menu still works shows that the broken modal has not taken the app with it.
  await choose('Leaderboard');
  await page.getByRole('tab', { name: 'For me' }).waitFor({ state: 'hidden' });
  expect(await notice.count()).toBe(0);
});

test('Back closes an open window, not the page beneath', async () => {
  const { page } = await openApp({ as: 'learner', content });
  const route = () => page.evaluate(() => meridane.getCurrentRoute()?.name);
  for (const name of ['Leaderboard', 'Handbook']) {
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', { name, exact: true }).click();
  }
  // These words come from the entry's link, and stand for its open window.
  await page.getByText('?inside').waitFor();
  await page.goBack();
  await page.getByText('?inside').waitFor({ state: 'detached' });
  // Still the page beneath: Back has used up its step on the window.
  expect(await route()).toBe('Rankings');
  // The menu that the link was chosen from is still open.
  await page.getByRole('button', { name: 'Home', exact: true }).click();
  await expect.poll(route).toBe('Content');
});
