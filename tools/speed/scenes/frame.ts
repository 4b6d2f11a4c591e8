/*
 * Measures the tabs and the side menu twice over, so that a first visit and a return have separate
 * results. `press` gives back a function because `measure` has to start the action itself, and the
 * 700 ms after the tap belong to what is measured.
 */
import type { Scenes } from '../scenes';

/** What every screen pays. */
export const scenes: Scenes = {
  async play({ page, measure, tap }) {
    const press = (role: 'tab' | 'button', name: string | RegExp) => async () => {
      await tap(page.getByRole(role, { name }));
      await page.waitForTimeout(700);
    };
    for (const turn of ['first', 'second']) {
      for (const name of ['Explore', 'Feed', 'For me']) {
        await measure(`tab ${name}, ${turn} time`, press('tab', name), { touch: 100, task: 100 });
      }
    }
    for (const turn of ['first', 'second']) {
      await measure(`the side menu opens, ${turn} time`, press('button', /^Menu/), { touch: 100 });
      // Closes the menu outside the measurement, so that the second turn starts from the same
      // screen as the first.
      await page.goBack();
      await page.waitForTimeout(700);
    }
  },
};
