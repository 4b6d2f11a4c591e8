import type { HttpFields } from '@meridane/platform/http';
import { type EndpointOptions, endpoint, path, type RequestFactory } from '../requests/endpoint';
import { buildTimeHost } from '../requests/request';
import type { LoginAnswer } from '../state/actions/session';
import type { AuthorProfileRecord } from '../users/peopleRecords';
import type { UserProfileRecord } from '../users/profile';

type Login = RequestFactory<LoginAnswer>;

/** The organisation under which the user logs in. */
type ParentId = string | null | undefined;

/** A directory may take its time, but whoever waits at the login must be able to try again. */
const open = { bearer: false, timeout: 60_000 } as const;

export const loginMobile = (login: string, password: string): Login =>
  endpoint('POST', path`login`, { ...open, form: { login, password } });

export const loginWbt = (parentMemberId: ParentId, login: string, password: string): Login =>
  endpoint('POST', path`login-wbt`, { ...open, query: { parentMemberId }, form: { login, password } });

export const loginCross = (parentMemberId: ParentId, login: string, password: string): Login =>
  endpoint('POST', path`login-cross-kn`, { ...open, query: { parentMemberId }, form: { login, password } });

export const loginVELK = (
  parentMemberId: ParentId,
  login: string,
  password: string,
  parentLogin?: string,
  parentPassword?: string,
): Login =>
  endpoint('POST', path`login-velk`, {
    ...open,
    query: { parentMemberId },
    form: { login, password, parentLogin, parentPassword },
  });

export function loginExtData(parentMemberId: ParentId, identifier?: string, fields: HttpFields = {}): Login {
  const named = Object.entries(fields).map(([name, value]) => [`fields[${name}]`, value]);
  return endpoint('POST', path`login-against-ext-data`, {
    ...open,
    query: { parentMemberId },
    form: { identifier, ...Object.fromEntries(named) },
  });
}

export const loginLdap = (parentMemberId: ParentId, login: string, password: string): Login =>
  endpoint('POST', path`login-ldap`, { ...open, query: { parentMemberId }, form: { login, password } });

export const loginGoogleToken = (userData: unknown, parentMemberId: ParentId): Login =>
  endpoint('POST', path`login-google-token`, { ...open, json: { userData, parentMemberId } });

export const loginWithToken =
  (token: string | null | undefined, mergeToken?: string | null): Login =>
  (apiUrl, context) => {
    const where = context.previewContext ? path`preview/login-with-token` : path`login-with-token`;
    const options: EndpointOptions = {
      ...open,
      query: { mergeToken: mergeToken || undefined },
      json: { token },
    };
    return endpoint<LoginAnswer>('POST', where, options)(apiUrl, context);
  };

/** Two logins of the server named when the app was built, whatever the session talks to. */
const buildTimeLogin =
  (name: string, login: string, password: string): Login =>
  (_, context) =>
    endpoint<LoginAnswer>('POST', path`${name}`, { ...open, form: { login, password } })(
      () => `${buildTimeHost()}/api/1`,
      context,
    );

export const login = (login: string, password: string): Login => buildTimeLogin('login', login, password);
export const loginAdmin = (login: string, password: string): Login =>
  buildTimeLogin('login-admin', login, password);

export const facebookLogin = (answer: FacebookAnswer, fbToken: string) =>
  endpoint<UserProfileRecord | null>('POST', path`member/users/me/fbconnect`, {
    json: {
      fbUserId: answer.userID,
      fbToken,
      profileUrl: answer.profileUrl,
      locale: answer.locale,
      gender: answer.gender,
    },
  });

export interface FacebookAnswer {
  readonly userID: string;
  readonly profileUrl?: string;
  readonly locale?: string;
  readonly gender?: string;
}

/** Answers 403 when the address has an account and 404 when it has none. */
export const checkLogin = (email: string) =>
  endpoint('POST', path`check-login`, { ...open, json: { email }, timeout: 20_000 });

/**
 * Carries the token that it closes: the session has forgotten it by the time this request is built, and its answer
 * comes after the session's end by nature.
 */
export const logout = (accessToken: string) =>
  endpoint('POST', path`logout`, {
    ...open,
    headers: { authorization: `Bearer ${accessToken}` },
    json: { access_token: accessToken },
  });

export const createUser = () => endpoint('POST', path`public/users/`, open);

/** Without login and password the account is anonymous. */
export const createUserUrl = (login: string | null, password: string | null): Login =>
  endpoint('POST', path`public/users/`, { ...open, json: { login, password } });

export const mergeUserUrl = (login: string, password: string): Login =>
  endpoint('POST', path`member/mobile/me/merge`, { json: { login, password } });

export const mergeLmsUserUrl = (login: string, password: string) =>
  endpoint('POST', path`member/users/me/lms/merge`, { json: { login, password } });

export const sendPasswordUrl = (email: string, password: string) =>
  endpoint('POST', path`public/mobile/change-password`, { ...open, query: { email }, form: { password } });

export const acceptTosVersionUrl = (tosVersion: number) =>
  endpoint('PUT', path`member/users/tos/accept`, { json: { tosVersion } });

/** The profile as a member of staff edits it: never a preview's, unlike the learner's in `users/endpoints`. */
export const fetchUserUrl = () => endpoint<UserProfileRecord>('GET', path`member/users/me`);
export const fetchAuthorUrl = () => endpoint<AuthorProfileRecord>('GET', path`member/authors/byuser/me`);

export const updateMemberProfileUrl = (profile: object) =>
  endpoint('PUT', path`member/users/me`, { json: profile });
export const updateAuthorProfileUrl = (profile: object) =>
  endpoint('PUT', path`member/authors/byuser/me`, { json: profile });

/** Lets the server send push messages to this device. */
export const updateFcmToken = (token: string) =>
  endpoint('POST', path`{users}/me/pnkeys`, { json: { key: token, type: 'fcm', userAgent: 'todo' } });
