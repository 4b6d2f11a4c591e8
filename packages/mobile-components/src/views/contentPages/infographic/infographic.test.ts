import { expect, it } from 'vitest';
import { imageSize } from './imageSize';
import { movedBy, scaledBy, UNZOOMED } from './zoom';

it.each([
  ['a tall one upright', [900, 2700], [400, 700], true, false, [400, 1200]],
  ['a wide one on its side', [900, 600], [800, 400], false, false, [600, 400]],
  ['a panorama on its side', [4000, 500], [800, 400], false, false, [800, 100]],
  ['any on a large screen on its side', [900, 600], [650, 700], false, true, [650, 700]],
] as const)('sizes %s', (_name, picture, area, isPortrait, isLarge, expected) => {
  const size = ([width, height]: readonly [number, number]) => ({ width, height });
  expect(imageSize(size(picture), size(area), isPortrait, isLarge)).toEqual(size(expected));
});

it('zooms about the fingers up to three times, and leaves no gap at an edge', () => {
  const box = { width: 400, height: 600 };
  const zoomed = scaledBy(scaledBy(UNZOOMED, 2, 100, 200, box), 5, 100, 200, box);
  expect(zoomed).toEqual({ x: -200, y: -400, scale: 3 });
  expect(movedBy(zoomed, 5000, -5000, box)).toEqual({ x: 0, y: -1200, scale: 3 });
  expect(scaledBy(zoomed, 0.1, 390, 10, box)).toEqual(UNZOOMED);
});
