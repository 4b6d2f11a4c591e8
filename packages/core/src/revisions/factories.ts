import { newClientId } from '../common/clientId';
import { now } from '../common/clock';
import type { RevisionRecord } from './records';

/** The record of a memorize session that begins now. */
export const createRevision = ({ _id }: { readonly _id?: string }): RevisionRecord => ({
  cid: newClientId(),
  startTimeStamp: now(),
  answers: [],
  _ownerUserId: _id,
});
