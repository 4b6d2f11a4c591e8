import { entryOf } from '../common/unknown';
import type { LearnerRequests, OriginalData, RequestType } from '../state/actions';
import {
  type ACCEPT_TOS_VERSION,
  type ACTIVITY_SYNCED_ON_SERVER,
  ADD_MOOD_TO_TIPS,
  CREATE_OR_UPDATE_TIP,
  CREATE_USER,
  DELETE_TIP,
  LOGIN,
  type PUBLISH_TIP,
  RATE_LESSON,
  type REMOVE_CATEGORY,
  REMOVE_MOOD_TO_TIPS,
  type SAVE_FCM_TOKEN,
  SEND_ARCHIVE_LESSON,
  SEND_CREATE_BATTLE,
  SEND_CREATE_DISCUSSION,
  SEND_CREATE_LESSON_SUGGESTION,
  SEND_CREATE_TIPS_ACTIVE,
  SEND_MARK_BADGE_AS_READ,
  SEND_POST_NEW_COMMENT_IN_DISCUTION,
  SEND_REVISION_SESSION,
  SEND_SHARE_LESSON,
  SEND_UPDATE_ACTIVE_LESSON,
  SEND_UPDATE_BATTLE,
  SYNCHRONIZE_USER_ACTIVITIES,
  type UNPUBLISH_TIP,
  type UPDATE_MERGE_ACCOUNT_SEEN_DATA,
  UPDATE_USER_PROFILE,
} from '../state/actionTypes';
import type { ConfirmingRequest } from '../sync/queues';

type Check<K extends RequestType> = (body: unknown, sent: OriginalData<K>) => boolean;

/** Every request of a learner that brings something to the server, and doesn't only ask. */
type Sending = {
  [K in keyof LearnerRequests]: K extends `FETCH_${string}`
    ? never
    : undefined extends OriginalData<K>
      ? never
      : K;
}[keyof LearnerRequests];

const names = (body: unknown, field: string, id: string | undefined): boolean =>
  id !== undefined && entryOf(body, field) === id;

/** Of a record that only the server gives a name. */
const isStored = (body: unknown): boolean => typeof entryOf(body, '_id') === 'string';

/** The server answers with nothing that could be told from another answer. */
const saysNothing = (): boolean => true;

/** Somebody waits for the answer to these, and sees when it fails. */
type WaitedFor =
  | typeof ACCEPT_TOS_VERSION
  | typeof ACTIVITY_SYNCED_ON_SERVER
  | typeof PUBLISH_TIP
  | typeof UNPUBLISH_TIP
  | typeof REMOVE_CATEGORY
  | typeof SAVE_FCM_TOKEN
  | typeof UPDATE_MERGE_ACCOUNT_SEEN_DATA;

/** What nobody waits for would be lost with the first request that fails, if it lay in no queue. */
type QueuedCheck<K extends RequestType> = K extends ConfirmingRequest
  ? Check<K>
  : `"confirmedBy" of a line in QUEUES has to name ${K}`;

/** How the server's answer shows that it is the record that was sent. */
const CHECKS: { readonly [K in Exclude<Sending, WaitedFor>]: QueuedCheck<K> } = {
  [SEND_UPDATE_ACTIVE_LESSON]: (body, { _lessonId }) => names(body, '_lessonId', _lessonId),
  [SEND_CREATE_BATTLE]: (body, { clientId }) => names(body, 'clientId', clientId),
  [SEND_UPDATE_BATTLE]: (body, { battleId }) => names(body, 'clientId', battleId),
  [SEND_CREATE_TIPS_ACTIVE]: (body, { _tipsId }) => names(body, '_tipsId', _tipsId),
  [CREATE_OR_UPDATE_TIP]: (body, { cid }) => names(body, 'cid', cid),
  [SEND_CREATE_LESSON_SUGGESTION]: (body, { clientId }) => names(body, 'clientId', clientId),
  [SEND_MARK_BADGE_AS_READ]: (body, { badgeId }) => names(body, '_id', badgeId),
  [SYNCHRONIZE_USER_ACTIVITIES]: isStored,
  [SEND_CREATE_DISCUSSION]: isStored,
  // The server can't tell a repetition of a comment, and colleagues would read each one: an empty answer has to do.
  [SEND_POST_NEW_COMMENT_IN_DISCUTION]: (body) => body === null || isStored(body),
  [DELETE_TIP]: saysNothing,
  [SEND_ARCHIVE_LESSON]: saysNothing,
  [SEND_REVISION_SESSION]: saysNothing,
  [SEND_SHARE_LESSON]: saysNothing,
  [RATE_LESSON]: saysNothing,
  [ADD_MOOD_TO_TIPS]: saysNothing,
  [REMOVE_MOOD_TO_TIPS]: saysNothing,
  [UPDATE_USER_PROFILE]: saysNothing,
};

const ALL_CHECKS: { readonly [K in RequestType]?: Check<K> } = CHECKS;

const LOGINS: ReadonlySet<string> = new Set([LOGIN, CREATE_USER]);
const isLogin = (type: string): boolean => LOGINS.has(type) || type.startsWith('TRASH_ACTION_');

const opensSession = (body: unknown): boolean => {
  const token = entryOf(body, 'token');
  return typeof token === 'string' && token !== '';
};

/**
 * Proxies and failing servers answer 200, too: a record must not leave its queue for that, nor may anybody wait for a
 * session that never opens.
 */
export function confirms<K extends RequestType>(type: K, body: unknown, sent: OriginalData<K>): boolean {
  if (isLogin(type)) return opensSession(body);
  return ALL_CHECKS[type]?.(body, sent) ?? true;
}
