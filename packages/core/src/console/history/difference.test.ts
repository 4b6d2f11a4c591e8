/*
 * Checks that a difference, once through JSON, leads patch to the later version, even where
 * another editor has reordered the chapters, and that a change whose chapter is missing throws.
 */
import { expect, test } from 'vitest';
import { frozen } from '../editor/testing';
import { diff, patch } from './difference';

const a = { _id: 'a', name: 'A' };
const b = { _id: 'b', name: 'B', tags: ['x', 'y'] };
const c = { _id: 'c', pages: [{ text: 'one' }, { text: 'two' }] };
const base = frozen({ title: 'Roses', chapters: [a, b, c] });

/**
 * Between equal versions delta is undefined: JSON drops the key, and patch returns the record as
 * it is.
 */
const sent = (after: object) => JSON.parse(JSON.stringify(diff(base, after)));
const withChapters = (...chapters: readonly object[]) => frozen({ ...base, chapters });

test.each<[string, object]>([
  ['nothing', base],
  ['fields that come and go', { summary: null, chapters: base.chapters }],
  ['a move, a change, an insertion and a removal', withChapters(c, { _id: 'd' }, { ...b, tags: ['y', 'z'] })],
  ['records without ids', withChapters(a, b, { ...c, pages: [{ text: 'two' }] })],
])('a difference survives the network: %s', (_, after) => {
  expect(patch(base, sent(after))).toStrictEqual(after);
});

test('a change finds its chapter where another editor has put it', () => {
  const theirs = withChapters(c, b, a);
  const renamed = { ...a, name: 'New' };
  // The rename stands at key 0 of the delta, but its id 'a' leads patch to position 2 of their
  // list.
  expect(patch(theirs, sent(withChapters(renamed, b, c))).chapters).toEqual([c, b, renamed]);
  expect(patch(theirs, sent(withChapters(b, c))).chapters).toEqual([c, b]);
});

test('a plain value is overwritten, but a missing chapter does not fit', () => {
  expect(patch({ ...base, title: 'Theirs' }, sent({ ...base, title: 'Ours' })).title).toBe('Ours');
  // Without 'a', positionOf gives -1, which patchList refuses for a change and a removal alike.
  expect(() => patch(withChapters(b, c), sent(withChapters({ ...a, name: 'New' }, b, c)))).toThrow();
  expect(() => patch(withChapters(b, c), sent(withChapters(b, c)))).toThrow();
});

test('moving a chapter of a 100 kB lesson takes under 2 kB', () => {
  const chapters = Array.from({ length: 50 }, (_, i) => ({
    _id: `chapter ${i}`,
    content: 'Text '.repeat(400),
  }));
  // The delta of a move holds positions, not the 2,000 characters of the chapter.
  const moved = [...chapters.slice(1), ...chapters.slice(0, 1)];
  expect(JSON.stringify(diff({ chapters }, { chapters: moved })).length).toBeLessThan(2000);
});
