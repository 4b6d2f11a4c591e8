/*
 * Measures how the settings open and how their slider is dragged. The feed's request is held open
 * beforehand, because the opening is allowed no requests at all. The slider is on the settings
 * page, so the opening has to come first.
 */
import type { Scenes } from '../scenes';

/** The settings and their slider. */
export const scenes: Scenes = {
  lessons: [2000],
  async play({ page, server, measure }) {
    server.disturb('GET /user/timeline-actions', { kind: 'delay', until: new Promise(() => {}) });
    await page.waitForTimeout(16_000);
    const open = () =>
      page.evaluate(() => meridane.getDispatch()(meridane.actions.goToDrawerPage('Settings')));
    await measure('open the settings', open, { until: 'Maximum disk space', took: 400, requests: 0 });

    // Hovering scrolls the slider into view and puts the pointer on its centre, where the drag
    // begins. The box is read after that, since scrolling would change its position.
    await page.getByRole('slider').hover();
    const box = await page.getByRole('slider').boundingBox();
    if (!box) throw new Error('There is no slider');
    const slide = async () => {
      await page.mouse.down();
      await page.mouse.move(box.x + 150, box.y + box.height / 2, { steps: 30 });
    };
    await measure('the slider is dragged', slide, {
      components: { SettingsPage: 0, SettingsLanguage: 0, SettingsNotifications: 0, LastSynchronisation: 0 },
    });
    // Let go only after the measurement, which therefore covers the drag alone.
    await page.mouse.up();
  },
};
