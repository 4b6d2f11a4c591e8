import { mergeDeep } from '@meridane/core/common/merge';
import { isRecord, isWaiting } from '@meridane/core/discussions/items';
import type { CommentRecord, DiscussionItem, DiscussionRecord } from '@meridane/core/discussions/records';

type Comments = readonly DiscussionItem[];

/** Tells whether the server has a comment: under its own id, or made by the same person at the same moment. */
function holds(received: Comments): (comment: DiscussionItem) => boolean {
  const moment = (comment: CommentRecord) =>
    `${comment.type} ${comment._ownerId} ${comment.clientCreationDate}`;
  const records = received.filter(isRecord);
  const ids = new Set(records.map(({ _id }) => _id));
  const moments = new Set(records.filter((comment) => comment.clientCreationDate).map(moment));
  return (comment) =>
    isRecord(comment) ? ids.has(comment._id) || moments.has(moment(comment)) : received.includes(comment);
}

/** Received comments after the kept ones; a comment that is in both stands there once, as received. */
export function addComments(kept: Comments, received: Comments): Comments {
  const isReceived = holds(received);
  return [...kept.filter((comment) => !isReceived(comment)), ...received];
}

/** Whether the server has told of a record since the list was asked for: the list may not know of it yet. */
type IsNewer = (id: string) => boolean;

/** The received list takes the place of the kept one; what is newer stays, and so does what still waits to be sent. */
function mergeComments(kept: Comments, received: Comments, isNewer: IsNewer): Comments {
  const isReceived = holds(received);
  const settled = kept.filter((comment) => !isWaiting(comment));
  const known = new Map(settled.filter(isRecord).map((comment) => [comment._id, comment]));
  return [
    ...received.map((comment) =>
      isRecord(comment) ? mergeDeep(known.get(comment._id) ?? comment, comment) : comment,
    ),
    ...settled.filter((comment) => isRecord(comment) && isNewer(comment._id) && !isReceived(comment)),
    ...kept.filter((comment) => isWaiting(comment) && !isReceived(comment)),
  ];
}

/** A discussion as the server sends it, over the one that is kept. */
export function mergeDiscussion(
  kept: DiscussionRecord | undefined,
  received: DiscussionRecord,
  isNewer: IsNewer,
): DiscussionRecord {
  if (!kept) return received;
  const { comments, ...fields } = received;
  const merged = mergeDeep(kept, fields);
  return comments ? { ...merged, comments: mergeComments(kept.comments ?? [], comments, isNewer) } : merged;
}

/** The server's record of a discussion made here; comments that it lacks still wait to be sent, now to it. */
export function moveToServer(
  local: DiscussionRecord | undefined,
  stored: DiscussionRecord,
): DiscussionRecord {
  const isStored = holds(stored.comments ?? []);
  const waiting = (local?.comments ?? []).filter((comment) => isWaiting(comment) && !isStored(comment));
  return waiting.length === 0 ? stored : { ...stored, comments: [...(stored.comments ?? []), ...waiting] };
}
