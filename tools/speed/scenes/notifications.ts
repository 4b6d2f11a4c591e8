/*
 * Gives one person an inbox of 2,000 entries, measures how it opens and scrolls, and then measures
 * typing on the page for suggestions. Both inbox steps share one bound of 70 rows, so a list that
 * mounted all its entries would exceed it. The scroll relies on the inbox that the step before has
 * opened.
 */
import { maya } from '../../../server/src/content/people';
import { ONE_FRAME, type Scenes, TYPING } from '../scenes';

const notifications = Array.from({ length: 2000 }, (_, index) => {
  // One hour lies between two entries, as the index is the hours argument. The last one, index
  // 1999, is dated 25 March 2025, 07:00 UTC, and is the "Notification number 2000" that the
  // opening waits for.
  const date = new Date(Date.UTC(2025, 0, 1, index)).toISOString();
  return {
    _id: `b0c5${index.toString(16).padStart(20, '0')}`,
    _userId: maya.profile._id,
    creationDate: date,
    lastUpdate: date,
    title: 'News',
    body: `Notification number ${index + 1}`,
  };
});

/** An inbox of 2,000 entries, and a question being suggested. */
export const scenes: Scenes = {
  lessons: [20, 2000],
  content: (large) => ({ ...large, notifications }),
  async play({ page, measure }) {
    const openPage = (name: 'Notifications' | 'SuggestContent') =>
      page.evaluate((name) => meridane.getDispatch()(meridane.actions.goToDrawerPage(name)), name);
    const bounded = { row: '[data-testid="inbox.entry"]', rows: 70 };
    const open = () => openPage('Notifications');
    await measure('the inbox opens', open, {
      until: 'Notification number 2000',
      took: 400,
      requests: 2,
      ...bounded,
    });
    const scroll = async () => {
      await page.mouse.move(200, 400);
      for (let turn = 0; turn < 12; turn++) {
        await page.mouse.wheel(0, 500);
        await page.waitForTimeout(200);
      }
    };
    await measure('it scrolls', scroll, bounded);

    await openPage('SuggestContent');
    // `fill` also focuses the field, so the keystrokes below land in it. The five characters of "
    // are " turn "When" into "When are ".
    await page.getByRole('textbox').first().fill('When');
    await page.waitForTimeout(1000);
    await measure('five keystrokes', () => page.keyboard.type(' are ', TYPING), {
      ...ONE_FRAME,
      components: { LessonPicker: 0 },
      same: ['drawn'],
    });
  },
};
