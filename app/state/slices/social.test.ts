/*
 * Calls single slice reducers directly and checks discussions, shared and suggested lessons, the
 * activity feed and widget figures. Passing undefined as state gives a slice its initial content,
 * which also serves to imitate a fresh start before a restore. The recurring question is how local
 * entries still waiting for the server meet its lists and confirmations without being lost or
 * shown twice. The feed tests check where a fetched page joins the actions already held.
 */
import { isRecord } from '@meridane/core/discussions/items';
import type { CommentRecord, DiscussionRecord } from '@meridane/core/discussions/records';
import {
  CHANGE_OWNER_MEMBER_ID,
  CREATE_LIKE,
  CREATE_NEW_COMMENT,
  CREATE_NEW_DISCUSSION,
  FETCH_APP_WIDGET_DATA,
  FETCH_DISCUSSION_COMMENTS,
  FETCH_NEW_TIMELINE_ACTIONS,
  FETCH_OLD_TIMELINE_ACTIONS,
  FETCH_USER_DISCUSSIONS,
  LOGOUT,
  SEND_CREATE_DISCUSSION,
  SEND_CREATE_LESSON_SUGGESTION,
  SEND_POST_NEW_COMMENT_IN_DISCUTION,
  SEND_SHARE_LESSON,
  SHARE_LESSON,
} from '@meridane/core/state/actionTypes';
import { rejectedAction, resolvedAction, startAction } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialComment } from '@meridane/core/state/slices/comment';
import { initialLessonsSuggestion } from '@meridane/core/state/slices/lessonsSuggestion';
import { describe, expect, it } from 'vitest';
import { comment } from './comment';
import { lessonsShare } from './lessonsShare';
import { lessonsSuggestion } from './lessonsSuggestion';
import { timelineActions } from './timelineActions';
import { widgets } from './widgets';

const error = { message: 'no answer', isNetworkError: true, method: 'GET' };

