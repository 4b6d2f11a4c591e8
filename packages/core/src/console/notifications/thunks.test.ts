/*
 * Takes one notification through its life against the test server, then saves a push key. The
 * order matters, since later steps use the records that earlier ones gave back.
 */
import { maya } from '@meridane/server/content/people';
import { pushKeysOf } from '@meridane/server/routes/profile';
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import { saveFcmToken } from '../../notifications/thunks';
import { DELETE_NOTIFICATION, SEND_NOTIFICATION } from '../../state/actionTypes';
import { resolve } from '../../state/lifecycle';
import * as thunks from './thunks';

test('a notification is written, changed, sent and deleted', async () => {
  const { server, last } = await openConsole();
  const created = await answerTo(thunks.saveNotification('ignored', { title: 'Hello' }));
  // The groups of the test member are set here so that the target users below include that member.
  const notification = await answerTo(
    thunks.updateUserNotification({ ...created, _userGroupIds: maya.groups }),
  );
  expect(await answerTo(thunks.refreshNotifications())).toContainEqual(notification);
  expect(await answerTo(thunks.fetchNotificationTargetUsers(notification))).toContainEqual(
    expect.objectContaining({ _id: maya.profile._id }),
  );

  await run(thunks.sendUserNotification(notification));
  // originalData is what the thunk gave requestThunk as its third argument.
  expect(last(resolve(SEND_NOTIFICATION))?.originalData).toEqual({ notification });
  // The one entry stands for the single sending above.
  expect(await answerTo(thunks.fetchUserNotificationHistory(notification))).toHaveLength(1);

  await run(thunks.deleteUserNotification(created._id));
  expect(last(resolve(DELETE_NOTIFICATION))?.originalData).toEqual({ notificationId: created._id });
  // The list is fetched again, as the one checked above still held the notification.
  expect((await answerTo(thunks.refreshNotifications())).map(({ _id }) => _id)).not.toContain(created._id);

  await run(saveFcmToken('this browser'));
  // Looks into the server's state directly instead of asking through a thunk.
  expect(pushKeysOf(server.state).has('this browser')).toBe(true);
});
