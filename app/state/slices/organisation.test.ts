/*
 * Folds short lists of actions through the complete set of reducers and checks what the slices for
 * groups, categories, badges, avatars and scores hold afterwards. Each test starts from the shared
 * initial state, so no test depends on another. Server answers are played by start, resolved and
 * rejected actions, and no request goes out. The last test leaves the reducers aside and checks
 * the merge helper that keeps unchanged objects identical.
 */
import type { CategoryRecord } from '@meridane/core/categories/records';
import { replaceWith } from '@meridane/core/common/merge';
import type { UserGroupRecord } from '@meridane/core/groups/records';
import type { Action } from '@meridane/core/state/actions';
import {
  FETCH_AVATARS,
  FETCH_BADGE_RULES,
  FETCH_CATEGORIES,
  FETCH_CUSTOM_BADGES,
  FETCH_LESSON_RANKING,
  FETCH_MANAGED_USER_GROUPS,
  FETCH_SCORES,
  FETCH_USER_BADGES,
  FETCH_USER_GROUPS,
  MARK_BADGE_AS_READ,
  SEND_MARK_BADGE_AS_READ,
} from '@meridane/core/state/actionTypes';
import { rejectedAction, resolvedAction, startAction } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialState, type RootState } from '@meridane/core/state/rootState';
import { expect, it } from 'vitest';
import { buildReducers } from '../reducers';

const reduce = buildReducers();
/**
 * Actions apply from left to right, so a test's argument order is the order of events.
 */
const run = (...actions: Action[]): RootState => actions.reduce(reduce, initialState);
const error = { message: 'no answer', isNetworkError: true, method: 'GET' };
const none = undefined;

const categoriesAnswer = (results: CategoryRecord[], deleted: { _id: string; lastUpdate: string }[] = []) =>
  resolvedAction(FETCH_CATEGORIES, { results, deleted }, none);
/**
 * A category without a child list counts as one with an empty list. The pairs follow the key order
 * of the store, which the expectations below rely on.
 */
const childIds = ({ categories }: RootState) =>
  Object.values(categories.categories).map(({ _id, _childIds }) => [_id, _childIds ?? []]);

it('lists the children of every category anew when one moves, and without those that are gone', () => {
  const first = categoriesAnswer([
    { _id: 'a' },
    { _id: 'b' },
    { _id: 'c', _parentIds: ['a'] },
    { _id: 'd', _parentIds: ['a'] },
  ]);
  // Children are derived from the parents: c and d both name a, so a lists them in the order of
  // the answer.
  expect(childIds(run(first))).toEqual([
    ['a', ['c', 'd']],
    ['b', []],
    ['c', []],
    ['d', []],
  ]);
  // This answer names neither a nor b, yet both must change: a loses c to the move and d to the
  // deletion, and b gains c.
  const moved = categoriesAnswer([{ _id: 'c', _parentIds: ['b'] }], [{ _id: 'd', lastUpdate: '2026-03' }]);
  expect(childIds(run(first, moved))).toEqual([
    ['a', []],
    ['b', ['c']],
    ['c', []],
  ]);
  // No result here carries a date, so the new mark comes from the deleted entry.
  expect(run(first, moved).categories.since).toBe('2026-03');
  // An empty parent list and a missing one both mean the top level. If the new record were merged
  // into the old one, the second case would keep b as parent.
  for (const toTheTop of [{ _id: 'c', _parentIds: [] }, { _id: 'c' }]) {
    expect(childIds(run(first, moved, categoriesAnswer([toTheTop])))[1]).toEqual(['b', []]);
  }
});

it('holds the groups as the last answer has them, without members who left and rights taken back', () => {
  const answer = (...results: UserGroupRecord[]) => resolvedAction(FETCH_USER_GROUPS, { results }, none);
  const rights = { fluxCommunityConfig: { tipsPublicationAuthorizedGroups: ['a'] } };
  const group = { _id: 'a', cached: { userIds: ['ann'] } };
  // The second answer leaves out group b, the member bob and the publication rights. A deep merge
  // would keep all three, so equality with the bare group proves replacement.
  const state = run(
    answer({ ...group, ...rights, cached: { userIds: ['bob', 'ann'] } }, { _id: 'b' }),
    answer(group),
  );
  expect(state.userGroups.userGroups).toEqual({ a: group });
});

it('does not take the answer on managed groups for the one on the own groups', () => {
  const { userGroups } = run(
    startAction(FETCH_USER_GROUPS, none),
    resolvedAction(FETCH_MANAGED_USER_GROUPS, [{ _id: 'm' }], none),
  );
  // The request for the own groups is still open, so its status must stay at loading although the
  // other answer has arrived.
  expect(userGroups).toMatchObject({ status: 'loading', managedGroups: [{ _id: 'm' }] });
});

