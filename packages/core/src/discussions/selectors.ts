import { createSelector } from 'reselect';
import { now } from '../common/clock';
import { lookUp, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import { compareText, isAhead } from '../common/order';
import { getPrivateLessons } from '../lessons/selectors';
import type { RootState } from '../state/rootState';
import type { ById, LoadStatus } from '../state/status';
import { getForumName, getUserId } from '../users/selectors';
import { compareDates } from './dates';
import { isRecord, takesPartIn } from './items';
import type { CommentRecord, DiscussionRecord } from './records';

type MaybeDiscussion = DiscussionRecord | null | undefined;

/** A comment on its way to the server, with the discussion that it goes to. */
export interface CommentToSend extends CommentRecord {
  readonly _discussionId: string;
}

const getDiscussions = (state: RootState): ById<DiscussionRecord> => state.comment.discussions;

const commentsOf = (discussion: MaybeDiscussion): readonly CommentRecord[] =>
  valuesOf(discussion?.comments).filter(isRecord);

export const selectDiscussion = (
  state: RootState,
  discussionId: string | null | undefined,
): DiscussionRecord | undefined => lookUp(getDiscussions(state), discussionId);

/** Made on this device, and not known to the server yet. */
export const isCommentTemporary = ({ _id }: { readonly _id: string }): boolean => _id.startsWith('c');

const discussionsThat = (isWanted: (discussion: DiscussionRecord) => boolean) =>
  createSelector([getDiscussions], (discussions): readonly DiscussionRecord[] =>
    Object.values(discussions).filter(isWanted),
  );

/** Waiting to be sent. */
export const discussionsToCreate = discussionsThat(({ toCreate }) => !!toCreate);
export const createdDiscussions = discussionsThat(({ toCreate }) => !toCreate);
/** Still being written. */
export const discussionsInCreation = discussionsThat(({ temp }) => !!temp);

export const discussionInCreation = (
  state: RootState,
  discussionId: string | null | undefined,
): DiscussionRecord | null => {
  const discussion = selectDiscussion(state, discussionId);
  return discussion?.temp ? discussion : null;
};

/** Comments and likes waiting to be sent; those on a discussion that waits itself must let it go first. */
export const commentsToCreate = createSelector(
  [createdDiscussions],
  (discussions): readonly CommentToSend[] =>
    discussions.flatMap((discussion) =>
      commentsOf(discussion)
        .filter(({ toCreate }) => toCreate)
        .map((comment) => ({ ...comment, _discussionId: discussion._id })),
    ),
);

const isOwnedBy = ({ _ownerId }: Pick<CommentRecord, '_ownerId'>, userId: string | undefined): boolean =>
  userId !== undefined && _ownerId === userId;

export const isMyComment = (
  state: RootState,
  entry: Pick<CommentRecord, '_ownerId'> | null | undefined,
): boolean => !!entry && isOwnedBy(entry, getUserId(state));

/** Who said or liked it. The server names the writer; until it has stored the entry, only the user's own name is known. */
export const writerName = (
  state: RootState,
  entry: Pick<CommentRecord, '_ownerId' | 'userName'>,
): string | undefined => entry.userName || (isMyComment(state, entry) ? getForumName(state) : undefined);

const commentsInOrder = memo((discussion: MaybeDiscussion): readonly CommentRecord[] =>
  commentsOf(discussion)
    .filter(({ type }) => type === 'comment')
    .sort(compareDates),
);
const likesOf = memo((discussion: MaybeDiscussion): readonly CommentRecord[] =>
  commentsOf(discussion).filter(({ type }) => type === 'upvote'),
);

/** Without the likes, the oldest first. */
export const selectComments = (_state: RootState, discussion: MaybeDiscussion): readonly CommentRecord[] =>
  commentsInOrder(discussion);
export const selectCommentsFromDiscussion = (
  state: RootState,
  discussionId: string | null | undefined,
): readonly CommentRecord[] => commentsInOrder(selectDiscussion(state, discussionId));

export const selectLikesFromDiscussion = (
  _state: RootState,
  discussion: MaybeDiscussion,
): readonly CommentRecord[] => likesOf(discussion);
export const selectLikes = (
  state: RootState,
  discussionId: string | null | undefined,
): readonly CommentRecord[] => likesOf(selectDiscussion(state, discussionId));

export const doIlikeDiscussion = (state: RootState, discussion: MaybeDiscussion): boolean =>
  likesOf(discussion).some((like) => isMyComment(state, like));

/** The latest comment that came from the server: what is newer is still to be fetched. */
export const latestCommentFromDiscussion = (
  state: RootState,
  discussionId: string | null | undefined,
): CommentRecord | undefined =>
  selectCommentsFromDiscussion(state, discussionId)
    .filter(({ creationDate }) => creationDate && !isAhead(creationDate, now()))
    .reduce<CommentRecord | undefined>(
      (latest, comment) =>
        latest && compareText(latest.creationDate, comment.creationDate) >= 0 ? latest : comment,
      undefined,
    );

const ofLesson = memo(
  (discussions: ById<DiscussionRecord>, lessonId: string | null | undefined): readonly DiscussionRecord[] =>
    Object.values(discussions)
      .filter(({ _lessonId, temp }) => _lessonId === lessonId && !temp)
      .sort(compareDates),
);

/** The oldest first, those that wait to be sent included. */
export const discussionsFromLesson = (
  state: RootState,
  lessonId: string | null | undefined,
): readonly DiscussionRecord[] => ofLesson(getDiscussions(state), lessonId);

/** Where the request for a lesson's discussions stands while none is known. */
export const getMissingDiscussionsStatus = (state: RootState, lessonId: string): LoadStatus =>
  discussionsFromLesson(state, lessonId).length > 0
    ? null
    : (state.comment.statusByLesson?.[lessonId] ?? null);

const idsBackwards = memo((discussions: readonly DiscussionRecord[]): readonly string[] =>
  discussions.map(({ _id }) => _id).reverse(),
);

/** The newest first. */
export const discussionIdsFromLesson = (
  state: RootState,
  lessonId: string | null | undefined,
): readonly string[] => idsBackwards(discussionsFromLesson(state, lessonId));

/** Those that the user takes part in, on lessons that the user still has. */
export const userDiscussions = createSelector(
  [getDiscussions, getUserId, getPrivateLessons],
  (discussions, userId, lessons): readonly DiscussionRecord[] =>
    Object.values(discussions).filter(
      (discussion) => !!lookUp(lessons, discussion._lessonId) && takesPartIn(discussion, userId),
    ),
);
