/*
 * Checks the sums behind the card grid: how many cells fit in a line, how far apart they stand,
 * and which of them go without a margin.
 */
import { expect, test } from 'vitest';
import { getMaxNbrOfItems } from '../lessons/square';
import { getItemInfos, getItemMarginStyle } from './grid';

// For 728: 728 / (170 + 6) is 4.136, so four cells. The remaining 0.136 × 170, shared by three
// gaps, gives 7.727, and 6 × 5 / 4 adds 7.5, together 15.227.
test.each([
  [728, 4, 15.227],
  [984, 5, 32.314],
  [1160, 6, 27.091],
  // Too narrow for two.
  [351, 1, 6],
  [120, 1, 6],
])('a line %d wide holds %d cells, %d apart', (width, itemNbrPerLine, itemMargin) => {
  expect(getItemInfos(width, 170, 6)).toEqual({ itemNbrPerLine, itemMargin: expect.closeTo(itemMargin, 3) });
});

test('there is no grid as long as there is no width', () => {
  expect(getItemInfos(0, 170, 6)).toEqual({});
  expect(getItemInfos(undefined, 170, 6)).toEqual({});
});

// Ten cells in lines of four leave two for the last line, 8 and 9. Eight leave no remainder, so
// the last line is a full one.
test.each([
  { nbrOfItems: 10, itemNbrPerLine: 4, firstOfLine: [0, 4, 8], lastLine: [8, 9] },
  { nbrOfItems: 8, itemNbrPerLine: 4, firstOfLine: [0, 4], lastLine: [4, 5, 6, 7] },
  { nbrOfItems: 3, itemNbrPerLine: 1, firstOfLine: [0, 1, 2], lastLine: [2] },
])(
  '$nbrOfItems cells, $itemNbrPerLine in a line',
  ({ nbrOfItems, itemNbrPerLine, firstOfLine, lastLine }) => {
    const cells = Array.from({ length: nbrOfItems }, (_, itemIdx) => ({
      itemIdx,
      ...getItemMarginStyle({ itemIdx, itemNbrPerLine, itemMargin: 7, nbrOfItems }),
    }));
    // The margin of 7 is not zero, so a zero marks a cell at the edge.
    const without = (margin: 'marginLeft' | 'marginBottom') =>
      cells.filter((cell) => cell[margin] === 0).map(({ itemIdx }) => itemIdx);
    expect(without('marginLeft')).toEqual(firstOfLine);
    expect(without('marginBottom')).toEqual(lastLine);
  },
);

// Two squares need 170 + 12 + 170 = 352; at 351 there is room for one.
test.each([
  [169, 0],
  [170, 1],
  [351, 1],
  [352, 2],
  [700, 3],
])('%d is wide enough for %d squares', (width, count) => {
  expect(getMaxNbrOfItems({ width, marginBetween: 12 })).toBe(count);
});