// Each row gives a slice, the request that fills it and an answer with content. The constant
// assertion keeps the slice names literal, so they can index the state.
it.each([
  ['userGroups', FETCH_USER_GROUPS, resolvedAction(FETCH_USER_GROUPS, { results: [{ _id: 'a' }] }, none)],
  ['categories', FETCH_CATEGORIES, categoriesAnswer([{ _id: 'a' }])],
  ['badges', FETCH_USER_BADGES, resolvedAction(FETCH_USER_BADGES, { results: [{ _id: 'a' }] }, none)],
  ['badgeRules', FETCH_BADGE_RULES, resolvedAction(FETCH_BADGE_RULES, [{ _id: 'a' }], none)],
  ['avatars', FETCH_AVATARS, resolvedAction(FETCH_AVATARS, { results: [{ _id: 'a', points: 0 }] }, none)],
  ['score', FETCH_SCORES, resolvedAction(FETCH_SCORES, [{ groupId: 'a' }], none)],
] as const)('keeps the %s and stops loading when their request fails', (slice, type, answer) => {
  const before = run(answer);
  // Without this check an answer that stored nothing would let the last expectation pass on an
  // empty slice.
  expect(before[slice]).not.toEqual(initialState[slice]);
  const after = run(answer, startAction(type, none), rejectedAction(type, error, none));
  expect(after[slice]).toEqual({ ...before[slice], status: 'loading-error' });
});

// Ranking status is kept per lesson, and the failure finds its entry through the lesson id in the
// original request data.
it('ends the loading of a lesson ranking that fails', () => {
  const lesson = { lessonId: 'l' };
  const { score } = run(
    startAction(FETCH_LESSON_RANKING, lesson),
    rejectedAction(FETCH_LESSON_RANKING, error, lesson),
  );
  expect(score.loadingStatusByCapsule).toEqual({ l: 'loading-error' });
});

it('queues the badges seen until the server knows of them', () => {
  const badge = { _id: 'x', creationDate: '2026-01' };
  // The badge is fetched, seen, and then its sending fails; the failure must leave x in the queue
  // for another attempt.
  const seen = [
    resolvedAction(FETCH_CUSTOM_BADGES, { results: [badge] }, none),
    { type: MARK_BADGE_AS_READ, badgeId: 'x' },
    rejectedAction(SEND_MARK_BADGE_AS_READ, error, { badgeId: 'x' }),
  ] as const;
  expect(run(...seen).badges).toMatchObject({ badgesToMarkAsRead: { x: 'x' }, sinceCustom: '2026-01' });
  // The confirmation empties the queue, while the badge itself stays and counts as acknowledged.
  const sent = run(...seen, resolvedAction(SEND_MARK_BADGE_AS_READ, { _id: 'x' }, { badgeId: 'x' }));
  expect(sent.badges.badgesToMarkAsRead).toEqual({});
  expect(sent.badges.badgesCustom).toEqual({ x: { ...badge, acknowledged: true } });
  // A list that the server made before stays behind what the learner has seen since.
  const late = resolvedAction(FETCH_CUSTOM_BADGES, { results: [{ ...badge, acknowledged: false }] }, none);
  // The late list says false for a badge already acknowledged, and the local true must win.
  expect(reduce(sent, late).badges.badgesCustom).toEqual(sent.badges.badgesCustom);
});

it('brings the groups back as not asked for yet, and the badges as they were', () => {
  const stored = run(
    resolvedAction(FETCH_USER_GROUPS, { results: [{ _id: 'a' }] }, none),
    resolvedAction(FETCH_USER_BADGES, { results: [{ _id: 'b' }] }, none),
  );
  const { userGroups, badges } = stored;
  // The restored groups keep their content but lose their success status, so they count as not yet
  // requested. Badges come back with nothing changed.
  const restored = run({ type: REHYDRATE_STATE, payload: { userGroups, badges } });
  expect(restored.userGroups).toEqual({ ...userGroups, status: null });
  expect(restored.badges).toEqual(badges);
});

it('keeps the objects of an answer that says what was known', () => {
  const known = { a: { _id: 'a', tags: ['x'] }, b: { _id: 'b', tags: ['y'] } };
  // The clone is equal but made of other objects, so identity shows that the known ones were
  // handed back.
  expect(replaceWith(known, structuredClone(known))).toBe(known);
  // The order follows the new answer. Only a differs, its tags going from x to none, so b keeps
  // its old object.
  const changed = replaceWith(known, { b: { _id: 'b', tags: ['y'] }, a: { _id: 'a', tags: [] } });
  expect(Object.keys(changed)).toEqual(['b', 'a']);
  expect(changed.b).toBe(known.b);
  expect(changed.a.tags).toEqual([]);
});
