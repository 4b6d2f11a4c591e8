/*
 * Checks for each listed request that entries which are no records do not disturb the state built
 * from a good one. Every case wraps its entries as that request's answer, reduces it from an empty
 * start and compares whole states.
 */
import type { RequestType } from '@meridane/core/state/actions';
import * as types from '@meridane/core/state/actionTypes';
import { resolvedAction } from '@meridane/core/state/lifecycle';
import { expect, test } from 'vitest';
import { buildReducers } from './reducers';

/**
 * The one record carries the same value under all these names, so a slice finds its key whichever
 * of them it files by.
 */
const names = ['_id', 'cid', 'clientId', '_lessonId', '_tipsId', '_memberId', '_groupId', 'groupId'];
const record = Object.fromEntries(names.map((name) => [name, 'a']));

const bare = (list: readonly unknown[]): unknown => list;
const page = (results: readonly unknown[]): unknown => ({ results });

/** Every list that a server fills, in the form in which it comes. */
const LISTS: readonly [RequestType, typeof bare][] = [
  [types.FETCH_ACTIVE_LESSONS, page],
  [types.FETCH_ACTIVE_LESSONS_HISTORY, bare],
  [types.FETCH_ALL_DESIGNS, (allConfigs) => ({ allConfigs })],
  [types.FETCH_ALL_EXTERNAL_PRIVATE_LESSONS, page],
  [types.FETCH_AUTHORS, page],
  [types.FETCH_AVATARS, page],
  [types.FETCH_BADGE_RULES, bare],
  [types.FETCH_BATTLES, page],
  [types.FETCH_CATEGORIES, page],
  [types.FETCH_CUSTOM_BADGES, page],
  [types.FETCH_DEMO_GROUPS, bare],
  [types.FETCH_EDIT_TIPS, bare],
  [types.FETCH_LESSON_CATALOG, page],
  [types.FETCH_LESSON_SESSIONS, bare],
  [types.FETCH_LESSON_USERS, page],
  [types.FETCH_LESSONS_ACTIVITY, bare],
  [types.FETCH_MANAGED_USER_GROUPS, bare],
  [types.FETCH_MANAGED_USERS, bare],
  [types.FETCH_MANAGED_USERS_GLOBAL_STATS, bare],
  [types.FETCH_NEW_TIMELINE_ACTIONS, bare],
  [types.FETCH_OLD_TIMELINE_ACTIONS, bare],
  [types.FETCH_SCORES, bare],
  [types.FETCH_TIMELINE_RULES, bare],
  [types.FETCH_TIPS, bare],
  [types.FETCH_TIPS_ACTIVE, bare],
  [types.FETCH_TRACKS, page],
  [types.FETCH_USER_BADGES, page],
  [types.FETCH_USER_CONFIG, (allConfigs) => ({ allConfigs })],
  [types.FETCH_USER_DISCUSSIONS, bare],
  [types.FETCH_USER_GROUPS, page],
  [types.FETCH_USER_NOTIFICATIONS, bare],
];

test.each(LISTS)('%s: what is no record costs none of the others', (type, answerOf) => {
  const reduce = buildReducers();
  // Each call starts from undefined, so the compared states share nothing.
  const after = (list: readonly unknown[]) =>
    reduce(undefined, JSON.parse(JSON.stringify(resolvedAction(type, answerOf(list), { _id: 'l' }, 1))));
  // Without this, a type whose answer the reducers ignore would pass the next comparison with two
  // equal, untouched states.
  expect(after([record])).not.toEqual(after([]));
  // The good record stands last, so a reader that stops at the first bad entry fails.
  expect(after([null, 'text', 5, {}, record])).toEqual(after([record]));
});
