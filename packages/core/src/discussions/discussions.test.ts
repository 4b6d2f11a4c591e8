import { afterEach, describe, expect, it } from 'vitest';
import { setClock } from '../common/clock';
import { initialState, type RootState } from '../state/rootState';
import { creationDate, discDate } from './dates';
import { createComment, createDiscussion, createLike } from './factories';
import type { DiscussionRecord } from './records';
import * as selectors from './selectors';

afterEach(() => setClock());

/** By the local clock, whatever the time zone of the machine. */
const at = (year: number, month: number, day: number, hour: number, minute: number): number =>
  new Date(year, month - 1, day, hour, minute).getTime();

const stateOf = (...discussions: DiscussionRecord[]): RootState => ({
  ...initialState,
  comment: { ...initialState.comment, discussions: Object.fromEntries(discussions.map((d) => [d._id, d])) },
  userProfile: { ...initialState.userProfile, _id: 'me' },
  lessonsPrivate: { ...initialState.lessonsPrivate, lessonsPrivate: { l: { _id: 'l' } } },
});
const ids = (entries: readonly { readonly _id: string }[]) => entries.map(({ _id }) => _id);

describe('a date', () => {
  it('is the hour alone until the day is over', () => {
    const morning = { clientCreationDate: at(2021, 3, 3, 9, 5) };
    setClock(() => at(2021, 3, 3, 23, 59));
    expect(creationDate(morning)).toBe('09:05');
    expect(creationDate({ creationDate: new Date(at(2020, 3, 3, 14, 30)).toISOString() })).toBe(
      '03/03/2020 14:30',
    );
    setClock(() => at(2021, 3, 4, 0, 0));
    expect(creationDate(morning)).toBe('03/03/2021 09:05');
    expect(discDate(morning)).toMatch(/^2021-03-03T09:05:00([+-]\d\d:\d\d|Z)$/);
  });
});

it('lists a discussion written offline at once, and lets its replies wait for it', () => {
  const written = { ...createDiscussion('me', { _id: 'l' }, null, 'Why?'), _id: 'c1' };
  const { temp: _, ...submitted } = written;
  const reply = { ...createComment('me'), toCreate: true };
  const like = createLike('me');
  const waiting = { ...submitted, toCreate: true, comments: [reply] };
  const stored = { _id: '5f', _lessonId: 'l', creationDate: '2020-01-01T00:00:00Z', comments: [like, reply] };
  const state = stateOf(waiting, stored, { ...written, _id: 'c2' });
  expect(ids(selectors.discussionsFromLesson(state, 'l'))).toEqual(['5f', 'c1']);
  expect(ids(selectors.discussionsToCreate(state))).toEqual(['c1']);
  expect(selectors.commentsToCreate(state)).toEqual([
    { ...like, _discussionId: '5f' },
    { ...reply, _discussionId: '5f' },
  ]);
  expect(selectors.doIlikeDiscussion(state, stored)).toBe(true);
  expect(selectors.doIlikeDiscussion(state, waiting)).toBe(false);
  expect(selectors.discussionInCreation(state, 'c2')).toMatchObject({ title: 'Why?' });
  expect(selectors.discussionInCreation(state, 'c1')).toBeNull();
  expect([waiting, stored].map(selectors.isCommentTemporary)).toEqual([true, false]);
});

it('lists comments in the order of their dates, and knows the server’s latest', () => {
  const state = stateOf({
    _id: 'd',
    comments: [
      { _id: 'c3', type: 'comment', clientCreationDate: Date.parse('2026-03-03') },
      { _id: 'b', type: 'comment', creationDate: '2026-03-02T00:00:00Z' },
      { _id: 'like', type: 'upvote', creationDate: '2026-03-04T00:00:00Z' },
      { _id: 'a', type: 'comment', creationDate: '2026-03-01T00:00:00Z' },
    ],
  });
  expect(ids(selectors.selectCommentsFromDiscussion(state, 'd'))).toEqual(['a', 'b', 'c3']);
  expect(selectors.latestCommentFromDiscussion(state, 'd')?._id).toBe('b');
  expect(selectors.latestCommentFromDiscussion(state, 'e')).toBeUndefined();
  expect(ids(selectors.selectLikes(state, 'd'))).toEqual(['like']);
});

it('knows the discussions that the user takes part in', () => {
  const state = stateOf(
    { _id: 'own', _ownerId: 'me', _lessonId: 'l' },
    { _id: 'liked', _lessonId: 'l', comments: [{ _id: 'x', type: 'upvote', _ownerId: 'me' }] },
    { _id: 'foreign', _ownerId: 'you', _lessonId: 'l' },
    { _id: 'lost', _ownerId: 'me', _lessonId: 'gone' },
  );
  expect(ids(selectors.userDiscussions(state))).toEqual(['own', 'liked']);
  expect(selectors.userDiscussions({ ...state })).toBe(selectors.userDiscussions(state));
  const nobody = { ...state, userProfile: initialState.userProfile };
  expect(selectors.userDiscussions(nobody)).toEqual([]);
  expect(selectors.discussionsFromLesson(initialState, 'l')).toEqual([]);
});
