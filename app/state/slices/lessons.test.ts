/*
 * Runs the lesson reducers as plain functions, feeding each the state that the one before
 * returned, to pin down how answers, failures, restores and resets change it. Where a test uses
 * toBe on a state, the identity of the object matters: an action that brings nothing new must hand
 * back the same one.
 */
import type { LessonRecord, LessonShell } from '@meridane/core/lessons/records';
import {
  CHANGE_OWNER_MEMBER_ID,
  FETCH_ALL_EXTERNAL_PRIVATE_LESSONS,
  FETCH_ALL_PRIVATE_LESSONS,
  FETCH_LESSON_CATALOG,
  FETCH_LESSON_CHAPTERS,
  FETCH_LESSON_RECOMMANDATIONS,
  INVALIDATE_CACHE,
  LOGOUT,
  REMOVE_LESSONS_SHELL,
  SAVE_CHAPTERS,
  SAVE_LESSON_DISPLAYED,
  SAVE_LESSON_MAX_LAST_UPDATE,
  SAVE_LESSON_SHELL,
} from '@meridane/core/state/actionTypes';
import { rejectedAction, resolvedAction, startAction } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialLessonsChapters } from '@meridane/core/state/slices/lessonsChapters';
import { expect, it } from 'vitest';
import { lessonRecommandations } from './lessonRecommandations';
import { lessonsCatalog } from './lessonsCatalog';
import { lessonsChapters } from './lessonsChapters';
import { lessonsExternal } from './lessonsExternal';
import { lessonsPrivate } from './lessonsPrivate';
import { loadingStatus } from './loadingStatus';

const error = { message: 'no answer', isNetworkError: true, method: 'GET' };
const lesson = (_id: string, more: Partial<LessonRecord> = {}): LessonRecord => ({ _id, ...more });
const shell = (_id: string, title?: string): LessonShell => ({ _id, title, chapters: [], duration: 0 });

it("takes in what changed of the learner's lessons and drops what is gone", () => {
  let state = lessonsPrivate(undefined, {
    type: SAVE_LESSON_SHELL,
    lessons: { a: shell('a'), b: shell('b'), c: shell('c', 'old') },
  });
  state = lessonsPrivate(state, { type: SAVE_LESSON_MAX_LAST_UPDATE, since: '2026-02' });
  // An id that is not in the collection is passed over without harm to the rest.
  state = lessonsPrivate(state, { type: REMOVE_LESSONS_SHELL, deletedIds: ['a', 'unknown'] });
  state = lessonsPrivate(state, { type: SAVE_LESSON_SHELL, lessons: { c: shell('c', 'new') } });
  // Without a date the action keeps the one known, here 2026-02.
  state = lessonsPrivate(state, { type: SAVE_LESSON_MAX_LAST_UPDATE });
  expect(state).toMatchObject({
    lessonsPrivate: { b: { _id: 'b' }, c: { title: 'new' } },
    since: '2026-02',
  });
  expect(Object.keys(state.lessonsPrivate)).toEqual(['b', 'c']);

  // The shell is built anew but equal in content, so this holds only if values are compared and
  // not references.
  const again = lessonsPrivate(state, { type: SAVE_LESSON_SHELL, lessons: { c: shell('c', 'new') } });
  expect(again).toBe(state);
});

it('keeps the lessons when a fetch fails, and comes back from storage as not asked for yet', () => {
  const stored = { ...lessonsPrivate(undefined, { type: SAVE_LESSON_SHELL, lessons: { a: shell('a') } }) };
  const loading = lessonsPrivate(stored, startAction(FETCH_ALL_PRIVATE_LESSONS, undefined));
  const failed = lessonsPrivate(loading, rejectedAction(FETCH_ALL_PRIVATE_LESSONS, error, undefined));
  // A failed fetch counts as having been made, and no lesson is lost by it.
  expect(failed).toEqual({ ...stored, loading: false, hasFetchLessons: true });
  // The stored state says that a fetch was made, but after a restore the flag is false again, so
  // that the lessons are asked for once more.
  const restored = lessonsPrivate(undefined, { type: REHYDRATE_STATE, payload: { lessonsPrivate: failed } });
  expect(restored).toEqual({ ...stored, loading: false, hasFetchLessons: false });
});

