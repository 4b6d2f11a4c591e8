/*
 * Pins down how tracks are filtered, matched to catalogs, compared for a lesson and laid out as
 * table rows. The cases share one small set of tracks, whose ids are joined into a text such as
 * "ab", so that a single comparison checks both which records were found and their order.
 * Selectors run on states built from those records, while the rules and tables get them directly.
 * The last test covers the table of a track's learners with entries of its own.
 */
import { describe, expect, it } from 'vitest';
import { type Collection, keyBy, valuesOf } from '../../common/collection';
import type { Identified } from '../ids';
import { stateWith } from '../testing';
import type { MemberTrackRecord, TrackStatsEntry } from './records';
import * as selectors from './selectors';
import { getTrackStatsDataTableData } from './statsTable';
import * as rules from './tracks';
import { getTracksDataTableData } from './tracksTable';

/**
 * The creator group of tracks a and d, held as a whole record; track c names its group only by id.
 */
const shops = { _id: 'shops', name: 'Shops' };
/**
 * Each track is there for a difference: b is disabled and sits in the sub-category, c, d and e are
 * catalogs with a group id, a group record and no group, and f has neither title nor group.
 */
const tracks: readonly MemberTrackRecord[] = [
  {
    _id: 'a',
    title: 'Été (1+1)',
    creatorGroup: shops,
    _userGroupIds: ['g', 'h'],
    _categoryIds: ['top'],
    icons: [{ type: 'site', url: 'a.png' }],
  },
  { _id: 'b', title: 'Tools', disabled: true, _categoryIds: ['child'], subTracks: [{ _id: 's' }] },
  { _id: 'c', title: 'Tools', trackType: 'catalog', _creatorGroupId: 'depots' },
  { _id: 'd', title: 'Catalog', trackType: 'catalog', creatorGroup: shops },
  { _id: 'e', title: 'Catalog', trackType: 'catalog' },
  { _id: 'f', trackType: 'introduction-compulsory' },
];
/**
 * Track b is in both lessons and a in one, so their lesson counts differ (2 and 1) and sorting by
 * them has a definite result.
 */
const lessons = keyBy(
  [
    { _id: 'x', _accessingTrackIds: ['a', 'b'] },
    { _id: 'y', _accessingTrackIds: ['b'] },
  ],
  '_id',
);
const idsOf = (records: Collection<Identified>): string =>
  valuesOf(records)
    .map(({ _id }) => _id)
    .join('');

describe('tracks', () => {
  const state = stateWith({ memberTracks: { tracks: keyBy(tracks, '_id') } });
  // Only the pending suggestion may count: it is for lesson y, which is in track b alone. If the
  // accepted one for lesson x counted too, track a would be found as well.
  const suggested = stateWith({
    memberLesson: { lessons },
    memberSuggestions: {
      suggestions: [
        { _id: '1', _lessonId: 'y', status: 'pending' },
        { _id: '2', _lessonId: 'x', status: 'accepted' },
      ],
    },
  });
  const categories = [{ _id: 'top' }, { _id: 'child', _parentIds: ['top'] }];
  // The empty entry of b still counts as statistics, so a search for "tools" finds b but not c,
  // which has the same title and no entry. It names no group, so asking for group g leaves only a.
  const stats = { a: { _userGroupIds: ['g'] }, b: {} };

  // The text "É (1+" holds characters that are special in a regular expression, so the case fails
  // if the search is not taken literally.
  it.each<[string, Collection<Identified>, string]>([
    ['without a role', selectors.visibleTracks(state), 'ab'],
    ['enabled', selectors.enabledTracks(state), 'a'],
    ['of introduction', selectors.getIntroductionTracks(state), 'f'],
    ['with a pending suggestion', selectors.hasSuggestion(suggested, tracks), 'b'],
    ['while suggestions are unknown', selectors.hasSuggestion(state, tracks), 'abcdef'],
    ['of a category', rules.getTracksFromCategory(tracks, categories[0], categories), 'a'],
    ['of it and those below', rules.getTracksFromCategory(tracks, categories[0], categories, true), 'ab'],
    ['with statistics, by a literal text', rules.filterTracksStats('É (1+', null, tracks, stats), 'a'],
    ['with statistics, by any case', rules.filterTracksStats('tools', null, tracks, stats), 'b'],
    ['with statistics of a group', rules.filterTracksStats('', 'g', tracks, stats), 'a'],
    ['with or without statistics', rules.filterTracksStats('', null, tracks, stats), 'abcdef'],
  ])('%s', (_, found, expected) => {
    expect(idsOf(found)).toBe(expected);
  });

  it('are the catalog of the account or of one creator group', () => {
    // In turn: no group, a group that d holds as a record, one that c names by id, and one without
    // a catalog.
    const groups = [undefined, shops, { _id: 'depots' }, { _id: 'other' }];
    expect(groups.map((group) => rules.getCatalogTrack(tracks, group)?._id)).toEqual([
      'e',
      'd',
      'c',
      undefined,
    ]);
    // The group "depots" gets no entry here, although the lookup above finds c for it: this index
    // reads only the creator group's record, not the bare id.
    expect(rules.getCreatorGroupsCatalogTracksByCreatorGroupId(tracks, [shops, { _id: 'depots' }])).toEqual({
      shops: tracks[3],
    });
  });

  it('of a lesson change only among the known ones, and a removed key is no change', () => {
    // The stored lesson is in a, b and a track outside the known ones. Choosing b, c and an
    // unknown id then leaves c to add and a to remove; "foreign" is not removed and "unknown" not
    // added.
    const stored = {
      _id: 'x',
      _accessingTrackIds: ['a', 'b', 'foreign'],
      _trackOrganization: [
        { _trackId: 'a', rank: 1, _subTrackId: 's' },
        { _trackId: 'b', rank: 1 },
      ],
    };
    const moved = [{ _trackId: 'b', rank: 2 }, { _trackId: 'c' }];
    // The place in a only loses its sub-track, which is no change. The place in b gets another
    // rank and the one in c is new, so both count; the one in "foreign" is dropped because that
    // track is not known.
    const edited = {
      ...stored,
      _trackOrganization: [{ _trackId: 'a', rank: 1 }, ...moved, { _trackId: 'foreign', rank: 1 }],
    };
    expect(rules.getTrackUpdatesForLesson(tracks, stored, ['b', 'c', 'unknown'], edited)).toEqual({
      trackIdsToAdd: ['c'],
      trackIdsToRemove: ['a'],
      modifiedTrackOrgs: moved,
    });
  });

  // The padded and capitalised " Default" must still go last, and "C" must follow "b", which a
  // plain comparison of character codes would not give.
  it('have their groups of lessons by name, "default" last', () => {
    expect(['b', ' Default', 'C', 'a'].sort(rules.sortTrackGroupComparator)).toEqual([
      'a',
      'b',
      'C',
      ' Default',
    ]);
  });
});

