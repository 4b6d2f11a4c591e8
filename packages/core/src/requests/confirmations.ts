import { entryOf } from '../common/unknown';
import type { OriginalData, RequestType } from '../state/actions';
import {
  CREATE_OR_UPDATE_TIP,
  SEND_CREATE_BATTLE,
  SEND_CREATE_DISCUSSION,
  SEND_CREATE_LESSON_SUGGESTION,
  SEND_CREATE_TIPS_ACTIVE,
  SEND_MARK_BADGE_AS_READ,
  SEND_POST_NEW_COMMENT_IN_DISCUTION,
  SEND_UPDATE_ACTIVE_LESSON,
  SEND_UPDATE_BATTLE,
  SYNCHRONIZE_USER_ACTIVITIES,
} from '../state/actionTypes';

const names = (body: unknown, field: string, id: string | undefined): boolean =>
  id !== undefined && entryOf(body, field) === id;

/** Of a record that only the server gives a name. */
const isStored = (body: unknown): boolean => typeof entryOf(body, '_id') === 'string';

/** How the server's answer shows that it is the record that was sent. Other requests may be answered with anything. */
const CHECKS: { readonly [K in RequestType]?: (body: unknown, sent: OriginalData<K>) => boolean } = {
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
};

/** Proxies and failing servers answer 200, too: a record must not leave its queue for that. */
export const confirms = <K extends RequestType>(type: K, body: unknown, sent: OriginalData<K>): boolean =>
  CHECKS[type]?.(body, sent) ?? true;
