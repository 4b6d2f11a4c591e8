/*
 * Plays one lesson whose chapters are rebuilt to hold a short page, a scratch card, a long text
 * and an infographic, and measures each as the learner moves on. The order of the pages matters:
 * every `Next` leads to the page that the following scene needs. Apart from the first scene, which
 * has a time limit, the scenes demand that touching or listening doesn't draw components again.
 */
import { opening } from '../../../server/src/content/additions/pages';
import { picture } from '../../../server/src/content/pictures';
import type { Chapter } from '../../../server/src/content/types';
import { drag } from '../../../tests/finger';
import { openLesson } from '../../../tests/lessons';
import type { Scenes } from '../scenes';

/**
 * Starts with an empty line, so that each repetition is a paragraph of its own. `padEnd` cuts the
 * last one off at 3,000 characters, and leaves a longer text as it is.
 */
const PARAGRAPH = `\n\n${'Some **strong** words among plain ones make a sentence of the usual length. '.repeat(4)}`;

/** The sample's scratch card, then its text grown to 3,000 characters, then an infographic. */
const reworked = ({ content = '', contentPages = [], ...chapter }: Chapter): Chapter => ({
  ...chapter,
  content: 'A short first page',
  contentPages: [
    ...contentPages.filter(({ type }) => type === 'scratch-card'),
    {
      _id: 'long',
      type: 'standard',
      name: 'Long',
      icons: chapter.icons,
      content: content.padEnd(3000, PARAGRAPH),
    },
    { _id: 'layers', type: 'infographie', name: 'Layers', icons: picture('compost-layers') },
  ],
});

/**
 * Other components may still be drawn while the sound plays.
 */
const NO_OTHER_PART = { MDRender: 0, StandardPageBody: 0, AudioPlayer: 0 };

export const scenes: Scenes = {
  content: (large) => ({
    ...large,
    lessons: [{ ...opening, chapters: opening.chapters?.map(reworked) }, ...large.lessons],
  }),
  async play({ page, measure, sees, tap }) {
    const press = async (name: string) => {
      await page.getByRole('button', { name, exact: true }).first().click();
      await page.waitForTimeout(700);
    };
    await openLesson(page, opening._id);
    await sees('A short first page');
    await page.waitForTimeout(2000);

    // A page is drawn when the one before it comes into view.
    const draw = async () => {
      await tap(page.getByRole('button', { name: 'Next', exact: true }));
      // The long page is still out of sight here, behind the scratch card, but `textContent` finds
      // its text as soon as it is in the document.
      await page.waitForFunction(() => document.body.textContent.includes('Before the first customer'));
    };
    await measure('a page of 3,000 characters is drawn', draw, { took: 400 });

    await page.waitForTimeout(2000);
    const rub = () => drag(page.getByTestId('scratchCard.cover'), { by: 'finger', x: 150, y: 100 });
    await measure('a card is rubbed', rub, { drawn: 0 });

    await press('Next');
    await press('Play');
    await sees('/ 00:06');
    await measure('a sound plays', () => page.waitForTimeout(2000), { components: NO_OTHER_PART });

    await press('Next');
    // Two fingers at once need the browser's own protocol, as Playwright's touchscreen only taps
    // with one.
    const screen = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove', apart: number) =>
      screen.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: [-1, 1].map((side, id) => ({ x: 195 + side * apart, y: 400, id })),
      });
    // The fingers go down before the measurement, so that what this draws doesn't count. Each
    // keeps its `id`, which ties the later moves to it.
    await touch('touchStart', 30);
    const pinch = async () => {
      // 29 moves spread the fingers from 68 to 292 points apart, around the middle at 195.
      for (let apart = 34; apart < 150; apart += 4) await touch('touchMove', apart);
    };
    await measure('an infographic is pinched', pinch, { drawn: 0 });
  },
};
