/*
 * Measures a lesson that runs as a SCORM package in nested frames: first a burst of 200 written
 * values, then a second opening. The values are written inside the frame and looked for in the
 * app's store, so the time covers the whole way between the two. The lesson is closed in between,
 * as otherwise nothing would be opened again.
 */
import { paint } from '../../../server/src/content/lessons/paint';
import { openLesson } from '../../../tests/lessons';
import type { Scenes } from '../scenes';

const WRITES = 200;

export const scenes: Scenes = {
  lessons: [20, 2000],
  fromSample: [paint.title],
  async play({ page, measure }) {
    const framePage = page.frameLocator('iframe');
    // The package lies two frames deep, and its own text "1 of 3" shows that it has been drawn.
    const started = () => framePage.frameLocator('.lms-frame').getByText('1 of 3').waitFor();
    await openLesson(page, paint._id);
    await started();
    await page.waitForTimeout(4000);

    const write = async () => {
      await framePage.locator('body').evaluate((_, count) => {
        // `Reflect.get` reads the package interface from the frame's window without a type
        // declaration for it.
        const api = Reflect.get(window, 'API');
        for (let at = 1; at <= count; at += 1) api.LMSSetValue('cmi.core.lesson_location', at);
      }, WRITES);
      // The values count up from 1, so the store shows 200 only when the last write has come
      // through. The temporary record of the lesson is read first, the other one if there is none.
      await page.waitForFunction(
        ([id, count]) =>
          meridane.getDispatch()((_, getState) => {
            const { lessonsActive, lessonsActiveTemp } = getState().lessonsActive;
            return (lessonsActiveTemp[id] ?? lessonsActive[id]).scormTrackings?.[0].lesson_location === count;
          }),
        [paint._id, WRITES] as const,
      );
    };
    await measure('a package writes 200 values', write, { components: { WebPage: 0 }, same: ['took'] });

    await page.evaluate(() => meridane.getDispatch()(meridane.actions.closeLesson()));
    await page.waitForTimeout(4000);
    await measure('it opens a second time', () => openLesson(page, paint._id).then(started));
  },
};
