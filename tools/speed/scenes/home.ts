/*
 * Measures the home tab while it is scrolled, while another page covers it and after a reload. In
 * the first two cases the listed widgets are expected to count zero. The restarts come in pairs,
 * first with an empty home and then with a full one, and the time of the empty one sets the limit
 * for the full one. That leaves the widgets' own share to be judged, whatever the rest of the
 * start costs.
 */
import type { Scenes } from '../scenes';

const WIDGETS = [
  'HomeContent',
  'OngoingLessonsWidget',
  'FeaturedLessonsWidget',
  'LessonCarousel',
  'TipsHorizontalScrollWidget',
  'RecommendedTracks',
  'TrackListWidget',
];
/**
 * Becomes `{ HomeContent: 0, OngoingLessonsWidget: 0, … }`, the form in which `measure` takes its
 * component counts.
 */
const UNTOUCHED = Object.fromEntries(WIDGETS.map((name) => [name, 0]));

/** What the widgets may add to a restart. */
const ALLOWANCE = 400;

/** Runs before the app: on request the home is drawn without its content. */
const EMPTY_ON_REQUEST = `Object.defineProperty(globalThis, 'meridane', {
  configurable: true,
  set(value) {
    if (sessionStorage.emptyHome === 'true') value.screens.Content = () => () => null;
    Object.defineProperty(globalThis, 'meridane', { value, writable: true });
  },
})`;

/**
 * Is sent into the page by `evaluate`, so it can use its argument and the page's globals but
 * nothing else from this module.
 */
function answer(startTimeStamp: number): void {
  meridane.getDispatch()((dispatch, getState) => {
    const record = Object.values(getState().lessonsActive.lessonsActive).find(({ achieved }) => !achieved);
    if (!record) throw new Error('The learner has no lesson in progress');
    // Replaces the answers of the record and does not add to them, so the record keeps its size
    // over the ten turns. The turn, 0 to 9, serves as start time and makes each answer differ from
    // the last.
    const answers = [{ _questionId: 'question', values: [1], startTimeStamp }];
    dispatch({ type: 'UPDATE_ACTIVE_LESSON', payload: { ...record, answers }, timestamp: Date.now() });
  });
}

/** The first tab: scrolled, covered, and after a restart. */
export const scenes: Scenes = {
  lessons: [20, 2000],
  async play({ page, server, measure, sees }) {
    // The feed is asked for news whatever the learner does.
    const silence = server.disturb('GET /user/timeline-actions', {
      kind: 'delay',
      until: new Promise(() => {}),
    });
    // The delay waits for a promise that does not settle, so a request of the feed stays open and
    // cannot spoil the demand for no requests during the scroll.
    await page.waitForTimeout(16_000);
    const scroll = async () => {
      await page.mouse.move(200, 400);
      // Fifteen steps of 250 make 3750 pixels down, and the same number up leads back to the
      // start.
      for (const step of [...Array(15).fill(250), ...Array(15).fill(-250)]) await page.mouse.wheel(0, step);
      await page.waitForTimeout(500);
    };
    await measure('the home is scrolled down and up', scroll, { requests: 0, components: UNTOUCHED });
    silence();

    // Covers the home with another page, so that the answers change the store while the home is
    // out of sight.
    await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToLiveSessions()));
    await page.waitForTimeout(3000);
    const answerTenTimes = async () => {
      for (let turn = 0; turn < 10; turn++) {
        await page.evaluate(answer, turn);
        await page.waitForTimeout(300);
      }
    };
    await measure('ten answers under another page', answerTenTimes, {
      same: ['took', 'drawn'],
      components: UNTOUCHED,
    });
    await measure('the home comes back', async () => {
      await page.goBack();
      await sees('Capsules in progress');
    });

    // An init script runs at page loads that follow, so it takes effect with the first reload
    // below.
    await page.addInitScript(EMPTY_ON_REQUEST);
    for (const turn of ['first', 'second']) {
      let took = 0;
      const restart = async (isEmpty: boolean, until: string) => {
        // Session storage outlives a reload: the flag is written in the old page and read by the
        // init script in the new one. It holds strings only, hence `String(isEmpty)` and the
        // script's comparison with 'true'.
        await page.evaluate((value) => sessionStorage.setItem('emptyHome', value), String(isEmpty));
        const start = performance.now();
        await page.reload();
        await sees(until);
        took = Math.round(performance.now() - start);
      };
      await page.waitForTimeout(5000);
      // Has to come before the full restart, because it leaves in `took` the time from which the
      // next limit is made: 1200 ms here allow 1600 there. `restart` overwrites `took` later, but
      // the limit has been computed by then.
      await measure(`${turn} restart, until an empty home`, () => restart(true, 'For me'));
      await page.waitForTimeout(5000);
      await measure(`${turn} restart, until a lesson`, () => restart(false, 'Capsules in progress'), {
        took: took + ALLOWANCE,
      });
    }
  },
};
