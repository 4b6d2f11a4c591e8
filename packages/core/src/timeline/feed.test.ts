import { expect, test } from 'vitest';
import { getTimelineFeedDataByGroup } from './feed';
import type { FeedAction } from './records';

const TIPS = 'activity-tips-published';
const action = (_id: string, actionType: string, minutesAgo: number, more = {}): FeedAction => ({
  _id,
  actionType,
  createdAt: new Date(Date.UTC(2025, 0, 2) - minutesAgo * 60_000).toISOString(),
  ...more,
});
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
