/*
 * Checks the edits and lookups of the timeline on small tips whose numbers can be followed by
 * hand. A tip is built from parts and texts, one edit is applied, and the result is read back as
 * short strings for the parts and pairs of positions for the texts. The main concern is that texts
 * stay with the pictures they were placed on while parts are added, cut or taken away. Part spans
 * are positions in the clip, text spans are positions in the tip.
 */
import { describe, expect, it } from 'vitest';
import { createNewTip, createTipOverlay, createTipTimeline } from '../factories';
import { TIPS_TIMELINE_COLORS, type TipOverlay, type TipRecord, type TipTimelinePart } from '../records';
import { getTipsFrameList } from './assets';
import { getTipVideoOverlays } from './overlays';
import * as lookups from './timeline';
import * as edits from './timelineEdits';

type Span = readonly [from: number, to: number];

/** A part that plays a stretch of a clip at the clip's own speed. */
const part = (cid: string, [startPos, endPos]: Span): TipTimelinePart =>
  createTipTimeline({ cid, assetId: 'clip', startPos, endPos, duration: endPos - startPos });
/**
 * Equal start and end make the speed ratio 0, which is how a held picture is told from a playing
 * one; only `duration` says how long it lasts.
 */
const still = (cid: string, at: number, duration: number): TipTimelinePart =>
  createTipTimeline({ cid, assetId: 'clip', startPos: at, endPos: at, duration });
/**
 * With a part's cid as second argument the text is an insert, tied to that part; without it, a
 * simple text.
 */
const text = ([startPos, endPos]: Span, linkedTimelinePart?: string): TipOverlay =>
  createTipOverlay({
    startPos,
    endPos,
    content: { value: 'Hi', layoutModel: 'simple-top' },
    linkedTimelinePart,
  });

const tipOf = (timeline: readonly TipTimelinePart[], overlays: readonly TipOverlay[] = []): TipRecord => ({
  ...createNewTip(),
  notion: { video: [{ videoMetaData: { timeline, overlays } }] },
});

/** Each part as the stretch that it plays; a still picture as the time that it is held. */
const partsOf = (tip: TipRecord) =>
  (lookups.getTipsTimeline(tip) ?? []).map(({ startPos, endPos, duration }) =>
    startPos === endPos ? `${duration} of ${startPos}` : `${startPos}-${endPos}`,
  );
const textsOf = (tip: TipRecord) =>
  getTipVideoOverlays(tip).map(({ startPos, endPos }) => [startPos, endPos]);

