/*
 * Puts one tip with a long film on the server and measures its timeline: dragging the marker,
 * playing, and opening the editors for a part, a text and a break. `open` and `pull` do the
 * repeated work, and the pauses in `open` keep late drawing of one step out of the next. The part
 * and text editors are closed before the next one opens; the last stays open, as nothing follows.
 */
import { ownTips } from '../../../server/src/content/additions/ownTips';
import { drag } from '../../../tests/finger';
import type { Scenes } from '../scenes';

const [sample] = ownTips.tips ?? [];
const [film] = sample.notion.video ?? [];

/** 100 s in ten parts, with twenty texts. */
const videoMetaData = {
  assets: [{ cid: 'clip', type: 'video-generic', url: '{media}/films/lift-a-box.mp4', duration: 12_000 }],
  timeline: Array.from({ length: 10 }, (_, n) => ({
    cid: `part${n}`,
    assetId: 'clip',
    startPos: 0,
    endPos: 10_000,
    duration: 10_000,
  })),
  overlays: Array.from({ length: 20 }, (_, n) => ({
    cid: `text${n}`,
    startPos: 5000 * n,
    endPos: 5000 * n + 4000,
    content: { layoutModel: 'simple-top', value: `Step ${n + 1}` },
  })),
};

/**
 * Steps spread this first, and a later key replaces its 0, as `TimelineOverlayItem: 1` does when a
 * text is shortened.
 */
const AT_REST = { FrameStrip: 0, TimelinePartItem: 0, TimelineDurationBar: 0, TimelineOverlayItem: 0 };
const OPENING = { took: 400, row: 'video', rows: 1 };

/** Cutting a long tip. */
export const scenes: Scenes = {
  lessons: [20],
  // One tip replaces all those of the large content. Each of its parts plays the first 10 s of the
  // same 12 s clip, and the last text runs from 95 s to 99 s, within the 100 s of the whole.
  content: (large) => ({
    ...large,
    tips: [
      {
        ...sample,

        notion: { ...sample.notion, video: [{ ...film, videoMetaData }] },
      },
    ],
  }),
  async play({ page, measure, tap }) {
    const button = (name: string) => page.getByRole('button', { name, exact: true });
    const pull = (name: string) => drag(page.getByRole('slider', { name }), { by: 'mouse', x: 110 });
    const rest = () => page.waitForTimeout(2000);
    const open = async (editor: string, control: string, title: string) => {
      await rest();
      // `tap` hovers before it presses, and time counts from the press, so `took` leaves out what
      // the hover draws.
      await measure(`the ${editor} editor opens`, () => tap(button(control)), { ...OPENING, until: title });
      await rest();
    };
    await page.evaluate(() => meridane.getDispatch()(meridane.actions.goToOwnTips()));
    await page.getByRole('button', { name: sample.notion.name }).click();
    // The tenth part is the last, so its button tells that the timeline has its parts.
    await button('Video sequence edit, 10').waitFor({ timeout: 60_000 });
    await rest();

    await measure('the marker is dragged', () => pull('Position'), {
      components: { ...AT_REST, TimelineHome: 2 },
    });
    await button('Play').press('Enter');
    await measure('two seconds of playing', rest, { components: AT_REST });
    await button('Pause').press('Enter');

    await open('part', 'Video sequence edit, 1', 'Video sequence edit');
    await measure('a part is trimmed by two seconds', () => pull('Start'), {
      components: { ...AT_REST, TimelinePartEditForm: 2 },
    });
    await button('Close').click();
    await open('text', 'Edit text, Step 1', 'Edit text');
    await measure('a text is shortened', () => pull('Start'), {
      components: { ...AT_REST, TimelineOverlayItem: 1, OverlayEditPanel: 2 },
    });
    await button('Close').click();
    await open('break', 'Break', 'Edit break');
  },
};
