/*
 * Changes the answers of one active lesson ten times through the app's own dispatch, and measures
 * that with 20 and with 2,000 lessons.
 */
import type { Scenes } from '../scenes';

/** What the store, its storage and the synchronisation cost, without a screen that shows the change. */
export const scenes: Scenes = {
  lessons: [20, 2000],
  async play({ page, measure }) {
    const answer = (startTimeStamp: number) => {
      meridane.getDispatch()((dispatch, getState) => {
        const [record] = Object.values(getState().lessonsActive.lessonsActive);
        if (!record) throw new Error('The learner has no record');
        const answers = [{ _questionId: 'question', values: [1], startTimeStamp }];
        dispatch({ type: 'UPDATE_ACTIVE_LESSON', payload: { ...record, answers }, timestamp: Date.now() });
      });
    };
    const answerTenTimes = async () => {
      for (let turn = 0; turn < 10; turn++) {
        // `turn` becomes `startTimeStamp`, from 0 to 9, so each answer differs from the one
        // before.
        await page.evaluate(answer, turn);
        // The pauses count too: ten of 500 ms put at least five seconds into the step.
        await page.waitForTimeout(500);
      }
    };
    await measure('ten answers', answerTenTimes, { same: ['drawn'] });
  },
};
