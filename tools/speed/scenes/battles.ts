/*
 * Measures the battles page for a learner with 1,000 battles: opening it, changing to the
 * concluded ones, polling, and the face-off before a new battle. The scenes build on each other,
 * as each starts on the page that the steps before it left. What happens between two measurements
 * only leads to the next one and doesn't count.
 */
import { battle, toolDuel } from '../../../server/src/content/additions/battles';
import { maya, ruth, theo } from '../../../server/src/content/people';
import type { Scenes } from '../scenes';

/** A third each: her turn, concluded, and the opponent's turn. */
const battles = Array.from({ length: 1000 }, (_, number) =>
  battle(
    number,
    toolDuel,
    [maya, number % 3 === 0 ? { chapters: 1 } : { mistakes: number % 2 }],
    number % 3 === 2 ? [ruth, { chapters: 0 }] : [theo, {}],
  ),
);

export const scenes: Scenes = {
  lessons: [20],
  fromSample: [toolDuel.title],
  // Takes the place of the generated content's battles, of which there are none.
  content: (large) => ({ ...large, battles }),
  async play({ page, measure, sees, tap }) {
    const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
    const tab = (name: string) => page.getByRole('tab', { name }).click();
    const row = '[data-testid=battle]';
    await press(/^Menu/);
    await page.waitForTimeout(1000);
    const open = () => tap(page.getByRole('button', { name: /^Battles/ }).first());
    await measure('the page opens', open, { until: 'Théo Marchand', took: 400, requests: 0, row, rows: 70 });
    const concluded = async () => {
      await tab('Completed');
      await page.waitForTimeout(2000);
    };
    // A third of the battles are concluded, 333, so the list can't mount them all and stay within
    // 140.
    await measure('the concluded ones', concluded, { row, rows: 140, components: { Outcome: 140 } });

    await tab('Waiting');
    await press(/Ruth/);
    await sees('A notification will be sent');
    // Lets the page come to rest, so that a late drawing isn't taken for one that a poll caused.
    await page.waitForTimeout(5000);
    await measure('polls that bring nothing new', () => page.waitForTimeout(5000), { drawn: 0 });

    // The function runs inside the page and can't see this file's variables, so the id is handed
    // over.
    await page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToLesson({ _id })), toolDuel._id);
    await page.waitForTimeout(2000);
    const faceOff = async () => {
      await press('Random');
      await page.waitForTimeout(3000);
    };
    await measure('the face-off', faceOff, { components: { VersusScreen: 2, Blocks: 1, Corner: 2 } });
  },
};
