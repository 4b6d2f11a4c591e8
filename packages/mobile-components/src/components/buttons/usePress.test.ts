/*
 * Checks how far a quick second touch must lie from the first to count on another control.
 */
import { expect, test } from 'vitest';
import { isHeard } from './usePress';

// The limit is 24: 20 is within it, 38 beyond.
test.each([
  ['the button that has come to lie under the finger', 20, false],
  ['"Confirm" beside the chosen answer', 38, true],
])('a second touch on %s', (_, distance, isMeant) => {
  expect(isHeard('first', { x: 100, y: 500, time: 10_000 })).toBe(true);
  expect(isHeard('second', { x: 100, y: 500 + distance, time: 10_350 })).toBe(isMeant);
});
