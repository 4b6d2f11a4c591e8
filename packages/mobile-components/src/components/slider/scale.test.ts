import { expect, test } from 'vitest';
import { allowedValue, nearestThumb, placeOf, type Scale } from './scale';

const scale: Scale = { min: 0, max: 3.05, step: 0.2, length: 100, minGap: 0.4 };

test.each([
  ['a step, without rounding dust', 0.63, 0, [1], 0.6],
  ['the start', -4, 0, [1], 0],
  ['an end that lies between steps', 3.06, 0, [1], 3.05],
  ['clear of the thumb above', 2.9, 0, [1, 2], 1.6],
  ['clear of the thumb below', 0, 1, [1, 2], 1.4],
])('a thumb stops at %s', (_, wanted, thumb, values, expected) => {
  expect(allowedValue(wanted, thumb, values, scale)).toBe(expected);
});

test('a scale without extent, or a value that is no number, puts the thumb at the start', () => {
  expect(placeOf(0, { ...scale, max: 0 })).toBe(0);
  expect(placeOf(Number.NaN, scale)).toBe(0);
});

test('two thumbs at one end come apart, on whichever side they are touched', () => {
  expect(nearestThumb(110, [3.05, 3.05], scale)).toBe(0);
  expect(nearestThumb(-10, [0, 0], scale)).toBe(1);
});
