/*
 * Holds `lineOf` to its limits at their very edge, by reading the verdict from the end of the
 * printed line.
 */
import { expect, test } from 'vitest';
import { lineOf, type Result } from './report';
import type { Demands } from './scenes';

const figures = { took: 300, touch: 0, task: 0, drawn: 40, requests: 2, rows: 0 };
const large = { name: 'opens', lessons: 2000, figures, components: { Row: 3, View: 9 } };
const small: Result = {
  ...large,
  lessons: 20,
  demands: {},
  figures: { ...figures, took: 200 },
  components: { Row: 2, View: 20 },
};

// A limit may be reached but not passed. In the third case, 200 ms with fewer lessons allow 300,
// so `took` passes, while `Row` grew from 2 to 3 and `View` isn't counted.
test.each<[Demands, string | undefined]>([
  [{ took: 300, requests: 2, components: { Row: 3, Header: 0 } }, undefined],
  [{ took: 299, requests: 0 }, 'took, requests'],
  [{ same: ['took', 'drawn', 'requests'] }, 'drawn without frames'],
  [{ components: { Row: 0 } }, 'Row'],
])('a scene that demands %j falls short in: %s', (demands, missed) => {
  expect(lineOf({ ...large, demands }, small).split('FALLS SHORT: ')[1]).toBe(missed);
});

test.each([
  [99, 'FALLS SHORT: took'],
  [100, "Missed only by the browser's own drawing: took"],
])('a time of 300 ms, of which the browser drew for %i, is held against 200: %s', (took, verdict) => {
  expect(
    lineOf({ ...large, demands: { took: 200 }, drawing: { took } })
      .split('  ')
      .at(-1),
  ).toBe(verdict);
});