describe('discussions', () => {
  const said = (_id: string, more: Partial<CommentRecord> = {}): CommentRecord => ({
    _id,
    type: 'comment',
    ...more,
  });
  // A comment not yet sent carries the toCreate mark. Owner and client creation date together let
  // it be recognised later under the server's id.
  const waiting = (_id: string, clientCreationDate: number) =>
    said(_id, { _ownerId: 'me', clientCreationDate, toCreate: true });
  const holding = (...discussions: DiscussionRecord[]) => ({
    ...initialComment,
    discussions: Object.fromEntries(discussions.map((discussion) => [discussion._id, discussion])),
  });
  const fetched = (...comments: CommentRecord[]) =>
    resolvedAction(FETCH_USER_DISCUSSIONS, [{ _id: 'd', comments }], {});
  const idsOf = (state: typeof initialComment, id = 'd') =>
    state.discussions[id].comments?.filter(isRecord).map(({ _id }) => _id);

  it('takes in a fetched discussion without touching comments that wait to be sent', () => {
    const kept = holding({
      _id: 'd',
      title: 'Hello',
      comments: [said('1', { body: 'old' }), waiting('c2', 20), said('3')],
    });
    // The answer renews 1, adds 4 and leaves out 3, which therefore goes. The waiting comment is
    // not the server's to drop and moves to the end, and the title stays although the answer has
    // none.
    const state = comment(kept, fetched(said('1', { body: 'new' }), said('4')));
    expect(state.discussions.d).toEqual({
      _id: 'd',
      title: 'Hello',
      comments: [said('1', { body: 'new' }), said('4'), waiting('c2', 20)],
    });
    // The same answer a second time must return the same object, waiting comment included.
    expect(comment(state, fetched(said('1', { body: 'new' }), said('4')))).toBe(state);
  });

  it('shows once what the server holds already, though its confirmation was lost', () => {
    const kept = holding({ _id: 'd', comments: [said('1'), said('2'), waiting('c3', 30)] });
    // Owner and date 30 match the waiting c3, so this is the same comment under its final id.
    const stored = said('3', { _ownerId: 'me', clientCreationDate: 30 });
    // This list replaces the confirmed comments, so 1 disappears, and c3 gives way to 3.
    expect(idsOf(comment(kept, fetched(said('2'), stored)))).toEqual(['2', '3']);
    // An answer with comments of a discussion adds to what is there: 1 and 2 stay though it names
    // just 3.
    const newer = resolvedAction(FETCH_DISCUSSION_COMMENTS, [{ _id: 'd', comments: [stored] }], undefined);
    expect(idsOf(comment(kept, newer))).toEqual(['1', '2', '3']);
  });

  it('moves comments made while their discussion was sent over to the server’s record', () => {
    // Only c2 is part of what is sent. The next two entries are made under the local id c1 while
    // the request is under way.
    const sent: DiscussionRecord = { _id: 'c1', toCreate: true, comments: [waiting('c2', 20)] };
    let state = comment(undefined, { type: CREATE_NEW_DISCUSSION, discussion: sent });
    state = comment(state, { type: CREATE_NEW_COMMENT, comment: waiting('c3', 30), discussionId: 'c1' });
    state = comment(state, { type: CREATE_LIKE, like: waiting('c4', 40), discussionId: 'c1' });
    const answer = { _id: 'd', comments: [said('2', { _ownerId: 'me', clientCreationDate: 20 })] };
    // The discussion changes its key from c1 to d. The server's 2 takes the place of c2 by its
    // date 20, and c3 and c4 must follow to the new record still marked as waiting.
    state = comment(state, resolvedAction(SEND_CREATE_DISCUSSION, answer, sent));
    expect(Object.keys(state.discussions)).toEqual(['d']);
    expect(state.discussions.d.comments).toEqual([...answer.comments, waiting('c3', 30), waiting('c4', 40)]);
  });

  it('replaces a sent comment by the server’s, also when a list brought it first', () => {
    const sent = { comment: waiting('c2', 20), discussionId: 'd' };
    const confirmed = resolvedAction(SEND_POST_NEW_COMMENT_IN_DISCUTION, said('2'), sent);
    const queued = holding({ _id: 'd', comments: [said('1'), sent.comment, waiting('c3', 30)] });
    expect(idsOf(comment(queued, confirmed))).toEqual(['1', '2', 'c3']);
    // Here 2 arrives by list without a client date, so it cannot be matched and c2 stays beside
    // it. The confirmation then has to remove c2 without adding 2 again.
    expect(idsOf(comment(comment(queued, fetched(said('1'), said('2'))), confirmed))).toEqual([
      '1',
      '2',
      'c3',
    ]);
    // A confirmation for a discussion that is not held changes nothing.
    expect(comment(initialComment, confirmed)).toBe(initialComment);
  });
});

it('keeps shares and suggestions until the server confirms them, over a restart and another organisation', () => {
  const share = { clientId: 'c1', _lessonId: 'l', _userId: 'u' };
  let state = lessonsShare(undefined, { type: SHARE_LESSON, lessonShared: share });
  state = lessonsShare(state, rejectedAction(SEND_SHARE_LESSON, error, share));
  state = lessonsShare(state, { type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'o' });
  // The state goes through a restore into a fresh slice, as after a restart, having already
  // survived a failed sending and a change of organisation.
  state = lessonsShare(undefined, { type: REHYDRATE_STATE, payload: { lessonsShare: state } });
  expect(state.lessonsSharedTemp).toEqual({ c1: share });
  // The answer is empty, so the entry to remove must be found by the client id of the sent share.
  expect(lessonsShare(state, resolvedAction(SEND_SHARE_LESSON, {}, share)).lessonsSharedTemp).toEqual({});

  const suggestion = { clientId: 'c2', question: { title: 'Why?' } };
  const queued = {
    ...initialLessonsSuggestion,
    lessonsSuggestionTemp: { c2: suggestion, c3: { ...suggestion, clientId: 'c3' } },
  };
  // Confirming c2 must leave c3, which is still waiting; the logout then empties the queue.
  const sent = lessonsSuggestion(
    queued,
    resolvedAction(SEND_CREATE_LESSON_SUGGESTION, suggestion, suggestion),
  );
  expect(Object.keys(sent.lessonsSuggestionTemp)).toEqual(['c3']);
  expect(lessonsSuggestion(sent, { type: LOGOUT }).lessonsSuggestionTemp).toEqual({});
});

