/*
 * Presses cards in the app's gallery and reads the outcome from roles and names: a mood's count is
 * part of its checkbox's name, the lessons of a long grid are numbered, and an opened page shows
 * as a text with its name and parameters. Each test opens an app of its own. The `waitFor` calls
 * do much of the checking, as they throw when an element doesn't come in time.
 */
import { expect, test } from 'vitest';
import { openApp } from './openApp';

test('a tip card turns over and holds one mood at a time, also without network', async () => {
  const { page, goOffline } = await openApp({ path: '/gallery/tips' });
  const turnOver = page.getByRole('button', { name: /^Did you like this tip/ }).first();
  await turnOver.waitFor();
  await goOffline();
  const mood = (name: string, checked: boolean) => page.getByRole('checkbox', { name, checked });

  await turnOver.click();
  await mood('Like 7', false).click();
  await mood('Like 8', true).waitFor();
  // Choosing the second mood takes back the first: Useful goes from 3 to 4, and Like falls from 8
  // to 7.
  await mood('Useful 3', false).click();
  await mood('Useful 4', true).waitFor();
  await mood('Like 7', false).waitFor();
  await mood('Useful 4', true).click();
  await mood('Useful 3', false).waitFor();

  await page.getByRole('button', { name: 'Flip' }).click();
  await page.getByRole('checkbox', { name: /^Like/ }).waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Compost sells itself' }).first().click();
  await page.getByText('Opened page: ViewTipPage {"tipsCid":"ccompost"}').waitFor();
});

test('a pressed card opens its page, unless its owner handles the press', async () => {
  const { page } = await openApp({ path: '/gallery/lessons' });
  const roses = page.getByRole('button', { name: /^Cutting roses back in March/ });
  await roses.first().click();
  await page.getByText('Opened page: LessonStart {"lessonId":"rose"}').waitFor();

  const handled = page.getByText('Handled: none yet').locator('xpath=..');
  await handled.getByRole('button').click();
  await page.getByText('Handled: Cutting roses back in March').waitFor();
});

test('a grid of 2,000 lessons draws those near the screen', async () => {
  const { page } = await openApp({ path: '/gallery/lessons', size: 'desktop' });
  const cards = page.getByRole('button', { name: /^\d+\. / });
  await cards.first().hover();
  await page.mouse.wheel(0, 5000);
  await page.getByRole('button', { name: /^150\. / }).waitFor();
  // With number 150 on the screen, fewer than 120 buttons prove that the cards before it are not
  // all kept.
  await expect.poll(() => cards.count()).toBeLessThan(120);
});
