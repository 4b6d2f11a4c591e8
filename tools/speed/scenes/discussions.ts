/*
 * Gives one lesson 500 discussions and measures its discussion window as it opens, scrolls back,
 * takes text and takes a like. The list is built once at load by repeating the sample's
 * discussions, `content` hands it to the server's data, and `play` drives the page in one fixed
 * order. Later steps need what the earlier ones leave: an open window, a focused text box and a
 * button that is already in view.
 */
import { complaints, forum } from '../../../server/src/content/additions/forum';
import { openLesson } from '../../../tests/lessons';
import { ONE_FRAME, type Scenes, TYPING } from '../scenes';

const sample = forum.discussions ?? [];
/**
 * The sample repeats by `index % sample.length`, while id and date come from the index alone and
 * stay distinct. The fourth argument of `Date.UTC` is hours, so entry 499 has an id ending in 1f3
 * and the date 21 January 2025, 19:00 UTC. Its title is the one that the opening waits for.
 */
const discussions = Array.from({ length: 500 }, (_, index) => ({
  ...sample[index % sample.length],
  _id: `d15c${index.toString(16).padStart(20, '0')}`,
  creationDate: new Date(Date.UTC(2025, 0, 1, index)).toISOString(),
}));

/** A lesson of 500 discussions. */
export const scenes: Scenes = {
  lessons: [20],
  fromSample: [complaints.title],
  content: (large) => ({ ...large, discussions }),
  async play({ page, measure, tap }) {
    await openLesson(page, complaints._id);
    const button = page.getByRole('button', { name: 'Discussions, 500' });
    await button.waitFor();
    const bounded = { row: '[data-testid=discussion]', rows: 45 };
    // The new run has been sent.
    await page.waitForTimeout(5000);
    await measure('the window opens', () => tap(button), {
      until: discussions[499].title,
      took: 400,
      requests: 0,
      ...bounded,
    });
    const scroll = async () => {
      await page.mouse.move(200, 400);
      for (let turn = 0; turn < 12; turn++) {
        await page.mouse.wheel(0, -500);
        await page.waitForTimeout(200);
      }
    };
    await measure('it scrolls back', scroll, bounded);
    // `page.keyboard` types into whatever has the focus, so the text box needs it before the
    // keystrokes are measured.
    await page.getByRole('textbox').focus();
    // By its element: as the list scrolls, another button becomes the ninth.
    const like = await page.getByRole('button', { name: /^Like/, disabled: false }).nth(8).elementHandle();
    if (!like) throw new Error('There is nothing to like');
    // Scrolling and its aftermath are over before the measurements, so that the tap on the button
    // adds no scrolling of its own.
    await like.scrollIntoViewIfNeeded();
    await page.waitForTimeout(2000);
    const type = () => page.keyboard.type('Hello', TYPING);
    await measure('five keystrokes', type, { ...ONE_FRAME, components: { DiscussionItem: 0 } });
    await measure('a like', () => tap(like), {
      ...ONE_FRAME,
      components: { DiscussionItem: 1, LongList: 0 },
    });
  },
};