it('advances the date of the catalogue over its lessons; forgetting it keeps them until the whole list comes', () => {
  const answer = (since: string | null, ...results: LessonRecord[]) =>
    resolvedAction(FETCH_LESSON_CATALOG, { results }, { since });
  const first = lessonsCatalog(
    undefined,
    answer(null, lesson('a', { lastUpdate: '2026-03' }), lesson('b', { lastUpdate: '2026-01' })),
  );
  // The newest date comes first in the answer, so taking the date of the last lesson would give
  // 2026-01 and fail.
  expect(first.since).toBe('2026-03');
  // The request carries a date, so the answer is added to a and b. Lesson c has no date of its
  // own, and the known one stays.
  const second = lessonsCatalog(first, answer(first.since, lesson('c')));
  expect(second.since).toBe('2026-03');
  const forgotten = lessonsCatalog(second, { type: INVALIDATE_CACHE });
  expect(forgotten.since).toBeNull();
  expect(Object.keys(forgotten.lessons)).toEqual(['a', 'b', 'c']);
  // With no date in the request the answer is the whole list, and a and c go because it lacks
  // them.
  expect(Object.keys(lessonsCatalog(forgotten, answer(null, lesson('b'))).lessons)).toEqual(['b']);
});

it('removes an external lesson that one answer both lists and deletes', () => {
  const state = lessonsExternal(
    undefined,
    resolvedAction(
      FETCH_ALL_EXTERNAL_PRIVATE_LESSONS,
      { results: [lesson('a'), lesson('b')], deleted: ['a'] },
      undefined,
    ),
  );
  // Deletions have to be applied after the results, or a would be back.
  expect(Object.keys(state.lessons)).toEqual(['b']);
});

it('replaces the chapters of a lesson whole, in either form, and leaves those of the others untouched', () => {
  const byId = lessonsChapters(undefined, {
    type: SAVE_CHAPTERS,
    chapters: { a: { x: { _id: 'x', index: 1 }, y: { _id: 'y', index: 2 } }, b: { z: { _id: 'z' } } },
  });
  const asList = lessonsChapters(
    byId,
    resolvedAction(FETCH_LESSON_CHAPTERS, { _id: 'a', chapters: [{ _id: 'x' }] }, undefined),
  );
  // Chapter y is gone and x has lost its index, which shows that the chapters of a lesson are not
  // merged with the former ones.
  expect(asList.chapters).toEqual({ a: [{ _id: 'x' }], b: { z: { _id: 'z' } } });
  expect(asList.chapters.b).toBe(byId.chapters.b);
  // Saving no chapters at all is no change.
  expect(lessonsChapters(asList, { type: SAVE_CHAPTERS, chapters: {} })).toBe(asList);
  const again = lessonsChapters(asList, { type: SAVE_CHAPTERS, chapters: { a: { y: { _id: 'y' } } } });
  expect(again.chapters.a).toEqual({ y: { _id: 'y' } });
  const displayed = lessonsChapters(again, { type: SAVE_LESSON_DISPLAYED, lessonIds: ['a'] });
  const left = lessonsChapters(displayed, { type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'o' });
  // A change of owner clears both the chapters and the displayed lessons, back to the very object
  // that the slice starts with.
  expect(left).toBe(initialLessonsChapters);
});

it('follows the recommendations of each lesson apart, to their failure too', () => {
  const data = { lessonId: 'a' };
  const loading = lessonRecommandations(undefined, startAction(FETCH_LESSON_RECOMMANDATIONS, data));
  expect(loading.status).toEqual({ a: 'loading' });
  // The failure carries the same request data as the start, since that is where the lesson id is
  // read.
  const failed = lessonRecommandations(loading, rejectedAction(FETCH_LESSON_RECOMMANDATIONS, error, data));
  expect(failed.status).toEqual({ a: 'loading-error' });
  // The empty answer still gives the lesson an entry, with no lessons in it, and replaces the
  // error.
  const loaded = lessonRecommandations(failed, resolvedAction(FETCH_LESSON_RECOMMANDATIONS, {}, data));
  expect(loaded).toEqual({ relatedContent: { a: { lessons: [] } }, status: { a: 'loaded' } });
});

it('leaves the loading state of the lessons as it was at the logout', () => {
  const failed = loadingStatus(undefined, rejectedAction(FETCH_ALL_PRIVATE_LESSONS, error, undefined));
  // The whole state is compared, so the logout may neither clear the error nor add anything to it.
  expect(loadingStatus(failed, { type: LOGOUT })).toEqual({ lessons: 'loading-error' });
});
