import { entryOf } from '../common/unknown';
import {
  FETCH_ALL_DESIGNS,
  FETCH_ALL_PRIVATE_LESSONS,
  FETCH_DISCUSSION_COMMENTS,
  FETCH_LESSON_CATALOG,
  FETCH_USER_ACTIVITIES,
  FETCH_USER_CONFIG,
  FETCH_USER_NOTIFICATIONS,
  FETCH_USER_PROFILE,
  GET_SIGNED_REQUEST_URL,
  GET_UPLOAD_PROFILE_PICTURE,
} from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import type { PreparedRequest, Scope } from './endpoint';

/** What is asked for the user, whatever organisation the user works for. */
const OF_THE_USER: ReadonlySet<string> = new Set([
  FETCH_ALL_DESIGNS,
  FETCH_DISCUSSION_COMMENTS,
  FETCH_USER_ACTIVITIES,
  FETCH_USER_CONFIG,
  FETCH_USER_NOTIFICATIONS,
  FETCH_USER_PROFILE,
  GET_SIGNED_REQUEST_URL,
  GET_UPLOAD_PROFILE_PICTURE,
]);

/** What is fetched once and then only as it changes: records of another language or organisation would stay. */
const FETCHED_ONCE: ReadonlySet<string> = new Set([FETCH_ALL_PRIVATE_LESSONS, FETCH_LESSON_CATALOG]);

/** What a fetch of this type is about, when it is asked for in this state. */
export function scopeOf(type: string, { appContextNatif }: RootState): Scope {
  const { _ownerMemberId: organisation, preferredLocale: language } = appContextNatif;
  if (FETCHED_ONCE.has(type)) return { organisation: organisation ?? null, language: language ?? null };
  return organisation && !OF_THE_USER.has(type) ? { organisation } : {};
}

/**
 * Whether the answer to a request still counts. That of a session that is over must neither fill the next user's slices
 * nor log that user out; that about an organisation or account, or in a language, that the user has left must not fill
 * those of the next one.
 */
export function isWanted(
  { session, scope = {} }: Pick<PreparedRequest, 'session' | 'scope'>,
  { userProfile, appContext, appContextNatif }: RootState,
): boolean {
  const stays = (asked: string | null | undefined, current: unknown) =>
    asked === undefined || asked === (current ?? null);
  return (
    // A screen can still ask between the logout and its own end.
    session?.token !== null &&
    stays(session?.token, userProfile.token) &&
    // While the user is choosing, it may become the same one again.
    stays(scope.organisation, appContextNatif._ownerMemberId || scope.organisation) &&
    stays(scope.language, appContextNatif.preferredLocale) &&
    // Only a console's state has these.
    stays(scope.actingUserId, entryOf(appContext, 'actingUserId')) &&
    stays(scope.actingAuthorisationId, entryOf(appContext, 'actingAuthorisationId'))
  );
}
