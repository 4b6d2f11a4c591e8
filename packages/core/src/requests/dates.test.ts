/*
 * Checks that a lesson dated in the future, or with no readable date, cannot keep later ones from
 * arriving. Each test adds lessons to the test server's own list, runs `fetchAll`, and then reads
 * the `since` dates and lessons in the store. The second test first plants a future date in six
 * slices, as on a phone that already holds one.
 */
import { openStore, run } from '@meridane/tests/openStore';
import { expect, test } from 'vitest';
import {
  FETCH_ACTIVE_LESSONS,
  FETCH_AVATARS,
  FETCH_CATEGORIES,
  FETCH_LESSON_CATALOG,
  FETCH_USER_GROUPS,
  SAVE_LESSON_MAX_LAST_UPDATE,
} from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import type { RootState } from '../state/rootState';
import { fetchAll } from '../sync/fetchAll';

const FUTURE = '2090-01-01T00:00:00.000Z';

const datesIn = (state: RootState) => ({
  lessons: state.lessonsPrivate.since,
  catalog: state.lessonsCatalog.since,
  runs: state.lessonsActive.since,
  groups: state.userGroups.since,
  categories: state.categories.since,
  avatars: state.avatars.since,
});
/**
 * No date counts as past, since it holds nothing back. A text such as 'soon' parses to NaN, which
 * fails the comparison and so counts as not past. One second of leeway is allowed.
 */
const isPast = (date: string | null) => !date || Date.parse(date) <= Date.now() + 1000;

test.each([FUTURE, 'soon'])('a lesson that is dated %s keeps no later one away', async (lastUpdate) => {
  const { server, store } = await openStore({ as: 'learner' });
  const { lessons } = server.state.content;
  const [pattern] = lessons;
  lessons.push({ ...pattern, _id: 'ahead', lastUpdate });
  await run(fetchAll());
  // Added only after the first run, so that 'ahead' has already had its chance to move `since`.
  lessons.push({ ...pattern, _id: 'new', lastUpdate: new Date().toISOString() });
  await run(fetchAll());
  const { lessonsPrivate, since } = store.getState().lessonsPrivate;
  expect(Object.keys(lessonsPrivate)).toEqual(expect.arrayContaining(['ahead', 'new']));
  // `isPast` accepts null, so `since &&` also demands that a date was kept.
  expect(since && isPast(since)).toBe(true);
});

test('phones that ask for changes since a future date are freed, whatever the list', async () => {
  const { server, store } = await openStore({ as: 'learner' });
  await run(fetchAll());
  const results = [{ _id: 'ahead', _lessonId: 'ahead', points: 0, lastUpdate: FUTURE, lastDate: FUTURE }];
  store.dispatch({ type: SAVE_LESSON_MAX_LAST_UPDATE, since: FUTURE });
  store.dispatch(resolvedAction(FETCH_LESSON_CATALOG, { results }, {}));
  store.dispatch(resolvedAction(FETCH_ACTIVE_LESSONS, { results }, undefined));
  store.dispatch(resolvedAction(FETCH_USER_GROUPS, { results }, undefined));
  store.dispatch(resolvedAction(FETCH_CATEGORIES, { results }, undefined));
  store.dispatch(resolvedAction(FETCH_AVATARS, { results }, undefined));
  const held = Object.entries(datesIn(store.getState()));
  // Without this check the test could pass although a slice had never taken the future date.
  expect(held.filter(([, date]) => date !== FUTURE)).toEqual([]);

  const { lessons } = server.state.content;
  lessons.push({ ...lessons[0], _id: 'new', lastUpdate: new Date().toISOString() });
  await run(fetchAll());
  await run(fetchAll());
  const freed = Object.entries(datesIn(store.getState()));
  expect(freed.filter(([, date]) => !isPast(date))).toEqual([]);
  expect(store.getState().lessonsPrivate.lessonsPrivate).toHaveProperty('new');
});
