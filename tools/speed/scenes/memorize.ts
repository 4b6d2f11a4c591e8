/*
 * Measures a revision session from a fresh start: its start screen, the slider on it, one answer
 * and the countdown. The reload comes first because it discards what the page held in memory.
 * After that the order is fixed, as the slider belongs to the start screen and the answers need a
 * running session.
 */
import { ONE_FRAME, type Scenes, TYPING } from '../scenes';

/** Revising all that was ever finished, after a start of the app: the chapters are in the database only. */
export const scenes: Scenes = {
  lessons: [20, 2000],
  async play({ page, measure, sees, tap }) {
    const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
    await page.reload();
    await page.getByRole('button', { name: /^Memorize/ }).waitFor();
    await page.waitForTimeout(5000);

    const open = () => tap(page.getByRole('button', { name: /^Memorize/ }));
    await measure('the start screen opens', open, { until: 'How much time do you have?', took: 400 });
    const lengthen = async () => {
      await page.getByRole('slider').focus();
      // Two presses are to lead to "2 min 30 sec". Waiting for that text makes sure that both have
      // arrived.
      for (const key of ['ArrowRight', 'ArrowRight']) await page.keyboard.press(key, TYPING);
      await sees('2 min 30 sec');
    };
    await measure('the slider moves while chapters come in', lengthen, ONE_FRAME);

    await page.waitForTimeout(10_000);
    await press('Start a session');
    const answer = async () => {
      // Takes the first option without regard to whether it is right, since the flow to the next
      // question is what counts.
      await page.getByRole('radio').first().click();
      await press('Confirm');
      await press(/^Next/);
    };
    // One answer goes unmeasured, so that the measured one is not the first of the session.
    await answer();
    await measure('an answer and "Next"', answer, { same: ['took'], components: { HomeTabs: 0 } });
    const still = { MemorizeFollow: 0, MemorizeQuestionPage: 0, HeaderMemorizeFollow: 0 };
    await measure('three ticks of the countdown', () => page.waitForTimeout(3000), { components: still });
  },
};
