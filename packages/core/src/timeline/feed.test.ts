/*
 * Checks how actions are joined into feed entries, how an entry gets its key, and what its card
 * reads from the actions: tips, rankings and the date. The actions are built by small helpers with
 * dates counted back from a fixed moment, so the runs don't depend on the real clock. Only the
 * test of dates sets the clock and the language.
 */
import { expect, onTestFinished, test } from 'vitest';
import { setClock } from '../common/clock';
import { valuesOf } from '../common/collection';
import { changeDateFormatLocale } from '../i18n/dates';
import {
  getFormatedWidgetDateFromActions,
  getGroupsRankingsFromActions,
  getTipsListFromActions,
} from './entries';
import { getFeedItemKey, getTimelineFeedData, getTimelineFeedDataByGroup } from './feed';
import type { FeedAction } from './records';

const TIPS = 'activity-tips-published';
const action = (_id: string, actionType: string, minutesAgo: number, more = {}): FeedAction => ({
  _id,
  actionType,
  createdAt: new Date(Date.UTC(2025, 0, 2) - minutesAgo * 60_000).toISOString(),
  ...more,
});
/**
 * In the feed without a group 'b' is missing, as it isn't public. 'c' is exactly 60 minutes older
 * than 'a' and still joins; 'd' at 61 begins a new run. 'e' and 'f' are of a type that is never
 * joined, and they end the run, so 'g' stands alone although it is only 3 minutes older than 'd'.
 */
const actions = [
  action('a', TIPS, 0, { _userGroupIds: ['shop'] }),
  action('b', TIPS, 30, { _userGroupIds: ['shop'], public: false }),
  action('c', TIPS, 60),
  action('d', TIPS, 61),
  action('e', 'activity-capsule-published', 62),
  action('f', 'activity-capsule-published', 63),
  action('g', TIPS, 64),
  action('h', 'auto-ranking', 65),
];

test.each([
  [null, ['ac', 'd', 'e', 'f', 'g', 'h']],
  ['shop', ['ab']],
])('the feed of group %s joins like actions within an hour of the first', (groupId, expected) => {
  const entries = getTimelineFeedDataByGroup(actions, groupId);
  expect(entries.map(({ data }) => data.map(({ _id }) => _id).join(''))).toEqual(expected);
});

const tipAction = (_id: string, tips: object, more = {}) => action(_id, TIPS, 0, { data: { tips }, ...more });

test('a run with a virtual tip is virtual, and keeps its key when that action is derived again', () => {
  const listed = tipAction('a', { _id: 'one', cid: 'c1' });
  // The undefined _id replaces the one given first, which makes the action virtual. Both dates lie
  // less than an hour after the listed action, so the two join.
  const entryAt = (createdAt: string) =>
    getTimelineFeedData([
      tipAction('', { cid: 'c2' }, { _id: undefined, virtual: true, createdAt }),
      listed,
    ])[0];
  const [first, again] = ['2025-01-02T00:10:00Z', '2025-01-02T00:20:00Z'].map(entryAt);
  expect(first).toMatchObject({ virtual: true, data: { length: 2 } });
  // The key is 'c2,a' both times: the tip's cid stands in for the missing _id, and the date has no
  // part in it.
  expect(getFeedItemKey(again)).toBe(getFeedItemKey(first));
  expect(getFeedItemKey(getTimelineFeedData([listed])[0])).not.toBe(getFeedItemKey(first));
});

test('an entry shows each tip once, the later copy in the place of the earlier', () => {
  // The first and the last share _id '1'. A Map keeps the place of the first and the value of the
  // last, hence 'late' in front.
  const tips = [{ _id: '1', cid: 'early' }, { cid: 'own' }, { cid: 'own too' }, { _id: '1', cid: 'late' }];
  const entry = [...tips.map((tip) => tipAction('a', tip)), action('b', TIPS, 0)];
  expect(getTipsListFromActions(entry).map(({ cid }) => cid)).toEqual(['late', 'own', 'own too']);
});

test('an entry shows one ranking with scores for each group, by name', () => {
  const ranking = (groupId: string, groupName: string, ...best: string[]) =>
    action('a', 'auto-ranking', 0, {
      data: { ranking: { groupId, groupName, scoreMap: best.map((_userId) => ({ _userId })) } },
    });
  const entry = [
    ranking('1', 'Shop', 'new'),
    ranking('2', 'Garden', 'x'),
    ranking('1', 'Shop', 'old'),
    ranking('3', 'Attic'),
  ];
  // Garden comes before Shop by name, the second Shop ranking replaces the first, and Attic drops
  // out for want of scores.
  expect(getGroupsRankingsFromActions(entry).map(({ scoreMap }) => valuesOf(scoreMap)[0]._userId)).toEqual([
    'x',
    'old',
  ]);
});

// The times have no zone and are read as local, like the clock below, so the results hold in any
// time zone. 3 January is six days back and still gets a weekday; 2 January, seven days back, and
// the day ahead get a plain date.
test.each([
  ['en', '2025-01-09T00:05', 'Today at 12:05 AM'],
  ['en', '2025-01-08T23:55', 'Yesterday at 11:55 PM'],
  ['en', '2025-01-03T09:30', 'Last Friday at 9:30 AM'],
  ['en', '2025-01-02T09:30', '01/02/2025'],
  ['de', '2025-01-08T09:30', 'Gestern um 09:30 Uhr'],
  ['sv', '2025-01-06T09:30', 'I måndags 09:30'],
  ['fr', '2025-01-10T09:30', '10/01/2025'],
  ['en', undefined, null],
])('on 9 January, in %s, an entry of %s is dated %s', (locale, createdAt, expected) => {
  setClock(() => Date.parse('2025-01-09T08:00'));
  changeDateFormatLocale(locale).subscribe();
  // Runs after a failed expectation too, so the fixed clock can't reach another test.
  onTestFinished(() => setClock());
  expect(getFormatedWidgetDateFromActions([action('a', TIPS, 0, { createdAt })])).toBe(expected);
});
