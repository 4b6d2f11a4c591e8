/*
 * Checks what display.ts makes of one lesson whose data has gaps: an empty translation, ids
 * without a record and, in other lessons, no group or no date.
 */
import { expect, test } from 'vitest';
import {
  lessonCategories,
  lessonCreatorGroup,
  lessonLastUpdate,
  lessonTitle,
  lessonTrackNames,
} from './display';

/**
 * "gone" stands between two known ids, so that the tests also see that the order survives the gap.
 */
const lesson = {
  _id: 'l',
  title: 'Roses',
  title_i18n: [
    { lang: 'fr', value: 'Rosiers' },
    { lang: 'de', value: '' },
  ],
  categories: ['a', 'gone', 'b'],
  _accessingTrackIds: ['t', 'gone', 'u'],
  _creatorGroupId: 'g',
};

test('a title in the language asked for, else in its own', () => {
  // For "de" an entry is found, but its empty value counts as no translation; "it" finds no entry,
  // and undefined skips the search.
  expect(['fr', 'de', 'it', undefined].map((lang) => lessonTitle(lesson, lang))).toEqual([
    'Rosiers',
    'Roses',
    'Roses',
    'Roses',
  ]);
});

test('names of what a lesson belongs to, as far as it is known', () => {
  const categories = { a: { _id: 'a', name: 'Garden' }, b: { _id: 'b', name: 'Tools' } };
  const tracks = { t: { _id: 't', title: 'First weeks' }, u: { _id: 'u', title: 'Spring' } };
  expect(lessonCategories(lesson, categories)).toBe('Garden,Tools');
  expect(lessonTrackNames(lesson, tracks)).toBe('First weeks, Spring');
  expect(lessonCreatorGroup(lesson, [{ _id: 'x' }, { _id: 'g' }])).toEqual({ _id: 'g' });
  // A group is on offer here, yet the lesson names none: false, not undefined.
  expect(lessonCreatorGroup({ _id: 'l' }, [{ _id: 'g' }])).toBe(false);
});

test('a lesson without a date is not of today', () => {
  expect(lessonLastUpdate({ _id: 'l' })).toBe('');
  // The pattern stops before the time of day. Noon in UTC leaves room for other time zones: it is
  // March 9 from twelve hours behind to just under twelve ahead.
  expect(lessonLastUpdate({ _id: 'l', lastUpdate: '2026-03-09T12:00:00.000Z' })).toMatch(/^March 9, 2026 /);
});
