/*
 * Checks how tracks and their parts are filtered, ordered, searched and illustrated, on five small
 * tracks whose results are compared as strings of their ids.
 */
import { expect, it } from 'vitest';
import {
  enabledTracks,
  getTrackImageData,
  getTracksFromCategory,
  selectTracksFromSearch,
  sortByName,
} from './lists';
import type { TrackRecord } from './records';
import { sortSubtracksByOrder } from './subTracks';

const tracks: Readonly<Record<string, TrackRecord>> = {
  a: { _id: 'a', title: 'Roses', rank: 2, categories: ['k'] },
  b: { _id: 'b', title: 'Éclairs', creationDate: '2026-02', categories: ['m'] },
  c: { _id: 'c', title: 'Rosé', rank: 0, creationDate: '2026-01' },
  d: { _id: 'd', title: 'Rose', disabled: true },
  e: { _id: 'e', title: 'Rose', trackType: 'catalog' },
};
const ids = (list: readonly ({ readonly _id: string } | undefined)[]) =>
  list.map((entry) => entry?._id ?? '-').join('');

it('lists the learner’s tracks by rank, then by age', () => {
  // `d` is disabled and `e` belongs to the catalogue, so both drop out. `b` has no rank and comes
  // after rank 0 but before rank 2.
  expect(ids(enabledTracks(tracks))).toBe('cba');
});

it('lists the parts of a track the other way round', () => {
  const parts = [
    { _id: 'a', name: 'b' },
    { _id: 'b', rank: 1 },
    { _id: 'c', rank: 3 },
    { _id: 'd', name: 'a' },
    { _id: 'e', name: 'z', rank: 0 },
  ];
  // Ranks fall from 3 through 1 to 0; the parts without a rank follow by name, 'a' before 'b'.
  expect(ids(sortSubtracksByOrder(parts))).toBe('cbeda');
  expect(sortSubtracksByOrder(undefined)).toEqual([]);
});

it('finds tracks by category and by title', () => {
  const category = { _id: 'k', _childIds: ['m'] };
  expect(ids(getTracksFromCategory(tracks, category))).toBe('a');
  expect(ids(getTracksFromCategory(tracks, category, true))).toBe('ab');
  // Case and accents don't matter, so four titles match and the limit cuts off `e`. The disabled
  // `d` is found as well.
  expect(ids(selectTracksFromSearch(tracks, 'rose', 3))).toBe('acd');
  expect(ids(selectTracksFromSearch(tracks, '', 1))).toBe('abcde');
  // A missing track sorts behind those that exist, wherever it stood before.
  expect(ids(sortByName([undefined, tracks.c, tracks.a]))).toBe('ac-');
});

it('gives an empty picture where there is none', () => {
  const icons = [{ type: 'site', url: '/s' }, { type: 'mobile' }] as const;
  expect(getTrackImageData({ track: { _id: 'a', icons }, iconType: 'site', onlyUrl: true })).toBe('/s');
  // Without `iconType` the mobile picture is looked for; its entry exists but has no address.
  expect(getTrackImageData({ track: { _id: 'a', icons }, onlyUrl: true })).toBe('');
  expect(getTrackImageData({ track: tracks.a })).toEqual({});
});