describe('the feed', () => {
  /** An action made at a given second; several may share one. */
  const made = (second: number, n = 0) => ({
    _id: `${second.toString(16).padStart(8, '0')}${String(n).padStart(16, '0')}`,
    actionType: 'activity-capsule-published',
  });
  // The logout on an undefined state serves just to obtain the initial slice. Kept actions have n
  // = 0.
  const feed = (...seconds: number[]) => ({
    ...timelineActions(undefined, { type: LOGOUT }),
    actions: seconds.map((second) => made(second)),
  });
  const secondsOf = (state: ReturnType<typeof timelineActions>) =>
    state.actions.map(({ _id }) => Number.parseInt(_id.slice(0, 8), 16));

  // With 5 and 4 kept, a page of 9, 5 and 4 adds 9 alone. An action of the same second as the
  // newest kept one does not count as newer.
  it.each([
    { kept: [], page: [9, 8], result: [9, 8] },
    { kept: [5, 4], page: [9, 8], result: [9, 8, 5, 4] },
    { kept: [5, 4], page: [9, 5, 4], result: [9, 5, 4] },
    { kept: [5, 4], page: [5, 3], result: [5, 4] },
    { kept: [5, 4], page: [], result: [5, 4] },
  ])('puts only newer actions in front: $page before $kept', ({ kept, page, result }) => {
    // With n = 1 the page's ids differ from the kept ones, so neither equal ids nor a comparison
    // of whole ids would give these results; the second decides.
    const payload = page.map((second) => made(second, 1));
    const state = timelineActions(
      feed(...kept),
      resolvedAction(FETCH_NEW_TIMELINE_ACTIONS, payload, undefined),
    );
    expect(secondsOf(state)).toEqual(result);
    expect(state.hasFetchNewActions).toBe(true);
  });

  // The page of 4 and 3 adds just 3, because 4 is not older than the last one held. A page that
  // adds nothing still leaves more to expect; an empty one ends the search.
  it.each([
    { page: [3, 2], result: [5, 4, 3, 2], more: true },
    { page: [4, 3], result: [5, 4, 3], more: true },
    { page: [5, 4], result: [5, 4], more: true },
    { page: [], result: [5, 4], more: false },
  ])('puts only older actions at the end: $page', ({ page, result, more }) => {
    const payload = page.map((second) => made(second, 1));
    const state = timelineActions(feed(5, 4), resolvedAction(FETCH_OLD_TIMELINE_ACTIONS, payload, undefined));
    expect(secondsOf(state)).toEqual(result);
    expect(state.hasMoreOldActions).toBe(more);
  });

  it('keeps the newest 200 actions over a restart and looks for older ones again', () => {
    // The seconds run from 1000 down to 651. Keeping 200 of them ends at 801, and since older ones
    // are cut off, the mark that there are no more must be lifted.
    const long = {
      ...feed(...Array.from({ length: 350 }, (_, i) => 1000 - i)),
      hasMoreOldActions: false,
      lastActionSeenId: 'x',
    };
    const state = timelineActions(undefined, { type: REHYDRATE_STATE, payload: { timelineActions: long } });
    expect(secondsOf(state).at(-1)).toBe(801);
    expect(state).toMatchObject({ hasMoreOldActions: true, lastActionSeenId: 'x' });
  });
});

it('keeps the figures of a widget while they are asked for again, and when that fails', () => {
  const data = { widgetName: 'globalStatsSmall' } as const;
  const loaded = widgets(undefined, resolvedAction(FETCH_APP_WIDGET_DATA, { nbrOfTips: 3 }, data));
  // Asking again sets the loading mark beside the old figures instead of clearing them.
  const loading = widgets(loaded, startAction(FETCH_APP_WIDGET_DATA, data));
  expect(loading.globalStatsSmall).toMatchObject({ loading: true, data: { nbrOfTips: 3 } });
  const failed = widgets(loading, rejectedAction(FETCH_APP_WIDGET_DATA, error, data));
  expect(failed.globalStatsSmall).toEqual({
    loading: false,
    error: true,
    hasFetchData: true,
    data: { nbrOfTips: 3 },
  });
  // Identity shows that the failure of one widget leaves another untouched.
  expect(failed.rankingSmall).toBe(loaded.rankingSmall);
});
