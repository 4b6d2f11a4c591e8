/*
 * Serves the console's requests about user groups and the people in them. Membership is a list of
 * user ids in each group's `cached.userIds`, read through `userIdsOf` and written through
 * `setUsers`; ids are turned into people by `userOf` only where an answer shows them. The import
 * moves the waiting `googleGroups` into the table and empties that list, so a second import finds
 * nothing left to move.
 */
import { Type } from '@sinclair/typebox';
import type { Stored } from '../../content/member';
import { Refusal } from '../../route';
import { changedSince } from '../../state';
import { type Member, memberRoute, onlineSince, userOf } from './member';
import { newRecord, storedRecord, textsIn } from './table';

const group = { title: Type.String({ minLength: 1 }) };

/**
 * `Object` turns a missing or null `cached` into an empty object; without it `Reflect.get` would
 * throw a TypeError, as it accepts objects only.
 */
export const userIdsOf = ({ cached }: Stored): readonly string[] =>
  textsIn(Reflect.get(Object(cached), 'userIds'));

export const groupsOfUser = (member: Member, userId = ''): readonly Stored[] =>
  member.userGroups.all().filter((each) => userIdsOf(each).includes(userId));

/**
 * The set drops duplicates and keeps the first place of each id: `u1, u2` followed by `u2, u3` is
 * stored as `u1, u2, u3`. Callers pass the complete new list, not just the additions.
 */
const setUsers = (member: Member, groupId: string | undefined, userIds: readonly string[]) =>
  member.userGroups.change(groupId, { cached: { userIds: [...new Set(userIds)] } });

export const userGroupRoutes = [
  memberRoute(
    'GET',
    { path: '/member/owned-user-groups/:size/:page', query: onlineSince },
    ({ member, query }) => changedSince(member.userGroups.all(), query.since),
  ),
  memberRoute('GET', { path: '/member/user-groups/:id' }, ({ member, params }) =>
    member.userGroups.get(params.id),
  ),
  memberRoute('GET', { path: '/member/user-groups/stats-restricted' }, ({ member }) =>
    member.userGroups.all(),
  ),
  memberRoute('GET', { path: '/member/users/:id/user-groups' }, ({ member, params }) =>
    groupsOfUser(member, params.id),
  ),
  memberRoute('POST', { path: '/member/owned-user-groups/', body: newRecord(group) }, ({ member, body }) =>
    member.userGroups.add(body),
  ),
  ...['/member/owned-user-groups/:id', '/member/user-groups-managers/:id'].map((path) =>
    memberRoute('PUT', { path, body: storedRecord(group) }, ({ member, params, body }) =>
      member.userGroups.replace(params.id, body),
    ),
  ),
  memberRoute('POST', { path: '/member/owned-user-groups/import/google' }, ({ member }) =>
    member.googleGroups.splice(0).map((each) => member.userGroups.put(each)),
  ),

  ...['/member/user-groups/:id/users', '/member/user-groups/:id/users-google'].map((path) =>
    memberRoute('GET', { path }, ({ state, member, params }) =>
      userIdsOf(member.userGroups.get(params.id)).map((id) => userOf(state, id)),
    ),
  ),
  memberRoute('GET', { path: '/member/user-groups/users/:page/:size' }, ({ state, member }) => {
    // Somebody who is in several groups appears once, at the place of the first group that names
    // them.
    const users = [...new Set(member.userGroups.all().flatMap(userIdsOf))].map((id) => userOf(state, id));
    return { results: users };
  }),
  memberRoute('DELETE', { path: '/member/user-groups/:id/users/:userId/remove' }, ({ member, params }) => {
    const userIds = userIdsOf(member.userGroups.get(params.id));
    // A user who is not in the group is answered 404, so removing the same person twice fails the
    // second time.
    if (!userIds.includes(params.userId ?? '')) throw new Refusal(404);
    return setUsers(
      member,
      params.id,
      userIds.filter((id) => id !== params.userId),
    );
  }),
  memberRoute(
    'POST',
    {
      path: '/member/owned-user-groups/:id/logins/from-ext-datas',
      body: Type.Object(
        { values: Type.Array(Type.String()), fieldName: Type.String() },
        { additionalProperties: false },
      ),
    },
    ({ state, member, params, body }) => {
      // An account matches when its profile holds one of the given values under `fieldName`.
      const matching = [...state.accounts.values()].filter(({ profile }) =>
        body.values.includes(profile.fields[body.fieldName]),
      );
      // The present users come first and the matching accounts after them; `setUsers` drops those
      // who were in the group already. When nobody matches, the same users remain.
      return setUsers(member, params.id, [
        ...userIdsOf(member.userGroups.get(params.id)),
        ...matching.map(({ _id }) => _id),
      ]);
    },
  ),
];
