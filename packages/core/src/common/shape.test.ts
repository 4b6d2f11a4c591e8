/*
 * Runs `shaped` over one description that uses most of the kinds './shape' offers. Each row of the
 * table lays a few odd fields over a sound record and gives the fields that should result. The
 * last two tests cover the identity of an untouched record and the note about a missing needed
 * field.
 */
import { expect, test } from 'vitest';
import { byKey, needed, oneOf, orEmpty, type ShapeOf, shaped, translated } from './shape';

interface Course {
  readonly _id: string;
  readonly title?: string;
  readonly title_i18n?: readonly { readonly lang: string; readonly value?: string }[];
  readonly tags?: readonly string[];
  readonly steps: readonly { readonly _id: string }[];
  readonly level?: number | string;
  readonly points?: number;
  readonly since?: string;
  readonly open?: boolean;
  readonly scores?: Readonly<Record<string, number>>;
  readonly next?: Course;
}

const COURSE: ShapeOf<Course> = {
  _id: needed('text'),
  title: translated('text'),
  tags: ['text'],
  steps: orEmpty([{ _id: needed('text') }]),
  level: oneOf('text', 'number'),
  points: 'number',
  since: 'date',
  open: 'flag',
  scores: byKey('number'),
  // A getter, since `COURSE` has no value yet while its own literal is evaluated. It is read when
  // the first record comes, and by then the reader for `COURSE` is already cached, so the
  // recursion ends.
  get next() {
    return COURSE;
  },
};

/**
 * The least that passes unchanged: the needed `_id`, and a list of steps, which would otherwise be
 * filled in.
 */
const whole = { _id: 'a', steps: [{ _id: 's' }] };

test.each<[string, object, unknown]>([
  ['a title that is a number', { title: 2026 }, { title: '2026' }],
  ['an object in place of a title', { title: { en: 'A' } }, {}],
  [
    'a null among translations',
    { title_i18n: [null, { lang: 'en', value: 'A' }] },
    { title_i18n: [{ lang: 'en', value: 'A' }] },
  ],
  ['one tag in place of a list', { tags: 'a' }, {}],
  ['tags that are none', { tags: [null, {}, 'a'] }, { tags: ['a'] }],
  ['a step without its id', { steps: [{ title: 'A' }, { _id: 's' }] }, { steps: [{ _id: 's' }] }],
  ['no steps', { steps: null }, { steps: [] }],
  ['points that are a text', { points: '100' }, { points: 100 }],
  ['points that are words', { points: 'many' }, {}],
  ['a level of either type', { level: 3 }, { level: 3 }],
  ['a date that is a number', { since: 0 }, { since: '1970-01-01T00:00:00.000Z' }],
  ['a switch that is a text', { open: 'false' }, { open: false }],
  ['a score that is none', { scores: { b: {}, c: 2 } }, { scores: { c: 2 } }],
  ['a record within that lacks its id', { next: { title: 'B' } }, {}],
  ['a field that was taken back', { title: null }, { title: null }],
  ['a field that nobody knows', { colour: [null] }, { colour: [null] }],
])('%s', (_, sent, expected) => {
  // A field missing from `expected` must be gone from the result, unless `whole` has it: `points:
  // 'many'` leaves just `whole`.
  expect(shaped<Course>(COURSE, { ...whole, ...sent })).toEqual({ ...whole, ...Object(expected) });
});

test('what is as it should be stays the same object', () => {
  const sent = { ...whole, title: 'A', tags: ['a'], scores: { b: 1 }, next: whole };
  // `toBe`, as an equal copy would not do: callers may compare by identity.
  expect(shaped<Course>(COURSE, sent)).toBe(sent);
});

test('a record without its id is left out, and its list says why', () => {
  const missing: string[] = [];
  const list = shaped<readonly Course[]>([COURSE], [{ title: 'B' }, whole], (field) => missing.push(field));
  expect([list, missing]).toEqual([[whole], ['_id']]);
});
