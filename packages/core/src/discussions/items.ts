import { valuesOf } from '../common/collection';
import { isObject } from '../common/unknown';
import type { CommentRecord, DiscussionItem, DiscussionRecord } from './records';

export const isRecord = (item: DiscussionItem): item is CommentRecord => isObject(item);

/** Made on this device, and waiting to be sent. */
export const isWaiting = (item: DiscussionItem): item is CommentRecord & { readonly toCreate: true } =>
  isRecord(item) && !!item.toCreate;

/** The user has opened the discussion, or said or liked something in it. */
export const takesPartIn = (
  { _ownerId, comments }: DiscussionRecord,
  userId: string | null | undefined,
): boolean =>
  !!userId &&
  (_ownerId === userId || valuesOf(comments).some((item) => isRecord(item) && item._ownerId === userId));
