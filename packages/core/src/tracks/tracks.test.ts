import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { setClock } from '../common/clock';
import { setRandom } from '../common/random';
import type { ActiveLesson } from '../progress/records';
import { initialState, type RootState } from '../state/rootState';
import { isIntroductionTracksCompleted, isIntroductionUnknown } from './introduction';
import {
  filterTrackRecommendationsForPreview,
  getTrackRecommendations,
  sortRecommendTracksByMandatory,
} from './recommendations';
import type { TrackRecommendation, TrackRecord } from './records';
import { getLessonTrackTitle, getTracksWithContent } from './selectors';

const byId = <T extends { readonly _id: string }>(records: readonly T[]) =>
  Object.fromEntries(records.map((record) => [record._id, record]));

/** One lesson for each track, named like it; `achieved` says how far the learner is in those begun. */
function stateOf(tracks: readonly TrackRecord[], achieved: Readonly<Record<string, number>> = {}): RootState {
  const lessons = tracks.map(({ _id }) => ({ _id, _accessingTrackIds: [_id] }));
  const records = Object.entries(achieved).map(([_id, value]): ActiveLesson & { readonly _id: string } => ({
    _id,
    _lessonId: _id,
    achieved: value,
  }));
  return {
    ...initialState,
    tracks: { ...initialState.tracks, tracks: byId(tracks) },
    userGroups: { ...initialState.userGroups, userGroups: { mine: { _id: 'mine' } } },
    lessonsPrivate: { ...initialState.lessonsPrivate, lessonsPrivate: byId(lessons) },
    lessonsActive: { ...initialState.lessonsActive, lessonsActive: byId(records) },
  };
}

const past = '2026-01-01T00:00:00Z';
const future = '2026-12-01T00:00:00Z';
const mandatory: TrackRecommendation = { _userGroupIds: ['mine'], startDate: past };
const hotTopic: TrackRecommendation = { ...mandatory, endDate: future };
const track = (_id: string, ..._recommendedUserGroupIds: readonly TrackRecommendation[]): TrackRecord => ({
  _id,
  _recommendedUserGroupIds,
});
const idsOf = (recommendations: readonly { readonly _trackId: string }[]) =>
  recommendations.map(({ _trackId }) => _trackId);

beforeEach(() => setClock(() => Date.parse('2026-06-01T00:00:00Z')));
afterEach(() => {
  setClock();
  setRandom();
});

describe('the recommendation of a track', () => {
  it.each<[string, readonly TrackRecommendation[], TrackRecommendation | undefined]>([
    ['the mandatory one first', [hotTopic, mandatory], mandatory],
    ['the next after one that is over', [{ ...hotTopic, endDate: past }, hotTopic], hotTopic],
    ['none before its start', [{ ...mandatory, startDate: future }], undefined],
    ['none without a start', [{ _userGroupIds: ['mine'] }], undefined],
    ['none for others', [{ ...mandatory, _userGroupIds: ['theirs'] }], undefined],
    ['none', [], undefined],
  ])('is %s', (_, entries, expected) => {
    const found = getTrackRecommendations(stateOf([track('t', ...entries)]));
    expect(found).toEqual(expected ? { t: { ...expected, _trackId: 't' } } : {});
  });

  it('goes with the last lesson to achieve', () => {
    const state = stateOf([track('t', mandatory)], { t: 100 });
    expect(getTrackRecommendations(state)).toEqual({});
    expect(getTrackRecommendations({ ...state, lessonsPrivate: initialState.lessonsPrivate })).toEqual({});
  });
});

describe('the two tracks on the home screen', () => {
  const preview = (state: RootState) => idsOf(filterTrackRecommendationsForPreview(state));

  it('are one of each kind, begun ones before others', () => {
    const tracks = () => [track('h1', { ...hotTopic }), track('m', mandatory), track('h2', hotTopic)];
    setRandom(() => 0);
    expect(preview(stateOf(tracks(), { h2: 20 }))).toEqual(['m', 'h2']);
    expect(preview(stateOf(tracks()))).toEqual(['m', 'h1']);
    setRandom(() => 0.99);
    expect(preview(stateOf(tracks()))).toEqual(['m', 'h2']);
  });

  it('differ when all are of one kind', () => {
    const tracks = ['a', 'b', 'c'].map((id) => track(id, mandatory));
    setRandom(() => 0);
    expect(preview(stateOf(tracks))).toEqual(['a', 'b']);
    expect(preview(stateOf(tracks, { c: 50 }))).toEqual(['c', 'a']);
  });

  it('stay while the learner answers elsewhere, and change with the groups', () => {
    setRandom(() => 0);
    const state = stateOf(
      ['a', 'b', 'c'].map((id) => track(id, mandatory)),
      { c: 50 },
    );
    const shown = filterTrackRecommendationsForPreview(state);
    setRandom(() => 0.99);
    const record = { ...state.lessonsActive.lessonsActive.c, achieved: 60 };
    const later = { ...state, lessonsActive: { ...state.lessonsActive, lessonsActiveTemp: { c: record } } };
    expect(filterTrackRecommendationsForPreview(later)).toBe(shown);
    expect(preview({ ...later, userGroups: initialState.userGroups })).toEqual([]);
  });
});

it('lists mandatory tracks first, and of each kind those begun', () => {
  const tracks = [
    track('h1', hotTopic),
    track('h2', hotTopic),
    track('m1', mandatory),
    track('m2', mandatory),
  ];
  expect(idsOf(sortRecommendTracksByMandatory(stateOf(tracks, { h2: 1, m2: 1 })))).toEqual([
    'm2',
    'm1',
    'h2',
    'h1',
  ]);
});

it('holds the learner back until the compulsory introduction is done', () => {
  const introduction: TrackRecord = { _id: 'i', trackType: 'introduction-compulsory' };
  expect(isIntroductionTracksCompleted(stateOf([introduction]))).toBe(false);
  expect(isIntroductionTracksCompleted(stateOf([introduction], { i: 100 }))).toBe(true);
  expect(isIntroductionTracksCompleted(stateOf([track('t')]))).toBe(true);
  const withoutLessons = { ...stateOf([introduction]), lessonsPrivate: initialState.lessonsPrivate };
  expect(isIntroductionTracksCompleted(withoutLessons)).toBe(true);
});

it('a restart goes on with the compulsory lessons of a list that broke off', () => {
  expect(isIntroductionUnknown(stateOf([{ _id: 'i', trackType: 'introduction-compulsory' }]))).toBe(false);
});

it('leaves out tracks without content and introductions', () => {
  const state = stateOf([track('t'), { _id: 'i', trackType: 'introduction' }, { _id: 'd', disabled: true }]);
  const empty = { ...state.tracks.tracks, empty: track('empty') };
  expect(getTracksWithContent({ ...state, tracks: { ...state.tracks, tracks: empty } })).toEqual([
    track('t'),
  ]);
  expect(getTracksWithContent(initialState)).toEqual([]);
});

it('names the first of a lesson’s tracks that is known', () => {
  const tracks = { b: { _id: 'b', title: 'Selling' } };
  expect(getLessonTrackTitle(tracks, { _accessingTrackIds: ['a', 'b'] })).toBe('Selling');
  expect(getLessonTrackTitle(tracks, { _accessingTrackIds: ['a'] })).toBeNull();
  expect(getLessonTrackTitle({}, {})).toBeNull();
});
