/*
 * Measures the activity feed as it opens, loads older pages, rests, receives one new entry and is
 * narrowed to a group. Paging is followed by the number of actions in the app's store, because the
 * mounted rows are bounded and say little about how much has been loaded. The time of an early
 * page becomes the yardstick for a late one, so the early one has to be measured first.
 */
import { announce } from '../../../server/src/routes/timeline';
import type { Scenes } from '../scenes';

const MOUNTED = { row: '[data-testid="feed.entry"]', rows: 30 };
const HELD = 500;
const POLL = 16_000;

/** The activity feed: opened, paged, left alone and narrowed. */
export const scenes: Scenes = {
  async play({ page, server, measure, sees, tap }) {
    // The dispatched function only reads: what it returns comes back through `dispatch` and
    // `evaluate` as a plain number.
    const held = () =>
      page.evaluate(() => meridane.getDispatch()((_, getState) => getState().timelineActions.actions.length));
    const list = page.getByTestId('feed.list');
    const tab = page.getByRole('tab', { name: /^Feed/ });
    await measure('the feed opens', () => tap(tab), { until: 'New capsule', took: 400, ...MOUNTED });

    /** Gives what it took, with the half second that the feed waits before it asks. */
    const nextPage = async () => {
      const [before, start] = [await held(), performance.now()];
      // Scrolls to the end again every 100 ms until the store holds more, as the end moves when
      // rows are added. The loop ends only by growth, so an older page has to be left to load.
      while ((await held()) === before) {
        await list.evaluate((element) => element.scroll({ top: element.scrollHeight }));
        await page.waitForTimeout(100);
      }
      return Math.round(performance.now() - start);
    };
    // On the way to this one, more than a page is scrolled through.
    await nextPage();
    let first = 0;
    await measure('an older page, early', async () => (first = await nextPage()), MOUNTED);
    // Pages on unmeasured until at least 475 actions are held, which leaves the step to 500 for
    // the measurement.
    while ((await held()) < HELD - 25) await nextPage();
    // The limit is relative: if the early page took 900 ms, this one may take 1800.
    await measure(`the page that makes ${HELD} actions`, nextPage, { took: 2 * first, ...MOUNTED });

    await list.evaluate((element) => element.scroll({ top: 0 }));
    await page.waitForTimeout(3000);
    await measure('a minute without news', () => page.waitForTimeout(60_000), {
      components: { WidgetCard: 0 },
    });
    // Takes an existing entry without its id and date, so that it can be announced as news.
    const { _id, createdAt, ...again } = server.state.content.timelineActions[1];
    announce(server.state, again);
    // The entry was put on the server only. The page has to fetch it by itself within these 16
    // seconds, and one card is expected for it.
    await measure('a poll with one new entry', () => page.waitForTimeout(POLL), {
      components: { WidgetCard: 1 },
    });

    await page.getByRole('button', { name: 'Main group' }).click();
    const group = page.getByRole('radio', { name: /^Brookfield/ });
    await group.waitFor();
    await measure('a group is chosen', () => group.click().then(() => sees('New capsule')), MOUNTED);
  },
};
