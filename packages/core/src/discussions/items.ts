import { isObject } from '../common/unknown';
import type { CommentRecord, DiscussionItem } from './records';

export const isRecord = (item: DiscussionItem): item is CommentRecord => isObject(item);

/** Made on this device, and waiting to be sent. */
export const isWaiting = (item: DiscussionItem): item is CommentRecord & { readonly toCreate: true } =>
  isRecord(item) && !!item.toCreate;
