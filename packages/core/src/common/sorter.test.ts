/*
 * Checks two promises of `sorter`: it reuses an earlier order while the keys stay equal, and its
 * memory of earlier lists doesn't keep replaced entries alive. The first is measured by counting
 * calls of `compare`, the second by forcing a garbage collection.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { expect, it, vi } from 'vitest';
import { sorter } from './sorter';

/**
 * By rank the ids are 1, 3, 2, 0, 4; the two of rank 1 keep their order.
 */
const list = [3, 1, 2, 1, 5].map((rank, id) => ({ id, rank }));
const changed = (at: number, rank = list[at].rank) =>
  list.map((entry, i) => (i === at ? { ...entry, rank } : entry));

it.each([
  ['a new copy of the first entry', changed(0), [1, 3, 2, 0, 4], false],
  ['a new copy of the last entry', changed(4), [1, 3, 2, 0, 4], false],
  ['an entry with another key', changed(2, 9), [1, 3, 0, 4, 2], true],
  ['an entry less', list.slice(1), [1, 3, 2, 4], true],
  ['equal entries the other way round', [0, 3, 2, 1, 4].map((i) => list[i]), [3, 1, 2, 0, 4], false],
])('sorts a list again only when it must: %s', (_name, next, ids, isSortedAgain) => {
  const compare = vi.fn((a: number, b: number) => a - b);
  const sort = sorter(({ rank }: { readonly rank: number }) => rank, compare);
  sort(list);
  compare.mockClear();
  const sorted = sort(next);
  expect(sorted.map(({ id }) => id)).toEqual(ids);
  expect(sorted.every((entry) => next.includes(entry))).toBe(true);
  // Finding out that a key differs costs one call for each end of the list, so two at most;
  // sorting these four or five entries takes more.
  expect(compare.mock.calls.length > 2).toBe(isSortedAgain);
});

it('keeps no entry that was replaced, while others of its list are still there', async () => {
  setFlagsFromString('--expose-gc');
  const sort = sorter(
    ({ rank }: { readonly rank: number }) => rank,
    (a, b) => a - b,
  );
  const ends = [{ rank: 1 }, { rank: 3 }];
  const sortOnce = () => {
    const replaced = { rank: 2 };
    sort([ends[0], replaced, ends[1]]);
    return new WeakRef(replaced);
  };
  // Made inside a function of its own, so that no variable here still holds the entry.
  const replaced = sortOnce();
  // Until then the engine itself holds what a weak reference names.
  await new Promise(setImmediate);
  runInNewContext('gc')();
  expect(replaced.deref()).toBeUndefined();
  expect(sort(ends)).toEqual(ends);
});
