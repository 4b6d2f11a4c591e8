/*
 * Checks the geometry of the radar graph, the matching of values to spokes and the wrapping of
 * names, with small inputs worked out by hand.
 */
import { expect, it } from 'vitest';
import { angleOf, onSpokes, pointAt, sideOf, wrapName } from './radar';

it('goes round clockwise from the top', () => {
  // Four spokes give 0, 90, 180 and 270 degrees.
  const angles = [0, 1, 2, 3].map((spoke) => angleOf(spoke, 4));
  expect(angles.map(sideOf)).toEqual(['top', 'right', 'bottom', 'left']);
  // Screen y grows downwards, so the top end is 10,5. Rounding removes the tiny errors of sine and
  // cosine.
  const ends = angles.map((angle) => pointAt({ x: 10, y: 10 }, angle, 5));
  expect(ends.map(({ x, y }) => `${Math.round(x)},${Math.round(y)}`)).toEqual([
    '10,5',
    '15,10',
    '10,15',
    '5,10',
  ]);
});

it('puts each value on the spoke of its own theme', () => {
  // The values are 0, 0.25, 0.5 and 0.75. The two `a` entries go to spokes 0 and 3 in their own
  // order.
  const axeData = ['stray', 'c', 'a', 'a'].map((x, index) => ({ x, y: index / 4 }));
  const themes = ['a', 'without a value', 'c', 'a'].map((_id) => ({ _id }));
  expect(onSpokes({ axeId: 'axis', axeData }, themes)).toEqual([
    { spoke: 0, value: 0.5 },
    { spoke: 2, value: 0.25 },
    { spoke: 3, value: 0.75 },
  ]);
});

it.each([
  ['Communication interpersonnelle avancée', ['Communication', 'interpersonnelle']],
  [' Team work, leadership', ['Team work', 'leadership']],
  ['Fifteen letters and so on', ['Fifteen letters', 'and so on']],
  [
    ['One', 'Two'],
    ['One', 'Two'],
  ],
  [undefined, []],
])('wraps %j', (name, lines) => {
  expect(wrapName(name)).toEqual(lines);
});
