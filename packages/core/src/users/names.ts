import { memo } from '../common/memo';
import type { MaybePerson } from './person';

const trimmed = (text: string | null | undefined): string => (text ?? '').trim();

/** The texts that hold something, one after the other. */
const join = (texts: readonly (string | null | undefined)[], separator: string): string =>
  texts.map(trimmed).filter(Boolean).join(separator);

// The parts of a name

export const getUserFullName = (user: MaybePerson): string | null =>
  join([user?.firstname, user?.lastname], ' ') || null;

export const getUserAlias = (user: MaybePerson): string => trimmed(user?.alias);

export const getUserEmail = (user: MaybePerson): string | undefined => user?.email;

const capitalise = (word: string): string => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase();

/** "ann.lee@orlanta.com" gives "Ann Lee". */
export const getUserShortenedEmail = (user: MaybePerson): string | null =>
  user?.email ? user.email.split('@')[0].split('.').filter(Boolean).map(capitalise).join(' ') : null;

/** The name that users give themselves, unless it only repeats the login. */
export function getChosenName(user: MaybePerson): string {
  const [displayName, login] = [trimmed(user?.displayName), trimmed(user?.login)];
  return login && displayName.toLowerCase() !== login.toLowerCase() ? displayName : '';
}

// Single sign-on

/** Such logins begin with "saml-" and the id of the organisation's directory. */
const DIRECTORY_END = 28;

export const isUserSSO = (user: MaybePerson): boolean => !!user?.login?.startsWith('saml-');

export function getUserSSOLogin(user: MaybePerson): string {
  const login = user?.login ?? '';
  const end = login.indexOf('-', DIRECTORY_END);
  return `[SSO] ${end === -1 ? login : login.slice(end + 1)}`;
}

// The names shown

/** The name in rankings, statistics and tables. */
export const getUserDisplayName = (user: MaybePerson): string =>
  getUserFullName(user) ||
  getChosenName(user) ||
  getUserAlias(user) ||
  (isUserSSO(user) && getUserSSOLogin(user)) ||
  getUserShortenedEmail(user) ||
  user?.login ||
  '';

/** The line under that name: what else tells who the user is. */
export function getUserInformations(user: MaybePerson): string | null {
  const name = getUserDisplayName(user);
  const login = isUserSSO(user) ? getUserSSOLogin(user) : user?.login;
  if (isUserSSO(user) && name === login) return null;
  return join(
    [user?.displayName, getUserAlias(user), login].filter((text) => trimmed(text) !== name),
    ' - ',
  );
}

/** The name in discussions and battles. */
export const forumName = memo(
  (user: MaybePerson): string =>
    user?.alias ||
    (user?.firstName && join([user.firstName, user.lastName], ' ')) ||
    user?.email?.split('@')[0] ||
    'Anonyme',
);

/** An address without its domain; a text that only begins with an at sign is none. */
export function getUserName(user: MaybePerson): string | null {
  const userName = user?.userName ?? '';
  if (!userName) return null;
  return userName.indexOf('@') > 0 ? userName.slice(0, userName.lastIndexOf('@')) : userName;
}

export function getDisplayName(user: MaybePerson, fallback?: { readonly name?: string } | null): string {
  if (user?.lastname) return user.lastname;
  return user?.firstname ? ` ${user.firstname}` : (fallback?.name ?? '');
}

/** Some logins stand where the address should. */
export function getEmail(user: MaybePerson, _ignored?: unknown, fallback?: string): string | undefined {
  if (!user?.email) return fallback;
  return user.email.includes('@') ? user.email : user.login;
}

/** Whether a user has the address searched for; without one everybody has. */
export const filterMatch =
  (filter: { readonly email?: string | null } | null | undefined) =>
  (user: MaybePerson): boolean => {
    const search = filter?.email;
    return !search || !!user?.email?.includes(search) || !!user?.login?.includes(search);
  };