describe('a part put into the timeline', () => {
  const whole = [part('a', [0, 10000])];
  const added = [part('new', [0, 3000])];

  // At 4000 the text from 3000 to 5000 is split: one second stays at 3000-4000, the other moves
  // behind the new three seconds to 7000-8000. At 10000 and beyond, the part is appended and no
  // text moves. A position that is not a number changes nothing.
  it.each<[number, readonly string[], readonly Span[]]>([
    [
      4000,
      ['0-4000', '0-3000', '4000-10000'],
      [
        [3000, 4000],
        [7000, 8000],
        [11000, 13000],
      ],
    ],
    [
      0,
      ['0-3000', '0-10000'],
      [
        [6000, 8000],
        [11000, 13000],
      ],
    ],
    [
      10000,
      ['0-10000', '0-3000'],
      [
        [3000, 5000],
        [8000, 10000],
      ],
    ],
    [
      11000,
      ['0-10000', '0-3000'],
      [
        [3000, 5000],
        [8000, 10000],
      ],
    ],
    [
      Number.NaN,
      ['0-10000'],
      [
        [3000, 5000],
        [8000, 10000],
      ],
    ],
  ])('at %i moves or cuts the texts behind it', (position, parts, texts) => {
    const tip = tipOf(whole, [text([3000, 5000]), text([8000, 10000])]);
    const longer = edits.getTipsWithTimelinePartsInsertedAtPos(tip, added, position);
    expect(partsOf(longer)).toEqual(parts);
    expect(textsOf(longer)).toEqual(texts);
    // The two halves of a split text need different cids, since lookups and removal go by cid and
    // would otherwise confuse them.
    const cids = getTipVideoOverlays(longer).map(({ cid }) => cid);
    expect(new Set(cids).size).toBe(cids.length);
  });

  it('leaves no trace once it is taken out again', () => {
    const tip = tipOf(whole, [text([3000, 5000]), text([8000, 10000])]);
    const longer = edits.getTipsWithTimelinePartsInsertedAtPos(tip, added, 4000);
    // Taking the part out leaves two neighbours, 0-4000 and 4000-10000, and a text in two pieces.
    // Collapsing joins both, and the comparison with the whole tip covers the cids too.
    const again = edits.getTipsWithCollapsedData(edits.getTipsWithoutTimelinePart(longer, added[0]));
    expect(again).toEqual(tip);
  });

  // The text is divided like the picture: 1000 of the 3000 milliseconds stay in front, and 2000 go
  // on behind the new part, from 4000 to 6000.
  it('cuts a still picture into two, each with its text', () => {
    const tip = tipOf([still('break', 5000, 3000)], [text([0, 3000], 'break')]);
    const cut = edits.getTipsWithTimelinePartsInsertedAtPos(tip, added, 1000);
    expect(partsOf(cut)).toEqual(['1000 of 5000', '0-3000', '2000 of 5000']);
    expect(textsOf(cut)).toEqual([
      [0, 1000],
      [4000, 6000],
    ]);
    // Unlike playing stretches, the two halves of the break stay separate after collapsing,
    // because each has its own linked text.
    const joined = edits.getTipsWithCollapsedData(edits.getTipsWithoutTimelinePart(cut, added[0]));
    const [first, second] = lookups.getTipsTimeline(joined) ?? [];
    // Each goes with its own part.
    expect(textsOf(edits.getTipsWithoutTimelinePart(joined, first))).toEqual([[0, 2000]]);
    // Without the second half only the first text is left, still at 0-1000. Without the first, the
    // other text moves forward to 0-2000.
    expect(textsOf(edits.getTipsWithoutTimelinePart(joined, second))).toEqual([[0, 1000]]);
  });
});

// The part in the middle plays from 5000 to 15000 of the tip.
const three = [part('a', [0, 5000]), part('b', [2000, 12000]), part('c', [0, 5000])];

// A text follows the clip's pictures, not the position in the tip. With the front cut to 4000, a
// text at 6000-8000 lay over 3000-5000 of the clip; only 4000-5000 of that is still played, now at
// 5000-6000 of the tip. Whatever lies behind the part shifts by the change in length.
describe('another stretch of the clip takes its texts along', () => {
  it.each<[string, Span, Span, Span | undefined]>([
    ['the front cut: a text in what is gone', [4000, 12000], [5500, 6500], undefined],
    ['the front cut: a text that is half gone', [4000, 12000], [6000, 8000], [5000, 6000]],
    ['the front cut: a text up to the end', [4000, 12000], [12000, 15000], [10000, 13000]],
    ['the front cut: a text that goes on behind', [4000, 12000], [14000, 16000], [12000, 14000]],
    ['the front cut: a text that began before', [4000, 12000], [4000, 6000], [4000, 5000]],
    ['the front cut: a text over the whole part', [4000, 12000], [4000, 16000], [4000, 14000]],
    ['the front cut: a text behind', [4000, 12000], [15000, 16000], [13000, 14000]],
    ['the end cut: a text that is half gone', [2000, 10000], [12000, 14000], [12000, 13000]],
    ['the end cut: a text in what is gone', [2000, 10000], [13500, 14500], undefined],
    ['the end cut: a text that begins there and goes on', [2000, 10000], [14000, 15500], [13000, 13500]],
    ['the end cut: a text before', [2000, 10000], [1000, 5000], [1000, 5000]],
    ['more at the front', [0, 12000], [5000, 6000], [7000, 8000]],
    ['a stretch far behind: a text that began before', [13000, 14000], [4000, 6000], [4000, 5000]],
    ['a stretch far before: a text that began before', [0, 1000], [4000, 6000], [4000, 5000]],
  ])('%s', (_, stretch, before, after) => {
    const tip = edits.getTipsWithEditedTimelinePart(tipOf(three, [text(before)]), part('b', stretch));
    expect(partsOf(tip)).toEqual(['0-5000', stretch.join('-'), '0-5000']);
    // A text whose pictures are all gone is removed from the list, not kept with no length.
    expect(textsOf(tip)).toEqual(after ? [after] : []);
  });
});

