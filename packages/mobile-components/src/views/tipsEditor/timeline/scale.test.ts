import { expect, test } from 'vitest';
import { lanesOf, offsetToFollow } from './scale';

test('texts share a lane unless they overlap, and go back to the first one with room', () => {
  const spans = {
    a: [0, 3000],
    b: [2000, 4000],
    c: [4000, 5000],
    d: [3000, 4000],
    e: [5000, 5000],
    f: [0, 9000],
    g: [9000, 9000],
    h: [9000, 9500],
  };
  const overlays = Object.entries(spans).map(([cid, [startPos, endPos]]) => ({ cid, startPos, endPos }));
  expect(lanesOf(overlays).map((lane) => lane.map(({ cid }) => cid).join(''))).toEqual(['acdg', 'beh', 'f']);
});

test.each([
  ['stays while the marker is well in sight', 0, 312, 0, undefined],
  ['goes on when it nears the far edge', 300, 320, 0, 176],
  ['stays when it moves away from the near edge', 180, 190, 176, undefined],
  ['goes back when it nears that edge', 500, 380, 300, 124],
  ['never goes before the start', 500, 100, 100, 0],
  ['goes to the start with the marker', 900, 0, 800, 0],
])('the timeline %s', (_, from, to, offset, expected) => {
  expect(offsetToFollow(from, to, offset, 400)).toBe(expected);
});
