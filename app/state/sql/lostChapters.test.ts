import { PERSIST_CHAPTERS } from '@meridane/core/state/actionTypes';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { type Database, openDatabase } from '@meridane/platform/sql';
import { queueOn } from '@meridane/platform/sql/database';
import { lastValueFrom } from 'rxjs';
import { expect, it } from 'vitest';
import { configureStore } from '../configureStore';
import { buildReducers } from '../reducers';
import { writeChapters } from './chapters';
import { askAgainForLostChapters } from './lostChapters';

const lessons = { a: { _id: 'a' }, b: { _id: 'b' }, whole: { _id: 'whole', chapters: [] } };

/** The date that the next fetch starts from, after a start with these lessons and this database. */
async function sinceAfterStart(database: Database): Promise<string | null> {
  const store = configureStore([writeChapters(database)])(buildReducers());
  const lessonsPrivate = { lessonsPrivate: lessons, since: '2026-12-01' };
  store.dispatch({ type: REHYDRATE_STATE, payload: { lessonsPrivate } });
  await lastValueFrom(store.dispatch(askAgainForLostChapters(database)));
  return store.getState().lessonsPrivate.since;
}

it('fetches everything again only when chapters are missing', async () => {
  const database = openDatabase('lost chapters');
  expect(await sinceAfterStart(database)).toBeNull();

  const store = configureStore([writeChapters(database)])(buildReducers());
  store.dispatch({ type: PERSIST_CHAPTERS, chapters: { a: {} } });
  expect(await sinceAfterStart(database)).toBeNull();
  store.dispatch({ type: PERSIST_CHAPTERS, chapters: { b: {} } });
  expect(await sinceAfterStart(database)).toBe('2026-12-01');

  expect(await sinceAfterStart(queueOn(Promise.reject(new Error('no space'))))).toBeNull();
});