describe('the table of tracks', () => {
  // Columns are search, group, status, sort key, direction and the ids expected. Track c counts
  // under "none", since it has no group record. By title, a missing one comes lowest and "Été"
  // after "Tools"; tracks with equal values keep their given order in both directions, as d before
  // e and b before c.
  it.each([
    ['ete', null, null, null, 1, 'a'],
    [null, 'none', 'enabled', null, 1, 'cef'],
    [null, 'shops', null, null, 1, 'ad'],
    [null, null, 'disabled', null, 1, 'b'],
    [null, null, null, 'title', -1, 'abcdef'],
    [null, null, null, 'title', 1, 'fdebca'],
    [null, null, null, 'onlineCapsulesNumber', -1, 'bacdef'],
  ] as const)('for %s in %s, %s, by %s %i', (search, group, status, key, direction, expected) => {
    const table = () => getTracksDataTableData(tracks, search, group, status, lessons, null, key, direction);
    expect(idsOf(table().map(({ track }) => track))).toBe(expected);
    // The same arguments must give the very same array, not just an equal one, so every step from
    // filter to sort has to keep its result.
    expect(table()).toBe(table());
  });

  it('has a row for each', () => {
    // "Main" stands in for the department only where a track has no creator group: the first row
    // keeps "Shops", the second shows "Main".
    const [first, second] = getTracksDataTableData(tracks, null, null, null, lessons, 'Main');
    expect(first).toEqual({
      track: tracks[0],
      icon: 'a.png',
      title: 'Été (1+1)',
      department: 'Shops',
      groupAccessesNumber: 2,
      onlineCapsulesNumber: 1,
      subTracksNumber: 0,
    });
    expect(second).toMatchObject({
      department: 'Main',
      groupAccessesNumber: 0,
      onlineCapsulesNumber: 2,
      subTracksNumber: 1,
    });
    // Without lessons and without a default department the rows are still built, with a dash for
    // the department.
    expect(getTracksDataTableData(tracks)[1].department).toBe('-');
  });
});

it('the table of a track’s learners counts each lesson once, and sorts its percentages as texts', () => {
  // The third lesson has no title, and shows as "?" in the row that lists it.
  const [a, b, c] = [{ _id: 'a', title: 'A' }, { _id: 'b', title: 'B' }, { _id: 'c' }];
  const counts = { nbDistinctLessonsSucceeded: 1, nbDistinctLessonsAchieved: 2, nbLessonsInTrack: 4 };
  // The first learner has lesson a twice, which must count once. The last two entries lack a user,
  // and the very last lacks everything, so its row falls back to dashes and "0 / 0".
  const entries: TrackStatsEntry[] = [
    { _id: { user: { _id: 'ann', email: 'ann@shop.example' } }, lessons: [a, b, a], ...counts },
    { _id: { user: { _id: 'bo', email: 'bo.li@depot.example' } }, lessons: [a, b, c], ...counts },
    { lessons: [a], ...counts },
    {},
  ];
  // One success over 2, 3 and 1 distinct lessons gives 50%, 33.33% and 100%. Descending as texts,
  // "50%" comes before "33.33%" and "100%", because the first characters decide; the dash comes
  // last.
  const rows = getTrackStatsDataTableData(entries, '', { ann: { firstname: 'Annie' } }, 'trackSuccess', -1);
  expect(rows.map((row) => [row.email, row.lessons, row.trackSuccess, row.trackProgress])).toEqual([
    ['Annie', 'A, B', '50%', '2 / 4'],
    ['Bo Li', 'A, B, ?', '33.33%', '2 / 4'],
    ['-', 'A', '100%', '2 / 4'],
    ['-', '-', '-', '0 / 0'],
  ]);
  // The row shows a name made from the address, yet the search finds the learner by the address
  // itself, in any case of letters.
  expect(getTrackStatsDataTableData(entries, 'DEPOT').map(({ email }) => email)).toEqual(['Bo Li']);
});
