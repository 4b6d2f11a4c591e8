/*
 * Checks breaks, the spans in which a film holds one picture while a text is shown: where they
 * open, where a move puts them, and what saving or deleting does to timeline and overlays. Nearly
 * all cases start from `plain`, or from `broken`, which is `plain` with a break of three seconds
 * and so lasts 12.6 s. Times are in milliseconds.
 */
import { expect, test } from 'vitest';
import { withVideoMetaData } from '../edits';
import type { TipOverlay, TipRecord } from '../records';
import {
  type Break,
  getTipsWithBreak,
  getTipsWithoutBreak,
  isInsideBreak,
  moveBreak,
  openBreak,
} from './breaks';
import { createTextAt, withOverlayText } from './overlayEdits';
import { getTipVideoOverlays } from './overlays';
import { getTipsTimeline } from './timeline';
import { getTipsWithAssociatedColorInTimeline, getTipsWithOverlay } from './timelineEdits';

const text = (cid: string, startPos: number, endPos: number): TipOverlay => ({
  cid,
  startPos,
  endPos,
  content: { value: cid, layoutModel: 'simple-top' },
});

/** Two clips, 9.6 s in all. */
const plain = getTipsWithAssociatedColorInTimeline(
  withVideoMetaData(
    { cid: 'tip' },
    {
      timeline: [
        { cid: 'one', assetId: 'a', startPos: 0, endPos: 6000, duration: 6000 },
        { cid: 'two', assetId: 'b', startPos: 1000, endPos: 4600, duration: 3600 },
      ],
      overlays: [text('across', 1000, 5000), text('late', 7000, 8000)],
    },
  ),
);

/**
 * `reduce` also passes an index and the array; this wrapper keeps them from `getTipsWithOverlay`.
 */
const getTipsWithText = (tip: TipRecord, overlay: TipOverlay) => getTipsWithOverlay(tip, overlay);

const first = openBreak(plain, null, 2000);
/** With a break from 2 s to 5 s. */
const broken = getTipsWithBreak(plain, first);

/**
 * Start, end and held picture: "a4000" is clip `a` at 4000.
 */
const placeOf = ({ overlay, part }: Break) => [
  overlay.startPos,
  overlay.endPos,
  `${part.assetId}${part.startPos}`,
];
/**
 * "a2000+3000" is clip `a` from 2000, lasting 3000 on the timeline.
 */
const cutOf = (tip: TipRecord) =>
  getTipsTimeline(tip)?.map(({ assetId, startPos, duration }) => `${assetId}${startPos}+${duration}`);

// Starts go to the nearest full second, but not past the end of the video: 9500 would become
// 10,000 and is held at 9600. The picture there is b4600, since the second clip starts at 1000 and
// plays for 3600.
test.each([
  [undefined, plain, [0, 3000, 'a0']],
  [4400, plain, [4000, 7000, 'a4000']],
  [4500, plain, [5000, 8000, 'a5000']],
  [9500, plain, [9600, 12_600, 'b4600']],
  // Rounding must not put it into a break that begins between two seconds.
  [9600, getTipsWithBreak(plain, openBreak(plain, null, 9600)), [9600, 12_600, 'b4600']],
])('a new break at the marker %s', (marker, tip, place) => {
  expect(placeOf(openBreak(tip, null, marker))).toEqual(place);
});

// The stored break runs from 2000 to 5000, so its middle is 3500: a start of 3000 goes back to
// 2000, one of 3500 on to 5000. The length of the dropped span is kept.
test.each([
  ['goes to the start of a break that it is dropped on', [3000, 5000], [2000, 4000]],
  ['goes to its end from half-way on', [3500, 4500], [5000, 6000]],
  ['stays where there is room', [7000, 9000], [7000, 9000]],
  ['stops at the end of the video', [15_000, 17_000], [12_600, 14_600]],
] as const)('a moved break %s', (_, span, place) => {
  expect(placeOf(moveBreak(broken, openBreak(broken, null, 0), span)).slice(0, 2)).toEqual(place);
});

test('a stored break that moves holds another picture, and what it had parted is joined', () => {
  expect(cutOf(broken)).toEqual(['a0+2000', 'a2000+3000', 'a2000+4000', 'b1000+3600']);
  const moved = getTipsWithBreak(broken, moveBreak(broken, first, [7000, 9000]));
  // Clip `a` is whole again, and `b` is parted 1000 after its start, because 7000 is 1000 past the
  // cut at 6000. The held picture is therefore b2000.
  expect(cutOf(moved)).toEqual(['a0+6000', 'b1000+1000', 'b2000+2000', 'b2000+2600']);
  // "late" began at 7000, where the break now stands, and moves on by its 2000; "across" ends
  // before it and has its old span back.
  expect(getTipVideoOverlays(moved).map(({ startPos, endPos }) => [startPos, endPos])).toEqual([
    [1000, 5000],
    [9000, 10_000],
    [7000, 9000],
  ]);
});

test('a break at the end of a clip keeps its picture when only its length changes', () => {
  const atCut = openBreak(plain, null, 6000);
  // At 6000 one clip ends and the next begins, so two pictures fit. The last one of `a` is set by
  // hand, and shortening the break must not swap it for the first of `b`.
  const held = { ...atCut, part: { ...atCut.part, assetId: 'a', startPos: 6000, endPos: 6000 } };
  expect(placeOf(moveBreak(getTipsWithBreak(plain, held), held, [6000, 7000]))).toEqual([
    6000,
    7000,
    'a6000',
  ]);
});

test('rewording a break costs no text that lies over it', () => {
  const tip = getTipsWithOverlay(broken, text('over', 3000, 4000));
  const saved = getTipsWithBreak(tip, { ...first, overlay: withOverlayText(first.overlay, 'Look') });
  expect(getTipVideoOverlays(saved)).toContainEqual(text('over', 3000, 4000));
});

// "beyond" spans the whole break and changes with its length: two seconds more move its end from
// 6000 to 8000. "over" starts 1000 into the break and goes along with it: for a break at 9000 it
// starts at 10,000.
test.each([
  ['longer', [2000, 7000], [3000, 5000], [1000, 8000]],
  ['shorter', [2000, 4000], [3000, 4000], [1000, 5000]],
  ['elsewhere', [9000, 12_000], [10_000, 12_000], [1000, 3000]],
] as const)('texts over a break stay when it is %s, cut to its span', (_, span, over, beyond) => {
  const texts = [text('over', 3000, 5000), text('beyond', 1000, 6000)];
  const tip = texts.reduce(getTipsWithText, broken);
  const saved = getTipVideoOverlays(
    getTipsWithBreak(tip, moveBreak(tip, openBreak(tip, first.overlay), span)),
  );
  expect(saved).toContainEqual(text('over', over[0], over[1]));
  expect(saved).toContainEqual(text('beyond', beyond[0], beyond[1]));
});

test('deleting a break leaves the tip as it was', () => {
  // Compares the whole tip, so the parted clip must be joined and the shifted texts must be back
  // in place.
  expect(getTipsWithoutBreak(broken, first)).toEqual(plain);
});

test('the first instant of a break is not inside it', () => {
  expect([2000, 2200, 5000].map((time) => isInsideBreak(broken, time))).toEqual([false, true, false]);
});

test('a new text ends with the video at the latest', () => {
  // From 8000 a text of three seconds would last until 11,000, so it is cut at 9600.
  expect([undefined, 8000, 9600].map((at) => createTextAt(plain, at).endPos)).toEqual([3000, 9600, 9600]);
});
