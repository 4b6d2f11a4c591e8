/*
 * Adds a lesson with ten film pages, then measures playing its video, leafing through the pages,
 * and what remains after the lesson is closed. All of it happens in one visit, so the last count
 * would also find a video that any earlier page left behind.
 */
import { films } from '../../../server/src/content/additions/videos';
import { sampleId } from '../../../server/src/content/ids';
import type { Scenes } from '../scenes';

const PAGES = 10;

/** Watching a video, and leafing through many. */
export const scenes: Scenes = {
  lessons: [20],
  // Only the first chapter of `films` is kept. Its video goes onto all ten pages, which differ in
  // `_id` and name.
  content(large) {
    const [chapter] = films.chapters;
    const contentPages = Array.from({ length: PAGES }, (_, n) => ({
      _id: sampleId('page', 9000 + n),
      type: chapter.type,
      name: `Film ${n + 1}`,
      video: chapter.video,
    }));
    return { ...large, lessons: [{ ...films, chapters: [{ ...chapter, contentPages }] }, ...large.lessons] };
  },
  async play({ page, measure, sees }) {
    await page.evaluate((_id) => meridane.startLesson(_id), films._id);
    await page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToLesson({ _id })), films._id);
    await sees('The keys stay with whoever opens');
    const resting = [
      'VideoNotionPage',
      'MDRender',
      'KeepAwakeVideo',
      'VideoCenterControls',
      'VideoSoundControl',
    ];
    await measure('four seconds of playing', () => page.waitForTimeout(4000), {
      // One overlay goes and one comes, at most twice.
      components: { ...Object.fromEntries(resting.map((name) => [name, 0])), OverlayView: 4 },
    });

    const leaf = async () => {
      for (let turn = 0; turn < PAGES; turn++) {
        await page.getByRole('button', { name: 'Next', exact: true }).click();
        // Playwright's locator is strict here: it throws if it finds two videos at once.
        await page.locator('video').waitFor();
      }
    };
    // `rows` is taken again at each React commit and keeps the maximum, so a brief overlap of two
    // pages' videos can show as 2.
    await measure('ten pages', leaf, { row: 'video', rows: 1 });

    await page.evaluate(() => meridane.getDispatch()(meridane.actions.closeLesson()));
    await page.waitForTimeout(2000);
    await measure('nothing is left playing', () => page.waitForTimeout(2000), { row: 'video', rows: 0 });
  },
};
