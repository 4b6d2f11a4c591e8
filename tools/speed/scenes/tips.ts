/*
 * Fills the server with copies of one tip, opens the browse page and its live tab, then plays,
 * pauses, swipes and closes the first tip. Each measurement leaves the page as the next one needs
 * it: the swipe comes after the pause, and the count of leftover videos after the close.
 */
import { quizzedTip } from '../../../server/src/content/additions/tipsToWatch';
import { sampleId } from '../../../server/src/content/ids';
import { drag } from '../../../tests/finger';
import type { Scenes } from '../scenes';

const ROOTS = [1, 2, 3, 4];

/** Browsing tips, and watching one. The runs have 100 and 1,000 tips. */
export const scenes: Scenes = {
  lessons: [10, 100],
  // Ten lessons are fewer than 100 and give 100 tips; 100 lessons are not and give 1,000. The
  // remainder of `n` spreads the tips over the roots: tip 5 gets `ROOTS[1]`, which is 2.
  content: (large) => ({
    ...large,
    tips: Array.from({ length: large.lessons.length < 100 ? 100 : 1000 }, (_, n) => ({
      ...quizzedTip,
      _id: sampleId('tip', n),
      cid: `cmany${n}`,
      _categoryIds: [sampleId('category', ROOTS[n % ROOTS.length])],
      notion: { ...quizzedTip.notion, name: `Tip number ${n}` },
    })),
  }),
  async play({ page, measure, sees }) {
    const browse = () => page.evaluate(() => meridane.getDispatch()(meridane.actions.goToViewTipsPage()));
    const cards = '[aria-label^="Did you like this tip"]';
    // The step throws if "Catalogue" is already visible when it begins.
    await measure('the browse page opens', browse, { until: 'Catalogue', took: 400, requests: 0 });
    await measure('its cards', () => page.waitForTimeout(2000), { requests: 0, row: cards, same: ['rows'] });
    const live = async () => {
      await page.getByRole('tab', { name: 'Live' }).click();
      await page.waitForTimeout(3000);
    };
    await measure('all tips', live, {
      requests: 0,
      row: '[data-testid="tips.cell"]',
      rows: 40,
      same: ['rows'],
    });

    // `cmany0` is the `cid` that `content` gives to tip 0, whose heading is swiped below.
    await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToViewTip('cmany0')));
    await sees('Keys, then lamps');
    await measure('three seconds of playing', () => page.waitForTimeout(3000), {
      row: 'video',
      rows: 1,
      components: { ViewTipContentPage: 0, ViewTipQuestionPage: 0, ViewTipFinishPage: 0 },
    });

    await page.getByRole('button', { name: 'Pause' }).press('Enter');
    await page.waitForTimeout(1000);
    // Towards no page, so that all that is counted happens under the finger.
    const swipe = () => drag(page.getByRole('heading', { name: 'Tip number 0' }), { by: 'finger', x: 120 });
    await measure('a swipe', swipe, { drawn: 0 });

    await page.getByRole('button', { name: 'Close' }).first().click();
    await page.waitForTimeout(2000);
    // `rows` starts with the videos present and keeps the highest number, so one that left during
    // the step would still count. The wait before it gives the page time to remove them.
    await measure('nothing is left playing', () => page.waitForTimeout(1000), { row: 'video', rows: 0 });
  },
};
