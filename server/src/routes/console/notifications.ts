/*
 * Keeps the member's notifications, works out which users one is aimed at, and records when it was
 * sent. Sending adds a date to the notification itself, and the history is read back from those
 * dates.
 */
import { Type } from '@sinclair/typebox';
import { memberRoute, userOf } from './member';
import { newRecord, storedRecord, textsIn } from './table';
import { userIdsOf } from './userGroups';

const notification = {
  title: Type.String({ minLength: 1 }),
  _userGroupIds: Type.Optional(Type.Array(Type.String())),
};

export const notificationRoutes = [
  memberRoute('GET', { path: '/member/me/notifications' }, ({ member }) => member.notifications.all()),
  memberRoute(
    'POST',
    { path: '/member/me/notifications', body: newRecord(notification) },
    ({ member, body }) => member.notifications.add(body),
  ),
  memberRoute(
    'PUT',
    { path: '/member/me/notifications/:id/', body: storedRecord(notification) },
    ({ member, params, body }) => member.notifications.replace(params.id, body),
  ),
  memberRoute('DELETE', { path: '/member/me/notifications/:id/' }, ({ member, params }) =>
    member.notifications.remove(params.id),
  ),

  memberRoute('GET', { path: '/member/me/notifications/:id/target-users' }, ({ state, member, params }) => {
    // A notification without groups gives an empty list, and so no users.
    const groupIds = textsIn(member.notifications.get(params.id)._userGroupIds);
    // The set keeps a user who is in several groups from being listed twice: groups of u1, u2 and
    // u2, u3 give u1, u2, u3. A group that no longer exists makes the whole request a 404.
    const userIds = new Set(groupIds.flatMap((id) => userIdsOf(member.userGroups.get(id))));
    return [...userIds].map((id) => userOf(state, id));
  }),
  // Noted, and delivered to nobody.
  memberRoute('PUT', { path: '/member/me/notifications/:id/send' }, ({ member, params }) => {
    const { sendDates } = member.notifications.get(params.id);
    // The first sending starts from an empty list and later ones add to its end, so the history
    // runs from oldest to newest.
    return member.notifications.change(params.id, {
      sendDates: [...textsIn(sendDates), new Date().toISOString()],
    });
  }),
  memberRoute('GET', { path: '/member/me/notifications/:id/history' }, ({ member, params }) =>
    textsIn(member.notifications.get(params.id).sendDates).map((date) => ({ date })),
  ),
];
