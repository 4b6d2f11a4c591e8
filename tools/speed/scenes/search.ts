import { type Scenes, TYPING } from '../scenes';

const TEXT = 'cutting ';

/** Typing into the overlay and into the search page, on a phone. */
export const scenes: Scenes = {
  async play({ page, server, measure }) {
    // The feed is asked for news whatever the learner does.
    server.disturb('GET /user/timeline-actions', { kind: 'delay', until: new Promise(() => {}) });
    await page.waitForTimeout(16_000);
    const demands = { row: '[data-testid="search.results"] [role=button]', rows: 80, touch: 100 };
    const typeAndDelete = async (place: string) => {
      const type = async () => {
        await page.keyboard.type(TEXT, TYPING);
        await page.waitForTimeout(1500);
      };
      // One refresh: the learner's lessons, and the catalogue's.
      await measure(`eight letters in ${place}`, type, { ...demands, requests: 2 });
      const erase = async () => {
        for (const _ of TEXT) await page.keyboard.press('Backspace', TYPING);
      };
      await measure('they are deleted', erase, demands);
      const follow = () => page.keyboard.insertText('1234.');
      await measure('the results follow a text', follow, { until: '1234. ', took: 400 });
      await page.getByRole('searchbox').fill('');
    };
    await page.getByRole('button', { name: 'Search' }).click();
    await page.waitForTimeout(1500);
    await typeAndDelete('the overlay');
    await page.keyboard.press('Enter');
    await page.waitForTimeout(3000);
    await page.getByRole('searchbox').click();
    await typeAndDelete('the search page');
  },
};
