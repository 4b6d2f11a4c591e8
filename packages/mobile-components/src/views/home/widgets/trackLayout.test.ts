import { expect, test } from 'vitest';
import { getTrackLayout } from './trackLayout';

test.each([
  [0, undefined],
  [900, { itemNbrPerLine: 4, size: 207, itemMargin: 24 }],
  [1000, { itemNbrPerLine: 5, size: 187, itemMargin: 16.25 }],
  [1200, { itemNbrPerLine: 6, size: 180, itemMargin: 24 }],
])('the cards of tracks fill a width of %d', (width, layout) => {
  expect(getTrackLayout(width)).toEqual(layout);
});
