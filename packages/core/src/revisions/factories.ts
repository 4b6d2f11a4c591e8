import { newClientId } from '../common/clientId';
import { nextStamp, now } from '../common/clock';
import type { RevisionRecord } from './records';

/** The record of a memorize session that begins now, after the last one: sessions are told apart by their beginnings. */
export const createRevision = (
  { _id }: { readonly _id?: string },
  lastStart: number | undefined,
): RevisionRecord => ({
  cid: newClientId(),
  startTimeStamp: nextStamp(now(), lastStart),
  answers: [],
  _ownerUserId: _id,
});
