/*
 * Serves the discussions about lessons, the comments in them and the wish to watch them.
 * Discussions stand in `state.content.discussions`, each with its comments inside. The server
 * gives every entry its own id, author and date through `authored`, and `sentOf` remembers which
 * discussion came from which id of a device, so that sending one again returns the first instead
 * of making a second.
 */
import { type Static, Type } from '@sinclair/typebox';
import type { Comment, Discussion } from '../content/types';
import { Refusal, route, since } from '../route';
import { type Account, kept, type LearningState, newId } from '../state';
import { lessonsOf } from './lessons';

/**
 * The text may be left out with either type, but an empty one is refused.
 */
const said = Type.Object({
  type: Type.Union([Type.Literal('comment'), Type.Literal('upvote')]),
  body: Type.Optional(Type.String({ minLength: 1 })),
  clientCreationDate: Type.Number(),
});

const newDiscussion = Type.Object({
  /** Given by the author's device. */
  _id: Type.String({ pattern: '^c' }),
  title: Type.String({ minLength: 1 }),
  _lessonId: Type.String(),
  _notionId: Type.Optional(Type.Union([Type.String(), Type.Null()])),
  clientCreationDate: Type.Number(),
  /** What was added while the discussion waited. */
  comments: Type.Optional(Type.Array(said)),
  toCreate: Type.Literal(true),
  temp: Type.Optional(Type.Never()),
});

/**
 * An optional property of type `Never` may be absent but accepts no value, so a body that carries
 * one of these keys fails the check. The rest is checked just like the comments that come along
 * with a new discussion.
 */
const newComment = Type.Object({
  ...said.properties,
  // The device's own.
  _id: Type.Optional(Type.Never()),
  toCreate: Type.Optional(Type.Never()),
  temp: Type.Optional(Type.Never()),
  _discussionId: Type.Optional(Type.Never()),
});

/** The discussions that devices have sent, by the id that the device gave them. */
const sentOf = kept(() => new Map<string, string>());

/** Who wants to hear of new comments, by account and discussion. */
const watchersOf = kept(() => new Set<string>());

function find({ content }: LearningState, id: string | undefined): Discussion {
  const discussion = content.discussions.find(({ _id }) => _id === id);
  if (!discussion) throw new Refusal(404);
  return discussion;
}

/**
 * Dates are compared as text, which follows time because `toISOString` writes them in one fixed
 * form; `date` has to be in that form too. An entry of exactly that date is not newer, and without
 * a date everything is.
 */
const isNewer = (date: string | undefined) => (entry: { readonly creationDate: string }) =>
  !date || entry.creationDate > date;

/**
 * The name is copied at the time of writing, so a later change of alias leaves older entries as
 * they were.
 */
const authored = ({ _id, profile }: Account) => ({
  _id: newId(),
  _ownerId: _id,
  userName: profile.alias,
  creationDate: new Date().toISOString(),
});

const commentBy = (account: Account, { type, body, clientCreationDate }: Static<typeof said>): Comment => ({
  type,
  body,
  clientCreationDate,
  ...authored(account),
});

export const discussionRoutes = [
  route('GET', { path: '{users}/comments/discussions', query: since }, ({ state, account, query }) => {
    const lessons = new Set(lessonsOf(state, account).map(({ _id }) => _id));
    // The person must have the lesson and have written the discussion or one of its comments. The
    // newer entry may be anybody's, so a colleague's reply brings the discussion back into the
    // answer. Putting the discussion in front of its comments lets one test cover both.
    return state.content.discussions.filter(
      (discussion) =>
        lessons.has(discussion._lessonId) &&
        [discussion, ...discussion.comments].some(({ _ownerId }) => _ownerId === account._id) &&
        [discussion, ...discussion.comments].some(isNewer(query.since)),
    );
  }),
  route('GET', { path: '{user}/lessons/:id/comments' }, ({ state, params }) =>
    state.content.discussions.filter(({ _lessonId }) => _lessonId === params.id),
  ),
  route('POST', { path: '{users}/comments/discussions', body: newDiscussion }, ({ state, account, body }) => {
    const { _id: clientId, title, _lessonId, _notionId, clientCreationDate } = body;
    // Device ids are unique only together with the account, so the same id from two people makes
    // two discussions.
    const key = `${account._id} ${clientId}`;
    const known = sentOf(state).get(key);
    // A repeated request gets the discussion as it stands now, with the comments added since.
    if (known) return find(state, known);
    if (!state.content.lessons.some((lesson) => lesson._id === _lessonId)) throw new Refusal(404);
    const text = { title, _lessonId, _notionId, clientCreationDate };
    const comments = (body.comments ?? []).map((each) => commentBy(account, each));
    // The `_id` here is the server's; the device's own id lives on only in the key of `sentOf`.
    const discussion: Discussion = { ...text, ...authored(account), comments };
    state.content.discussions.push(discussion);
    sentOf(state).set(key, discussion._id);
    return discussion;
  }),
  route('GET', { path: '{users}/comments/discussions/:id', query: since }, ({ state, params, query }) => {
    const { _id, comments } = find(state, params.id);
    // The answer is a list with one entry, which stays there with empty `comments` when nothing is
    // newer.
    return [{ _id, comments: comments.filter(isNewer(query.since)) }];
  }),
  route(
    'POST',
    { path: '{users}/comments/discussions/:id/comment', body: newComment },
    ({ state, account, params, body }) => {
      const discussion = find(state, params.id);
      const comment = commentBy(account, body);
      const { discussions } = state.content;
      // The discussion is replaced by a copy at the same index, so the order of the list is kept
      // and an object handed out earlier does not change. Nothing is awaited after `find`, so the
      // index still fits.
      discussions.splice(discussions.indexOf(discussion), 1, {
        ...discussion,
        comments: [...discussion.comments, comment],
      });
      return comment;
    },
  ),
  route(
    'POST',
    {
      path: '{users}/comments/discussions/:id/watch',
      body: Type.Object({ discussionId: Type.String(), date: Type.String(), type: Type.String() }),
    },
    ({ state, account, params }) => {
      // An unknown discussion is refused by `find` before anything is noted, and watching twice
      // leaves one entry.
      watchersOf(state).add(`${account._id} ${find(state, params.id)._id}`);
      return {};
    },
  ),
  route(
    'DELETE',
    { path: '{users}/comments/discussions/:id/watch', body: Type.String() },
    ({ state, account, params }) => {
      // There is no lookup here: ending a watch that does not exist is answered like any other.
      watchersOf(state).delete(`${account._id} ${params.id}`);
      return {};
    },
  ),
];
