/*
 * Keeps the discussions with their comments, the messages begun but not sent, and which discussion
 * is open. What the learner writes is put in at once under an id of the device, and the answer to
 * the send replaces it with the server's copy. Lists replace what they would cover, except for
 * unsent items and those confirmed since the request. That needs `confirmedMeanwhile`, which the
 * start of a list request and the confirmations both write to.
 */
import { changeValues, filterValues, keyBy, mapValues, without } from '@meridane/core/common/collection';
import { putRecords, replaceWith } from '@meridane/core/common/merge';
import { isRecord, isWaiting, takesPartIn } from '@meridane/core/discussions/items';
import type { CommentRecord, DiscussionItem, DiscussionRecord } from '@meridane/core/discussions/records';
import {
  CLOSE_DISCUSSION,
  CREATE_LIKE,
  CREATE_NEW_COMMENT,
  CREATE_NEW_DISCUSSION,
  DELETE_DISCUSSION_IN_CREATION,
  FETCH_DISCUSSION_COMMENTS,
  FETCH_USER_DISCUSSIONS,
  FETCH_USER_DISCUSSIONS_FOR_LESSON,
  OPEN_DISCUSSION,
  SEND_CREATE_DISCUSSION,
  SEND_POST_NEW_COMMENT_IN_DISCUTION,
  START_ADD_DISCUSSION,
  UPDATE_DISCUSSION_IN_CREATION,
  WRITE_MESSAGE,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { type CommentState, initialComment } from '@meridane/core/state/slices/comment';
import type { LoadStatus } from '@meridane/core/state/status';
import { change, resetWithUser, restoreSlice } from '../conventions';
import { completeWith, isConfirmedSince, noteConfirmed, noteList } from '../queue';
import { sliceReducer } from '../sliceReducer';
import { addComments, mergeDiscussion, moveToServer } from './joinComments';

const putDiscussion = (state: CommentState, discussion: DiscussionRecord): CommentState =>
  change(state, { discussions: putRecords(state.discussions, { [discussion._id]: discussion }) });

/** Changes the comments of one discussion, if the slice holds it. */
function updateComments(
  state: CommentState,
  discussionId: string,
  update: (comments: readonly DiscussionItem[]) => readonly DiscussionItem[],
): CommentState {
  // An unknown discussion leaves the state untouched, so a late answer cannot bring back one that
  // was removed.
  const discussion = state.discussions[discussionId];
  return discussion
    ? putDiscussion(state, { ...discussion, comments: update(discussion.comments ?? []) })
    : state;
}

/**
 * Notes each record as confirmed, passing the notes on from one to the next, so that a list
 * requested earlier can be recognised as older.
 */
const noteIds = (state: CommentState, records: readonly { readonly _id: string }[]): CommentState =>
  change(state, {
    confirmedMeanwhile: records.reduce(
      (known, { _id }) => noteConfirmed(known, _id),
      state.confirmedMeanwhile,
    ),
  });

/**
 * A discussion counts as unsent while it is itself in creation or any of its comments still waits.
 */
const isUnsent = ({ temp, toCreate, comments }: DiscussionRecord): boolean =>
  !!temp || !!toCreate || !!comments?.some(isWaiting);

/** Takes in a whole list. `isListed` tells of a discussion whether the list would have it, were it still there. */
function takeList(
  state: CommentState,
  received: readonly DiscussionRecord[],
  opId: number,
  isListed: (discussion: DiscussionRecord) => boolean,
): CommentState {
  // The same test serves twice: in the merge of what arrived and in the choice of what is kept
  // though the list lacks it.
  const isNewer = (id: string) => isConfirmedSince(state.confirmedMeanwhile, id, opId);
  const merged = mapValues(keyBy(received, '_id'), (discussion, id) =>
    mergeDiscussion(state.discussions[id], discussion, isNewer),
  );
  // A discussion that the list lacks is dropped only if the list should have had it, nothing in it
  // is unsent and it was not confirmed since. If a list for lesson `l1` names neither `d1` of `l1`
  // nor `d2` of `l2`, then `d1` goes and `d2` stays.
  const kept = filterValues(
    state.discussions,
    (discussion, id) => id in merged || !isListed(discussion) || isUnsent(discussion) || isNewer(id),
  );
  return change(state, { discussions: replaceWith(state.discussions, { ...kept, ...merged }) });
}

const lessonStatus = ({ statusByLesson }: CommentState, lessonId: string, status: LoadStatus) => ({
  statusByLesson: { ...statusByLesson, [lessonId]: status },
});

export const comment = sliceReducer(initialComment, (on) => {
  on(FETCH_USER_DISCUSSIONS, (state, { opId }) => ({
    ...state,
    status: 'loading',
    confirmedMeanwhile: noteList(state.confirmedMeanwhile, opId),
  }));
  on(reject(FETCH_USER_DISCUSSIONS), (state) => change(state, { status: 'loading-error' }));
  // This list covers the discussions that the user takes part in, so the absence of any other says
  // nothing about it.
  on(resolve(FETCH_USER_DISCUSSIONS), (state, { payload, originalData: { _userId }, opId }) => ({
    ...takeList(state, payload, opId, (discussion) => takesPartIn(discussion, _userId)),
    status: 'loading-success',
  }));
  on(FETCH_USER_DISCUSSIONS_FOR_LESSON, (state, { payload, opId }) => ({
    ...state,
    ...lessonStatus(state, payload._lessonId, 'loading'),
    confirmedMeanwhile: noteList(state.confirmedMeanwhile, opId),
  }));
  on(reject(FETCH_USER_DISCUSSIONS_FOR_LESSON), (state, { originalData }) => ({
    ...state,
    ...lessonStatus(state, originalData._lessonId, 'loading-error'),
  }));
  // The status is kept per lesson, so loading one lesson does not show as loading in another.
  on(resolve(FETCH_USER_DISCUSSIONS_FOR_LESSON), (state, { payload, originalData, opId }) => ({
    ...takeList(state, payload, opId, ({ _lessonId }) => _lessonId === originalData._lessonId),
    ...lessonStatus(state, originalData._lessonId, 'loading-success'),
  }));
  // The payload is a list of which only the first discussion is used; an empty one changes
  // nothing. The comments join those held and are then noted as confirmed.
  on(resolve(FETCH_DISCUSSION_COMMENTS), (state, { payload: [discussion] }) => {
    if (!discussion) return state;
    const received = discussion.comments ?? [];
    const joined = updateComments(state, discussion._id, (comments) => addComments(comments, received));
    return noteIds(joined, received);
  });

  on([START_ADD_DISCUSSION, CREATE_NEW_DISCUSSION], (state, { discussion }) =>
    discussion ? putDiscussion(state, discussion) : state,
  );
  on(UPDATE_DISCUSSION_IN_CREATION, (state, { discussion }) => putDiscussion(state, discussion));
  on(DELETE_DISCUSSION_IN_CREATION, (state, { discussion }) =>
    change(state, { discussions: without(state.discussions, [discussion._id]) }),
  );
  // Moves a discussion from the id of the device to that of the server. The old entry is taken out
  // first, as the two ids may differ.
  on(resolve(SEND_CREATE_DISCUSSION), (state, { payload, originalData: sent }) => {
    const others = without(state.discussions, [sent._id]);
    // The flags end with the confirmation. The comments are left out as well, because the
    // discussion in the state may have gained some since it was sent; `moveToServer` gets that
    // one.
    const { toCreate: _, temp: __, comments: ___, ...written } = sent;
    const confirmed = completeWith<DiscussionRecord>(written, payload);
    const stored = moveToServer(
      state.discussions[sent._id],
      mergeDiscussion(others[payload._id], confirmed, () => true),
    );
    // A message begun in this discussion still names the old id and has to follow it to the new
    // one.
    const begunMessages = changeValues(state.begunMessages, (message) =>
      message._discussionId === sent._id ? { ...message, _discussionId: stored._id } : message,
    );
    const discussions = putRecords(others, { [stored._id]: stored });
    return noteIds(change(state, { discussions, begunMessages }), [stored]);
  });

  // An empty text removes the message of the lesson instead of storing a blank one.
  on(WRITE_MESSAGE, (state, { lessonId, message }) =>
    change(state, {
      begunMessages: message.text
        ? { ...state.begunMessages, [lessonId]: message }
        : without(state.begunMessages, [lessonId]),
    }),
  );

  on(CREATE_NEW_COMMENT, (state, { comment: added, discussionId }) =>
    updateComments(state, discussionId, (comments) => [...comments, added]),
  );
  on(CREATE_LIKE, (state, { like, discussionId }) =>
    updateComments(state, discussionId, (comments) => [...comments, like]),
  );
  on(resolve(SEND_POST_NEW_COMMENT_IN_DISCUTION), (state, { payload, originalData: sent }) => {
    // The comment that was sent loses its waiting flags and fills in what the answer leaves out.
    // If there is no answer body, it stands as it is.
    const { toCreate: _, ...comment } = sent.comment;
    const written: CommentRecord = { ...comment, sending: false };
    const stored = payload ? completeWith(written, payload) : written;
    const hasId = (item: DiscussionItem, id: string) => isRecord(item) && item._id === id;
    // Say comment `c1` was sent and stored as `s1`, and a list has already brought `s1`. The
    // filter drops that `s1`, then `c1` is replaced by the stored copy, so it appears once and in
    // its old place. If both ids are equal, the filter keeps it. If `c1` is gone, nothing changes.
    return updateComments(noteIds(state, [stored]), sent.discussionId, (comments) =>
      comments.some((known) => hasId(known, written._id))
        ? comments
            // A list fetched meanwhile may have brought the server's copy already.
            .filter((known) => !hasId(known, stored._id) || hasId(known, written._id))
            .map((known) => (hasId(known, written._id) ? stored : known))
        : comments,
    );
  });

  on(OPEN_DISCUSSION, (state, { lessonId }) =>
    change(state, { isOpenned: true, selectedLessonId: lessonId }),
  );
  on(CLOSE_DISCUSSION, (state) => change(state, { isOpenned: false, selectedLessonId: null }));
  // Neither the confirmations nor the statuses per lesson are restored, since both describe
  // requests of the run that ended.
  restoreSlice(on, 'comment', initialComment, {
    confirmedMeanwhile: undefined,
    statusByLesson: undefined,
  });
  resetWithUser(on, initialComment);
});
