import { expect, it } from 'vitest';
import { enabledUserGroups, getPreviewIcon, userGroups } from './groups';
import { getAllUserInGroups, getMergedUsers, getNumberOfConnectedUsersFromData } from './members';
import type { UserGroupRecord } from './records';

const groups: readonly UserGroupRecord[] = [
  { _id: 'a', disabled: true, rank: 0 },
  { _id: 'b', rank: 2, _cursusId: 'x' },
  { _id: 'c', rank: 1, _externalId: '' },
  { _id: 'd', creationDate: '2026-02', cached: { userIds: ['u'] } },
  { _id: 'e', creationDate: '2026-01', icons: [{ type: 'mobile', url: '/e' }] },
];
const ids = (list: readonly UserGroupRecord[]) => list.map(({ _id }) => _id).join('');

it('orders groups, and leaves out those that are off or from elsewhere', () => {
  expect(ids(userGroups(groups))).toBe('edcba');
  expect(ids(enabledUserGroups(groups))).toBe('edb');
  expect(ids(enabledUserGroups(groups, true))).toBe('ed');
  expect(groups.map((group) => getPreviewIcon(group))).toEqual([false, false, false, false, '/e']);
});

it('finds the members of groups', () => {
  const users = [{ _id: 'u' }, { _id: 'v' }];
  expect(getAllUserInGroups(users, groups)).toEqual([{ _id: 'u' }]);
  expect(getAllUserInGroups(users, [])).toBe(users);
});

it('lists invited people who have no account beside those who have', () => {
  const data = [
    { allUsers: [{ _id: 'u', login: 'ann' }], logins: ['ann', 'bob'], emails: ['c@example.org'] },
  ];
  const merged = getMergedUsers(data, { usersByLogin: { ann: {} }, usersByEmail: {} });
  expect(merged).toEqual([
    { _id: 'u', login: 'ann' },
    { login: 'bob', displayName: 'bob', notUser: true },
    { email: 'c@example.org', notUser: true },
  ]);
  expect(getNumberOfConnectedUsersFromData(merged)).toBe(1);
  expect(getMergedUsers([{ allUsers: null, logins: null, emails: null }], { usersByLogin: {} })).toEqual([]);
  expect(getMergedUsers(data, {})).toEqual([]);
});
