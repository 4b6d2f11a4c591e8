import { afterEach, expect, it } from 'vitest';
import { setClock } from '../common/clock';
import { initialState, type RootState } from '../state/rootState';
import type { TipRecord } from '../tips/records';
import type { TimelineActionRecord } from './records';
import { getTimelineActionsWithVirtuals, hasSawLastActions } from './selectors';

const NOON = Date.parse('2026-03-02T12:00:00Z');
const HOUR = 3_600_000;
afterEach(() => setClock());

const action = (second: number, tip?: TipRecord): TimelineActionRecord => ({
  _id: `${(NOON / 1000 + second).toString(16)}0000000000000000`,
  actionType: tip ? 'activity-tips-published' : 'activity-capsule-published',
  data: { tips: tip },
});

const ownTip = (cid: string, hours: number, fields: Partial<TipRecord> = {}): TipRecord => ({
  cid,
  status: 'validated',
  updatedAt: '2026-03-02',
  clientCreatedAt: NOON - hours * HOUR,
  ...fields,
});

const stateOf = (
  actions: readonly TimelineActionRecord[],
  lastActionSeenId: string | null = null,
  tips: readonly TipRecord[] = [],
): RootState => ({
  ...initialState,
  timelineActions: { ...initialState.timelineActions, actions, lastActionSeenId },
  memberTips: {
    ...initialState.memberTips,
    tips: Object.fromEntries(tips.map((tip) => [tip.cid, tip])),
  },
});

it('marks the feed as long as its newest action has not been seen', () => {
  const [newest, older] = [action(60), action(0)];
  expect(hasSawLastActions(stateOf([]))).toBe(true);
  expect(hasSawLastActions(stateOf([newest, older]))).toBe(false);
  expect(hasSawLastActions(stateOf([newest, older], older._id))).toBe(false);
  expect(hasSawLastActions(stateOf([newest, older], newest._id))).toBe(true);
});

it('shows the user’s own tips of the last day until the server lists them', () => {
  setClock(() => NOON);
  const listed = ownTip('listed', 1);
  const news = ownTip('news', 2, { tipsType: 'information', _accessingUserGroupIds: ['garden'] });
  const state = stateOf([action(0, listed), action(-60)], null, [listed, news, ownTip('old', 25)]);
  const [first, ...others] = getTimelineActionsWithVirtuals(state);
  expect(first).toMatchObject({
    virtual: true,
    actionType: 'activity-tips-news-published',
    public: false,
    _userGroupIds: ['garden'],
    data: { tips: news },
  });
  expect(others).toEqual(state.timelineActions.actions);
});
