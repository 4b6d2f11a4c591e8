import { roses } from '@meridane/server/content/lessons/roses';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, it } from 'vitest';
import { createDiscussion } from '../discussions/thunks';
import { fetchLesson } from '../lessons/thunks';
import {
  FETCH_USER_DISCUSSIONS,
  FETCH_USER_DISCUSSIONS_FOR_LESSON,
  FETCH_USER_NOTIFICATIONS,
} from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import { forumEntries, getInboxStatus } from './selectors';

it('lists the newest first, and of one date the last to join', async () => {
  const { store } = await openStore({ as: 'learner' });
  await run(fetchLesson(roses._id));
  const own = { _ownerId: store.getState().userProfile._id, _lessonId: roses._id };
  const on = (day: number) => `2025-03-0${day}T08:00:00.000Z`;
  const discussion = { ...own, _id: 'discussion', creationDate: on(2), comments: ['Yes', 'No'] };
  const notifications = [
    { _id: 'newest', creationDate: on(4) },
    { _id: 'first', creationDate: on(2) },
    { _id: 'second', creationDate: on(2) },
    { _id: 'undated' },
  ];
  store.dispatch(resolvedAction(FETCH_USER_NOTIFICATIONS, notifications, undefined));
  store.dispatch(resolvedAction(FETCH_USER_DISCUSSIONS, [{ ...discussion, comments: ['Yes'] }], {}));
  store.dispatch(resolvedAction(FETCH_USER_DISCUSSIONS, [discussion], {}));
  store.dispatch(createDiscussion({ ...own, _id: 'c-unsent', clientCreationDate: Date.parse(on(3)) }));

  const entries = forumEntries(store.getState()).map(({ content }) => content);
  expect(entries.map(({ _id }) => _id)).toEqual([
    'newest',
    'c-unsent',
    'second',
    'first',
    'discussion',
    'undated',
  ]);
  expect(entries).toContainEqual(discussion);
});

it('waits for its own answers, whatever a lesson’s discussions bring', async () => {
  const { store } = await openStore({ as: 'learner' });
  const status = () => getInboxStatus(store.getState());
  store.dispatch({ type: FETCH_USER_DISCUSSIONS, payload: {}, cid: null, opId: 1 });
  store.dispatch(resolvedAction(FETCH_USER_NOTIFICATIONS, [], undefined));
  store.dispatch(resolvedAction(FETCH_USER_DISCUSSIONS_FOR_LESSON, [], { _lessonId: roses._id }));
  expect(status()).toBe('loading');
  store.dispatch(resolvedAction(FETCH_USER_DISCUSSIONS, [], {}));
  expect(status()).toBe('loading-success');
});
