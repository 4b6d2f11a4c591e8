/*
 * Pins down the order, the cut and the lookups of rankings, using small hand-made entries. Several
 * cases rest on the sort being stable, which decides who stands first among equal scores.
 */
import { expect, it } from 'vitest';
import type { ScoreboardEntry } from '../users/peopleRecords';
import {
  getRankingExcerpt,
  getScoreboardUserImageUrl,
  getUserRank,
  getUserRankPosition,
  sortByScore,
  withPointsWon,
} from './ranking';

it('ranks the thirty best, those without points at the end', () => {
  // A missing score counts as 0, so entries 0 and 2 stand ahead of -1. Entries 1 and 4 both have 5
  // and keep their incoming order.
  const scores = [undefined, 5, undefined, 9, 5, -1];
  const entries = scores.map((score, i): ScoreboardEntry => ({ _userId: `${i}`, score }));
  expect(sortByScore(entries).map(({ _userId }) => _userId)).toEqual(['3', '1', '4', '0', '2', '5']);
  expect(sortByScore(Array.from({ length: 40 }, () => entries[0]))).toHaveLength(30);
});

it('finds a user’s place', () => {
  // The null line keeps its place in the count, so b is at 2.
  const ranking = [null, { _userId: 'a' }, { _userId: 'b' }];
  expect([getUserRankPosition(ranking, 'b'), getUserRankPosition(ranking, 'c')]).toEqual([2, -1]);
  expect(getUserRank(ranking, 'b')).toBe(ranking[2]);
  expect(getUserRank(ranking, 'c')).toBeUndefined();
  expect(getUserRankPosition(undefined, 'a')).toBe(-1);
});

it('prefers the small picture in a ranking', () => {
  const [site, small] = [
    { type: 'site' as const, url: 'big' },
    { type: 'small' as const, url: 'small' },
  ];
  expect(getScoreboardUserImageUrl({ userImg: [site, small] })).toBe('small');
  expect(getScoreboardUserImageUrl({ userImg: [site] })).toBe('big');
  expect(getScoreboardUserImageUrl({ userImg: [] })).toBeNull();
});

const ranking = [50, 40, 30, 20, 10].map((score, i): ScoreboardEntry => ({ _userId: 'abcde'[i], score }));

// With three rows, d at index 3 is cut off and takes the last row after a and b, while c at index
// 2 fits. An unknown user has position -1 and gets the plain first rows.
it.each([
  ['e', 0, ''],
  ['e', -1, ''],
  ['e', 1, '|e'],
  ['d', 3, 'ab|d'],
  ['c', 3, 'abc'],
  ['nobody', 3, 'abc'],
  ['e', 8, 'abcde'],
])('keeps %s in sight in %i rows', (userId, rows, shown) => {
  const { first, own } = getRankingExcerpt(ranking, userId, rows);
  expect(first.map(({ _userId }) => _userId).join('') + (own ? `|${own.entry._userId}` : '')).toBe(shown);
});

// The learner's entry is appended before sorting, so e with 10 + 20 = 30 lands behind c. An
// external result leaves a known score alone, but a newcomer still enters with the 20 points.
it.each([
  ['e', false, 'a50 b40 c30 e30 d20'],
  ['e', true, 'a50 b40 c30 d20 e10'],
  ['new', true, 'a50 b40 c30 d20 new20 e10'],
])('places %s with 20 points won, behind equals (external: %s)', (_id, isExternal, expected) => {
  const placed = withPointsWon(ranking, { _id }, 20, isExternal);
  expect(placed.map(({ _userId, score }) => _userId + score).join(' ')).toBe(expected);
});

it('shows a newcomer to the ranking with the picture of their profile', () => {
  const img = [{ type: 'small' as const, url: 'portrait' }];
  expect(getScoreboardUserImageUrl(withPointsWon([], { _id: 'new', img }, 20, false)[0])).toBe('portrait');
});
