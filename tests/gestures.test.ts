/*
 * Drags, taps and presses keys on two gallery pages to check that nested controls tell their
 * gestures apart. The first test runs once by finger and once by mouse, and its steps build on
 * each other: the page turned to, the values told and the span chosen carry over into the next
 * step. Most checks poll, since the app may take a moment to react.
 */
import { expect, test } from 'vitest';
import { drag } from './finger';
import { openApp } from './openApp';

test.each(['finger', 'mouse'] as const)('a carousel and its sliders share a %s', async (by) => {
  const { page, close } = await openApp({ path: '/gallery/gestures', size: 'tablet' });
  const heading = page.getByRole('heading', { name: /^Page/ });
  const button = page.getByRole('button', { name: /^Pressed/ });
  const inside = page.getByRole('slider', { name: 'Inside' });
  const shows = (name: string) => expect.poll(() => heading.allTextContents()).toEqual([`Page ${name}`]);
  await shows('One');
  expect(await page.getByText('Page Three').count()).toBe(0);

  // The first page has none before it, so a drag to the right leaves it where it is.
  await drag(heading, { by, x: 120 });
  await shows('One');
  // However far it goes, a swipe turns one page, and presses nothing.
  await drag(button, { by, x: -150 });
  await shows('Two');
  await drag(inside, { by, x: -80 });
  await expect.poll(() => inside.getAttribute('aria-valuenow')).toBe('10');
  // The slider has taken the whole drag for itself: its value changed and the page around it did
  // not turn.
  await shows('Two');
  await button.click();
  expect(await button.textContent()).toBe('Pressed: 1');

  await page.getByRole('tab', { name: '4 / 4' }).click();
  await shows('Four');
  // Dragging to scroll is expected of a finger alone, so the mouse skips this part.
  if (by === 'finger') {
    await heading.hover();
    const top = async () => (await heading.boundingBox())?.y ?? 0;
    const before = await top();
    await drag(button, { by, y: -60 });
    await expect.poll(top).toBeLessThan(before - 20);
  }

  const minutes = page.getByRole('slider', { name: 'Minutes' });
  const told = () => page.getByText(/^Told/).textContent();
  // A finger that scrolls doesn't move straight down.
  await drag(minutes, { by, x: 30, y: 60 });
  expect(await told()).toBe('Told: ');
  // Nor does one that slides, however quick it is, go straight to the side.
  await drag(minutes, { by, x: 105, y: 36, moves: 6 });
  await expect.poll(told).toBe('Told: 10, 15, end 15');
  const { x = 0, y = 0 } = (await minutes.boundingBox()) ?? {};
  await (by === 'mouse' ? page.mouse.click(x + 120, y + 22) : page.touchscreen.tap(x + 120, y + 22));
  // The line keeps the last four entries: 10, 15, end 15 and then 25, end 25 would make five, so
  // the 10 has dropped out.
  await expect.poll(told).toBe('Told: 15, end 15, 25, end 25');
  await minutes.press('ArrowLeft');
  await expect.poll(told).toBe('Told: 25, end 25, 20, end 20');

  await drag(page.getByRole('slider', { name: 'From' }), { by, x: 200 });
  await page.getByText('Span: 5 to 6').waitFor();
  // Their touch areas now overlap.
  await drag(page.getByRole('slider', { name: 'To', exact: true }), { by, x: 44 });
  await page.getByText('Span: 5 to 8').waitFor();
  await close();
});

test('a drawing tells its end', async () => {
  const { page } = await openApp({ path: '/gallery/drawings' });
  // Names match in part unless exact is set: without it, the last wait would also accept "Playing"
  // and end too early.
  await page.getByRole('button', { name: 'Play', exact: true }).click();
  await page.getByRole('button', { name: 'Playing' }).waitFor();
  await page.getByRole('button', { name: 'Play', exact: true }).waitFor();
});
