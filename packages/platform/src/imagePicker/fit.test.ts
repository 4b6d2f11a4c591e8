/*
 * Checks which crop and resize `fit` finds for a picture and the size asked for. A step missing
 * from a row's expectation must be missing from the result too.
 */
import { expect, test } from 'vitest';
import { fit } from './fit';

const photo = { width: 4000, height: 3000 };
const square = { width: 800, height: 800, cropping: true };

// For the odd part, the scale is min(1001 / 3, 750 / 4) = 187.5. The width of 562.5 rounds up to
// 563, and (1001 - 563) / 2 gives 219, so the part ends at 782, within the 1001.
test.each([
  ['the middle of a photo', photo, square, { crop: [500, 0, 3000, 3000], resize: [800, 800] }],
  ['a small picture grows', { width: 400, height: 400 }, square, { resize: [800, 800] }],
  ['nothing to do', { width: 800, height: 800 }, square, {}],
  // Half a pixel must not reach over the edge.
  [
    'an odd part',
    { width: 1001, height: 750 },
    { width: 3, height: 4, cropping: true },
    { crop: [219, 0, 563, 750], resize: [3, 4] },
  ],
  ['without cropping it keeps its form', photo, { width: 800, height: 800 }, { resize: [800, 600] }],
  ['and never grows', { width: 40, height: 30 }, { width: 800 }, {}],
  ['no size asked for', photo, { cropping: true }, {}],
])('%s', (_, source, options, { crop, resize }: { crop?: number[]; resize?: number[] }) => {
  const found = fit(source, options);
  expect(found.crop && [found.crop.originX, found.crop.originY, found.crop.width, found.crop.height]).toEqual(
    crop,
  );
  expect(found.resize && [found.resize.width, found.resize.height]).toEqual(resize);
});
