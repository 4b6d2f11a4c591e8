import type { Discussion } from '@meridane/server/content/types';
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { fetchUserNotifications } from '../notifications/thunks';
import { syncTempData } from '../sync/synchronisation';
import { isRecord } from './items';
import * as thunks from './thunks';

const ownerId = 'somebody';
const said = (_id: string) => ({
  _id,
  type: 'comment' as const,
  body: _id,
  _ownerId: ownerId,
  creationDate: '2026',
  userName: 'Somebody',
});
const thread = (_id: string, _lessonId: string, ...comments: string[]): Discussion => ({
  _id,
  _lessonId,
  title: _id,
  _ownerId: ownerId,
  userName: 'Somebody',
  creationDate: '2026',
  comments: comments.map(said),
});

async function openForum() {
  const { server, store } = await openStore({ as: 'learner' });
  const { content } = server.state;
  const lessonId = content.lessons[0]?._id ?? '';
  const list = (...discussions: Discussion[]) =>
    content.discussions.splice(0, content.discussions.length, ...discussions);
  const held = () =>
    Object.values(store.getState().comment.discussions).map(({ _id, comments = [] }) => [
      _id,
      ...comments.filter(isRecord).map(({ body }) => body),
    ]);
  return { server, store, lessonId, list, held, myId: store.getState().userProfile._id };
}

test('what the server no longer lists is gone, but for what waits to be sent', async () => {
  const { server, store, lessonId, list, held, myId } = await openForum();
  const [a, b, c, other] = [
    thread('a', lessonId, '1', '2', '3'),
    thread('b', lessonId, '4'),
    thread('c', lessonId, '5'),
    thread('other', 'other lesson'),
  ];
  list(a, b, c, other);
  await run(thunks.fetchDiscussionsForLesson(lessonId));
  await run(thunks.fetchDiscussionsForLesson('other lesson'));
  store.dispatch(thunks.createComment(myId, c, 'mine'));
  list(thread('a', lessonId, '1', '3'));
  await run(thunks.fetchDiscussionsForLesson(lessonId));
  expect(held()).toEqual([['a', '1', '3'], ['c', '5', 'mine'], ['other']]);

  await run(fetchUserNotifications());
  const { notifications } = server.state.content;
  const [gone] = Object.keys(store.getState().userNotifications.userNotifications);
  notifications.splice(
    notifications.findIndex(({ _id }) => _id === gone),
    1,
  );
  await run(fetchUserNotifications());
  expect(store.getState().userNotifications.userNotifications).not.toHaveProperty(gone);
});

test('a comment that arrives while a list is on its way stays', async () => {
  const { server, store, lessonId, list, held, myId } = await openForum();
  const a = thread('a', lessonId, '1');
  list(a);
  await run(thunks.fetchDiscussionsForLesson(lessonId));
  const answer = [a];
  let letGo = () => {};
  const until = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  server.disturb('GET /user/lessons/*/comments', { kind: 'delay', until }, 1);
  const listed = run(thunks.fetchDiscussionsForLesson(lessonId));
  store.dispatch(thunks.createComment(myId, a, 'mine'));
  await run(syncTempData());
  list(...answer);
  letGo();
  await listed;
  expect(held()).toEqual([['a', '1', 'mine']]);
  await run(thunks.fetchDiscussionsForLesson(lessonId));
  expect(held()).toEqual([['a', '1']]);
});