// The part taken away plays from 5000 to 15000. A text from 4000 to 16000 keeps the second before
// and the second after it, which now meet, so it runs from 4000 to 6000 in one piece.
it.each<[Span, Span | undefined]>([
  [[5000, 15000], undefined],
  [
    [4000, 15000],
    [4000, 5000],
  ],
  [
    [14000, 17000],
    [5000, 7000],
  ],
  [
    [4000, 16000],
    [4000, 6000],
  ],
  [
    [15000, 16000],
    [5000, 6000],
  ],
  [
    [4000, 5000],
    [4000, 5000],
  ],
])('a part taken away leaves of the text %j only %j', (before, after) => {
  const tip = edits.getTipsWithoutTimelinePart(tipOf(three, [text(before)]), three[1]);
  expect(partsOf(tip)).toEqual(['0-5000', '0-5000']);
  expect(textsOf(tip)).toEqual(after ? [after] : []);
});

it('gives each part a colour as long as there are any, and keeps those given', () => {
  // The insert comes first to show that a linked part gets no colour and uses none up: the first
  // playing part still has the first colour. The twelve colours then run out before the thirteenth
  // part.
  const insert = still('insert', 0, 1000);
  const parts = Array.from({ length: 13 }, (_, i) => part(`p${i}`, [0, 1000]));
  const tip = tipOf([insert, ...parts], [text([0, 1000], 'insert')]);
  const colored = edits.getTipsWithAssociatedColorInTimeline(tip);
  expect(lookups.getTipsTimeline(colored)?.map(lookups.getTimelinePartColor)).toEqual([
    undefined,
    ...TIPS_TIMELINE_COLORS.slice(0, 12),
    undefined,
  ]);
  // With nothing left to colour, the very same object comes back, not an equal copy.
  expect(edits.getTipsWithAssociatedColorInTimeline(colored)).toBe(colored);
});

it('shows a picture for each second', () => {
  const frames = { clip: ['0', '1', '2', '3', '4'] };
  // The 2.5 seconds of `a` give two pictures, and the still at 1500 repeats picture 1 for its
  // three seconds. The last part reaches second 5 of the clip, for which the list has no picture,
  // hence undefined.
  const tip = tipOf([part('a', [3000, 5500]), still('b', 1500, 3000), part('c', [4000, 6000])]);
  expect(getTipsFrameList(frames, tip)).toEqual(['3', '4', '1', '1', '1', '4', undefined]);
});

it('finds what plays at a position, and holds the last picture beyond the end', () => {
  const tip = tipOf([part('a', [1000, 3000]), still('b', 9000, 1000)]);
  const at = (position: number) => [
    lookups.getTimelinePartAtPos(tip, position)?.cid,
    lookups.getTimeBeforeAssetAtPos(tip, position),
    lookups.getAssetPositionAtPos(tip, position),
  ];
  // Positions are first limited to 0-3000. At 2000, the border, the later part counts; 1500 is
  // 1500 into `a`, which starts at 1000 of the clip, so 2500 is shown.
  expect([-1, 1500, 2000, 3000, 4000].map(at)).toEqual([
    ['a', 0, 1000],
    ['a', 0, 2500],
    ['b', 2000, 9000],
    ['b', 2000, 9000],
    ['b', 2000, 9000],
  ]);
  // This lookup does not limit a position before the beginning, so with more than one part it
  // finds nothing there.
  expect(lookups.getTipsTimelinePartAtDuration(tip, -1)).toBeNull();
  expect(lookups.getPausedTimelinePartAtPos(tip, 3000)?.cid).toBe('b');
  // Without `a`, the still moves forward to 0-1000 and so stands at 500. Without `b`, only the
  // playing part is left, and its end at 2000 holds no still picture.
  expect(lookups.getPausedTimelinePartAtPos(tip, 500, { cid: 'a' })?.cid).toBe('b');
  expect(lookups.getPausedTimelinePartAtPos(tip, 2000, { cid: 'b' })).toBeNull();
  // The new still takes the picture shown at 1500 of the tip, which is 2500 of the clip.
  expect(edits.createTimelinePausedPartFromPos(tip, 3000, 1500)).toMatchObject({
    assetId: 'clip',
    startPos: 2500,
    endPos: 2500,
    duration: 3000,
  });
});
