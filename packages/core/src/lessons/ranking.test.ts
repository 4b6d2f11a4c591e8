import { expect, it } from 'vitest';
import type { ScoreboardEntry } from '../users/peopleRecords';
import { getScoreboardUserImageUrl, getUserRank, getUserRankPosition, sortByScore } from './ranking';

it('ranks the thirty best, those without points at the end', () => {
  const scores = [undefined, 5, undefined, 9, 5, -1];
  const entries = scores.map((score, i): ScoreboardEntry => ({ _userId: `${i}`, score }));
  expect(sortByScore(entries).map(({ _userId }) => _userId)).toEqual(['3', '1', '4', '0', '2', '5']);
  expect(sortByScore(Array.from({ length: 40 }, () => entries[0]))).toHaveLength(30);
});

it('finds a user’s place', () => {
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
