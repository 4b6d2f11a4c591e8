import { describe, expect, it } from 'vitest';
import { getUserDisplayName as getAccountName } from './account';
import {
  filterMatch,
  forumName,
  getEmail,
  getUserDisplayName,
  getUserInformations,
  getUserName,
  getUserSSOLogin,
} from './names';
import type { Person } from './person';

const SSO = 'saml-5f3c1a20d4b8e2a7c9100001-a-lee';

describe('the name of a user in lists and on the account pages', () => {
  it.each<[Person, string, string]>([
    [{ firstname: ' Ann ', login: 'al' }, 'Ann', 'Ann'],
    [{ firstname: 'Ann', lastname: 'Lee', alias: 'annie' }, 'Ann Lee', 'Ann Lee'],
    [{ displayName: ' Annie L ', login: 'al', alias: 'annie' }, 'Annie L', 'Annie L'],
    [{ displayName: 'AL', login: 'al', alias: ' annie ' }, 'annie', 'annie'],
    [{ displayName: 'AL', alias: 'annie' }, 'annie', 'annie'],
    [{ email: 'ann..LEE@orlanta.com', login: 'al' }, 'Ann Lee', 'ann..LEE'],
    [{ email: 'ann@x@orlanta.com' }, 'Ann', 'ann@x'],
    [{ login: SSO }, '[SSO] a-lee', SSO],
    [{ login: ' al ' }, ' al ', 'al'],
    [{}, '', ''],
  ])('%o', (user, inLists, onAccountPages) => {
    expect(getUserDisplayName(user)).toBe(inLists);
    expect(getAccountName(user)).toBe(onAccountPages);
  });
});

it('shows the whole login of a single sign-on that names no directory', () => {
  expect(getUserSSOLogin({ login: 'saml-short-login' })).toBe('[SSO] saml-short-login');
});

it('tells in a second line what the name does not', () => {
  expect(getUserInformations({ firstname: 'Ann', displayName: 'Ann', alias: 'annie', login: 'al' })).toBe(
    'annie - al',
  );
  expect(getUserInformations({ login: SSO, alias: 'annie' })).toBe('[SSO] a-lee');
  expect(getUserInformations({ login: SSO })).toBeNull();
});

it.each([
  ['ann@x@y', 'ann@x'],
  ['@ann', '@ann'],
  ['ann', 'ann'],
  [undefined, null],
])('cuts the domain off %s', (userName, expected) => expect(getUserName({ userName })).toBe(expected));

it('names people in discussions by what they gave', () => {
  expect(forumName({ alias: 'annie', firstName: 'Ann' })).toBe('annie');
  expect(forumName({ firstName: 'Ann', lastName: 'Lee' })).toBe('Ann Lee');
  expect(forumName({ email: 'ann@x' })).toBe('ann');
  expect(forumName(null)).toBe('Anonyme');
});

it('takes the login for an address that is none', () => {
  expect(getEmail({ email: 'al', login: 'ann@x' })).toBe('ann@x');
  expect(getEmail({ login: 'ann@x' }, undefined, 'none')).toBe('none');
});

it('finds users by address or login, and all without a search', () => {
  const users: readonly Person[] = [{ email: 'ann@x' }, { login: 'ann' }, { email: 'bob@x' }, {}];
  expect(users.filter(filterMatch({ email: 'ann' }))).toHaveLength(2);
  expect(users.filter(filterMatch({}))).toHaveLength(4);
});
