import { expect, it } from 'vitest';
import { type Cells, rubbed, rubbedPercent, UNRUBBED } from './rubbing';

const across = (cells: Cells, y: number) => rubbed(cells, { x: 0, y }, { x: 1, y }, 1 / 8);

it('counts the whole way of a fast finger, and the same place only once', () => {
  const once = across(UNRUBBED, 1 / 8);
  expect(rubbedPercent(once)).toBe(25);
  expect(rubbedPercent(across(once, 1 / 8))).toBe(25);
  expect(rubbedPercent(across(once, 1 / 4))).toBe(37.5);
});

it('takes a disc off under a finger that rests', () => {
  const middle = { x: 0.5, y: 0.5 };
  expect(rubbedPercent(rubbed(UNRUBBED, middle, middle, 0.5))).toBeCloseTo(79, 0);
});
