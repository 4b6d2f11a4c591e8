/*
 * Checks the app in two languages that strain its layout: German on a screen 320 pixels wide, once
 * for each entry of TOUR, and Arabic for the place of one menu label. At each stop the layout must
 * settle before accessibility is polled, and the stop's name labels a failure.
 */
import { expect, test } from 'vitest';
import { findAccessibilityFaults } from './axe';
import { findLayoutFaults } from './layout';
import { openApp } from './openApp';
import { TOUR, travellerOn } from './tour';

test.each(Object.entries(TOUR))(
  'German fits on a narrow phone, and can be spoken: %s',
  async (_name, { as, walk }) => {
    const { page, close } = await openApp({ as, language: 'de-DE' });
    await page.setViewportSize({ width: 320, height: 640 });
    // Polled, since a page that is still sliding in lies beside the screen.
    await walk(
      travellerOn(page, 'de', async (stop) => {
        await expect.poll(() => findLayoutFaults(page), { message: stop }).toEqual([]);
        await expect.poll(() => findAccessibilityFaults(page), { message: stop }).toEqual([]);
      }),
    );
    await close();
  },
);

test('the Arabic labels of the menu stand beside their icons', async () => {
  const { page, close } = await openApp({ as: 'learner', language: 'ar' });
  await page.evaluate(() => meridane.getDispatch()(meridane.actions.openMenu()));
  // Left edge of the text less right edge of the icon: 120 less 100 gives 20, which is under the
  // limit of 30.
  const gap = () =>
    page.getByTestId('menu.item.Settings').evaluate((item) => {
      const label = new Range();
      label.selectNodeContents(item.lastElementChild ?? item);
      return (
        label.getBoundingClientRect().x - (item.querySelector('svg')?.getBoundingClientRect().right ?? 0)
      );
    });
  await expect.poll(gap).toBeLessThan(30);
  await close();
});
