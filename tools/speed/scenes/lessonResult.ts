import type { Scenes } from '../scenes';

const TITLE = 'Cutting roses back in March';

/** The card before a lesson and the screen after it. */
export const scenes: Scenes = {
  lessons: [20, 2000],
  fromSample: [TITLE],
  async play({ page, server, measure }) {
    const _id = server.state.content.lessons.find(({ title }) => title === TITLE)?._id ?? '';
    const openCard = () =>
      page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToStartLesson({ _id })), _id);
    // The page waits for neither answer, and their drawing would be counted by chance.
    let release = () => {};
    const until = new Promise<void>((resolve) => {
      release = resolve;
    });
    server.disturb('GET /user/lessons/*/*', { kind: 'delay', until });
    await measure('the start page opens', openCard, {
      until: 'Customers ask one thing in spring',
      took: 400,
      requests: 2,
      same: ['drawn'],
    });
    release();

    await page.getByRole('button', { name: 'Start', exact: true }).click();
    await page.waitForTimeout(5000);
    // Answers that come in meanwhile would be counted by chance.
    await page.context().setOffline(true);
    const finish = () =>
      page.evaluate((_id) => meridane.getDispatch()(meridane.actions.finishChallenge({ _id })), _id);
    await measure('the finish screen opens', finish, {
      until: 'Capsule completed!',
      took: 400,
      same: ['drawn'],
    });
  },
};
