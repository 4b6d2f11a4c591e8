import { expect, test } from 'vitest';
import { nbSquaresShown } from './squares';

test.each([
  [300, 7, 7],
  [300, 8, 6],
  [293, 7, 7],
  [292, 7, 5],
  [34, 3, 0],
])('a strip %i wide shows of %i lessons %i', (width, lessons, shown) => {
  expect(nbSquaresShown(width, lessons)).toBe(shown);
});
