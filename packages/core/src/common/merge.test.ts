import { expect, it } from 'vitest';
import { mergeDeep } from './merge';

it('merges the entries of lists by what they are about, and keeps none that the received list has lost', () => {
  const film = (...entries: object[]) => ({ video: entries });
  expect(mergeDeep<object>(film({ file: 'own' }), film({ url: 'u' }))).toEqual(
    film({ file: 'own', url: 'u' }),
  );
  expect(mergeDeep<object>(film({ file: 'own' }, {}), film({ url: 'u' }))).toEqual(film({ url: 'u' }));
  const kept = {
    steps: [
      { _id: 'a', text: 'A' },
      { _id: 'b', text: 'B' },
    ],
    tags: ['x', 'y'],
    rank: 1,
  };
  const received = { steps: [{ _id: 'c' }, { _id: 'b', done: true }], tags: ['y'] };
  expect(mergeDeep<object>(kept, received)).toEqual({
    steps: [{ _id: 'c' }, { _id: 'b', text: 'B', done: true }],
    tags: ['y'],
    rank: 1,
  });
  expect(mergeDeep(kept, structuredClone(kept))).toBe(kept);
});
