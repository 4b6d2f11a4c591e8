import {
  ADD_MOOD_TO_TIPS,
  CREATE_OR_UPDATE_TIP,
  DELETE_TIP,
  RATE_LESSON,
  REMOVE_MOOD_TO_TIPS,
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
  UPDATE_USER_PROFILE,
} from '@meridane/core/state/actionTypes';
import type { ConfirmingRequest } from '@meridane/core/sync/queues';
import type { Chance } from './chance';

/** The requests that the server needn't answer with the record that it has stored; null for those that it has to. */
const WITHOUT_RECORD: Readonly<Record<ConfirmingRequest, RegExp | null>> = {
  [SEND_UPDATE_ACTIVE_LESSON]: null,
  [SEND_ARCHIVE_LESSON]: /\/active-lessons\/archive\b/,
  [SEND_CREATE_BATTLE]: null,
  [SEND_UPDATE_BATTLE]: null,
  [SEND_CREATE_TIPS_ACTIVE]: null,
  [CREATE_OR_UPDATE_TIP]: null,
  [DELETE_TIP]: /^DELETE \S+\/tips\//,
  [SYNCHRONIZE_USER_ACTIVITIES]: null,
  [SEND_CREATE_DISCUSSION]: null,
  [SEND_POST_NEW_COMMENT_IN_DISCUTION]: null,
  [ADD_MOOD_TO_TIPS]: /\/rate /,
  [REMOVE_MOOD_TO_TIPS]: /\/rate /,
  [RATE_LESSON]: /\/rateLesson\b/,
  [SEND_SHARE_LESSON]: /\/share\//,
  [SEND_CREATE_LESSON_SUGGESTION]: null,
  [SEND_REVISION_SESSION]: /\/revision /,
  [SEND_MARK_BADGE_AS_READ]: null,
  [UPDATE_USER_PROFILE]: /\/user\/profile\b/,
};

/** Files and the logout wait in no queue. */
const needsNoRecord = (request: string): boolean =>
  [/\/(uploads|logout)\b/, ...Object.values(WITHOUT_RECORD)].some((pattern) => pattern?.test(request));

const ODD = ['Success', '{}', '{"error":"Try later"}'];

export interface OddAnswer {
  readonly response: Response;
  /** The server has done what it was asked. */
  readonly hasEffect: boolean;
  /** The app has to take it for a confirmation. */
  readonly confirms: boolean;
}

/** A success as another server, or something in between, might put it. */
export function oddAnswerTo(request: string, chance: Chance): OddAnswer {
  const needsRecord = !needsNoRecord(request);
  if (chance.happens(0.5)) {
    const hasEffect = !needsRecord || chance.happens(0.5);
    return { response: new Response(chance.pick(ODD)), hasEffect, confirms: !needsRecord };
  }
  const type = { 'content-type': 'application/json' };
  const response = chance.happens(0.5)
    ? new Response(null, { status: 204, headers: type })
    : new Response('', { headers: { ...type, 'content-length': '0' } });
  return { response, hasEffect: true, confirms: !needsRecord || /^\S+ \S+\/comment /.test(request) };
}
