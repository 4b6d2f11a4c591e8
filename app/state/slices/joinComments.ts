import { mergeDeep } from '@meridane/core/common/merge';
import type { CommentRecord, DiscussionRecord } from '@meridane/core/discussions/records';

type Comments = readonly CommentRecord[];

/** Tells whether the server has a comment: under its own id, or made by the same person at the same moment. */
function holds(received: Comments): (comment: CommentRecord) => boolean {
  const moment = (comment: CommentRecord) =>
    `${comment.type} ${comment._ownerId} ${comment.clientCreationDate}`;
  const ids = new Set(received.map(({ _id }) => _id));
  const moments = new Set(received.filter((comment) => comment.clientCreationDate).map(moment));
  return (comment) => ids.has(comment._id) || moments.has(moment(comment));
}

/** Received comments after the kept ones; a comment that is in both stands there once, as received. */
export function addComments(kept: Comments, received: Comments): Comments {
  const isReceived = holds(received);
  return [...kept.filter((comment) => !isReceived(comment)), ...received];
}

/**
 * The received list takes the places of the kept one. What only the kept one has further on stays, and so does what
 * still waits to be sent, wherever it stands.
 */
function mergeComments(kept: Comments, received: Comments): Comments {
  const isReceived = holds(received);
  const settled = kept.filter((comment) => !comment.toCreate);
  const known = new Map(settled.map((comment) => [comment._id, comment]));
  return [
    ...received.map((comment) => mergeDeep(known.get(comment._id) ?? comment, comment)),
    ...settled.slice(received.length).filter((comment) => !isReceived(comment)),
    ...kept.filter((comment) => comment.toCreate && !isReceived(comment)),
  ];
}

/** A discussion as the server sends it, over the one that is kept. */
export function mergeDiscussion(
  kept: DiscussionRecord | undefined,
  received: DiscussionRecord,
): DiscussionRecord {
  if (!kept) return received;
  const { comments, ...fields } = received;
  const merged = mergeDeep(kept, fields);
  return comments ? { ...merged, comments: mergeComments(kept.comments ?? [], comments) } : merged;
}

/** The server's record of a discussion made here; comments that it lacks still wait to be sent, now to it. */
export function moveToServer(
  local: DiscussionRecord | undefined,
  stored: DiscussionRecord,
): DiscussionRecord {
  const isStored = holds(stored.comments ?? []);
  const waiting = (local?.comments ?? []).filter((comment) => comment.toCreate && !isStored(comment));
  return waiting.length === 0 ? stored : { ...stored, comments: [...(stored.comments ?? []), ...waiting] };
}
