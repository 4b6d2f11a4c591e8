/*
 * Measures a first start step by step, from an empty browser through login and downloads to rest,
 * then three reloads. Each step begins where the last one ended, so their order matters.
 */
import type { Scenes } from '../scenes';
import { allLessonsArrive, comeToRest, logInAsLearner } from '../stage';

/**
 * `beforeStart` makes `perform` skip its own visit and login, so that `play` can time them.
 */
export const scenes: Scenes = {
  beforeStart: true,
  async play({ page, server, measure, sees }) {
    await measure('first start, until the login', async () => {
      await page.goto(server.url);
      await sees('I am not a collaborator');
    });
    await measure('login, until the home page', () => logInAsLearner(page, server));
    await measure('all lessons arrive', () => allLessonsArrive(page));
    await measure('ten seconds of downloads', () => page.waitForTimeout(10_000));
    await comeToRest(page);
    await measure('ten seconds at rest', () => page.waitForTimeout(10_000));
    for (const turn of ['first', 'second', 'third']) {
      await measure(`${turn} restart, until the home page`, async () => {
        await page.reload();
        await sees('For me');
      });
      await page.waitForTimeout(5000);
    }
  },
};
