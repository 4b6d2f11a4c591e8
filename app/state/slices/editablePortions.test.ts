/*
 * Applies the same sets and removals to one plain draft and to one kept in portions, and expects
 * equal answers after each step and equal entries in equal order at the end. The result of each
 * round is the start of the next.
 */
import { expect, test } from 'vitest';
import { editable } from './editable';
import { editablePortions } from './editablePortions';

test.each([1, 40, 2000])('portions hold what one collection would, with %i changes at a time', (count) => {
  const first = Array.from({ length: 3000 }, (_, i) => [`file ${i}`, i] as const);
  const start = editablePortions<number>([]);
  for (const [key, value] of first) start.set(key, value);
  let one: Readonly<Record<string, number>> = Object.fromEntries(first);
  let portions = start.records();
  let seed = 1;
  const chance = (limit: number) => {
    // The fixed seed makes each run repeat the same keys, and the product stays below 2^53, so it
    // is exact.
    seed = (seed * 48_271) % 2_147_483_647;
    return seed % limit;
  };
  for (let change = 0; change < 1000 + count; change += count) {
    const drafts = [editable(one), editablePortions(portions)] as const;
    for (let i = 0; i < count; i++) {
      // Numbers from 3000 to 3999 are not in the start collection, so some changes add records.
      const key = `file ${chance(4000)}`;
      const goes = chance(3) === 0;
      for (const draft of drafts) goes ? draft.remove(key) : draft.set(key, change + i);
      expect(drafts[1].get(key)).toBe(drafts[0].get(key));
    }
    one = drafts[0].records();
    portions = drafts[1].records();
  }
  expect(portions.length).toBeGreaterThan(1);
  expect(portions.flatMap(Object.entries)).toEqual(Object.entries(one));
});
