import {
  FETCH_ALL_PRIVATE_LESSONS,
  FETCH_ALL_PRIVATE_LESSONS_COMPLETED,
  LOGOUT,
  PERSIST_CHAPTERS,
  PULL_INITIAL_LESSON_FROM_DB,
  PULL_LESSONS_FROM_DB,
  SAVE_CHAPTERS,
} from '@meridane/core/state/actionTypes';
import { startAction } from '@meridane/core/state/lifecycle';
import { type Database, openDatabase } from '@meridane/platform/sql';
import { queueOn } from '@meridane/platform/sql/database';
import { firstValueFrom, Subject } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { configureStore } from '../configureStore';
import { buildReducers } from '../reducers';
import { readChapters, writeChapters } from './chapters';
import { chaptersTable } from './chaptersTable';

const NO_SPACE = {
  open: () => Promise.reject(new Error('no space')),
  remove: async () => undefined,
};

/** A start of the app on a device with this database. */
function start(database: Database) {
  const table = chaptersTable(database);
  return configureStore([writeChapters(table), readChapters(table)])(buildReducers());
}

const nextTurn = () => new Promise((resolve) => setImmediate(resolve));

/** Everything asked of the database so far has been done, and its results are in the state. */
const settled = async (database: Database) => {
  await nextTurn();
  await database.transaction((execute) => execute('SELECT 1')).catch(() => undefined);
  await nextTurn();
};

const lessonOf = (id: string) => ({ [`${id}-1`]: { _id: `${id}-1`, index: 1, name: `It's ${id}` } });

it('brings chapters back after a restart: ten lessons at first, then each when it is shown', async () => {
  const database = openDatabase('restart');
  const ids = Array.from({ length: 12 }, (_, i) => `lesson '${i}'`);
  const chapters = Object.fromEntries(ids.map((id) => [id, lessonOf(id)]));
  start(database).dispatch({ type: PERSIST_CHAPTERS, chapters });

  const store = start(openDatabase('restart'));
  store.dispatch({ type: PULL_INITIAL_LESSON_FROM_DB });
  await settled(database);
  expect(store.getState().lessonsChapters).toEqual({
    chapters: Object.fromEntries(ids.slice(0, 10).map((id) => [id, lessonOf(id)])),
    displayedLessons: Object.fromEntries(ids.slice(0, 10).map((id) => [id, id])),
  });

  store.dispatch({ type: PULL_LESSONS_FROM_DB, lessonId: ids[11] });
  store.dispatch({ type: PULL_LESSONS_FROM_DB, lessonId: 'unknown' });
  await settled(database);
  const { lessonsChapters } = store.getState();
  expect(lessonsChapters.chapters[ids[11]]).toEqual(lessonOf(ids[11]));
  expect(Object.keys(lessonsChapters.displayedLessons)).toEqual([...ids.slice(0, 10), ids[11]]);
});

it('brings back a hundred lessons in a few steps', async () => {
  const database = openDatabase('many');
  const ids = Array.from({ length: 100 }, (_, i) => `lesson ${i}`);
  start(database).dispatch({
    type: PERSIST_CHAPTERS,
    chapters: Object.fromEntries(ids.map((id) => [id, lessonOf(id)])),
  });
  const store = start(database);
  const versions = new Set<object>();
  store.subscribe(() => versions.add(store.getState().lessonsChapters.chapters));
  for (const lessonId of ids) store.dispatch({ type: PULL_LESSONS_FROM_DB, lessonId });
  await expect.poll(() => Object.keys(store.getState().lessonsChapters.chapters)).toEqual(ids);
  expect(versions.size).toBeLessThan(5);
});

it('passes over a row that can not be read', async () => {
  const database = openDatabase('broken');
  const store = start(database);
  store.dispatch({ type: PERSIST_CHAPTERS, chapters: { a: lessonOf('a'), b: lessonOf('b'), c: {} } });
  await database.transaction(async (execute) => {
    await execute(`UPDATE Chapters SET chapter = '{"b-1":{"_id' WHERE id = 'b'`);
    await execute(`UPDATE Chapters SET chapter = 'null' WHERE id = 'c'`);
  });
  store.dispatch({ type: PULL_INITIAL_LESSON_FROM_DB });
  await settled(database);
  expect(store.getState().lessonsChapters).toEqual({
    chapters: { a: lessonOf('a') },
    displayedLessons: { a: 'a' },
  });
});

it('keeps chapters that the server sent while older ones were read', async () => {
  const database = openDatabase('race');
  const store = start(database);
  store.dispatch({ type: PERSIST_CHAPTERS, chapters: { a: lessonOf('a'), b: lessonOf('b') } });
  store.dispatch({ type: PULL_INITIAL_LESSON_FROM_DB });
  store.dispatch({ type: SAVE_CHAPTERS, chapters: { a: lessonOf('newer') } });
  await settled(database);
  expect(store.getState().lessonsChapters.chapters).toEqual({ a: lessonOf('newer'), b: lessonOf('b') });
});

it('holds only what a screen asks for, and that at once while thousands are still being written', async () => {
  const database = openDatabase('shown');
  const store = start(database);
  const held = () => store.getState().lessonsChapters.chapters;
  store.dispatch({ type: PULL_LESSONS_FROM_DB, lessonId: 'a' });
  await settled(database);
  const busy = new Subject<void>();
  database.transaction(() => firstValueFrom(busy));
  store.dispatch({
    type: PERSIST_CHAPTERS,
    chapters: { a: lessonOf('a'), b: lessonOf('b'), c: lessonOf('c') },
  });
  store.dispatch({ type: PULL_LESSONS_FROM_DB, lessonId: 'b' });
  await nextTurn();
  expect(held()).toEqual({ a: lessonOf('a'), b: lessonOf('b') });
  busy.next();
  await settled(database);
  store.dispatch({ type: PERSIST_CHAPTERS, chapters: { a: lessonOf('newer'), c: lessonOf('newer') } });
  expect(held()).toEqual({ a: lessonOf('newer'), b: lessonOf('b') });
  await settled(database);
  store.dispatch({ type: PULL_LESSONS_FROM_DB, lessonId: 'c' });
  await settled(database);
  expect(held().c).toEqual(lessonOf('newer'));
});

it('keeps in the state what the database refuses', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const database = openDatabase('refusal');
  const store = start(database);
  await database.transaction(async (execute) => {
    await execute('CREATE TABLE Chapters (id TEXT PRIMARY KEY, chapter)');
    await execute(
      "CREATE TRIGGER refuse BEFORE INSERT ON Chapters WHEN NEW.id = 'b' BEGIN SELECT RAISE(ABORT, 'no'); END",
    );
  });
  store.dispatch({ type: PERSIST_CHAPTERS, chapters: { a: lessonOf('a'), b: lessonOf('b') } });
  await settled(database);
  expect(store.getState().lessonsChapters.chapters).toEqual({ b: lessonOf('b') });
  warn.mockRestore();
});

it('forgets all chapters at the logout', async () => {
  const database = openDatabase('logout');
  const store = start(database);
  store.dispatch({ type: PERSIST_CHAPTERS, chapters: { a: lessonOf('a') } });
  store.dispatch({ type: PULL_LESSONS_FROM_DB, lessonId: 'a' });
  store.dispatch({ type: LOGOUT });
  await settled(database);
  expect(store.getState().lessonsChapters).toEqual({ chapters: {}, displayedLessons: {} });
  store.dispatch({ type: PULL_INITIAL_LESSON_FROM_DB });
  await settled(database);
  expect(store.getState().lessonsChapters).toEqual({ chapters: {}, displayedLessons: {} });
});

it('writes of the catalogue only what the own lessons lack, and has it at hand until then', async () => {
  const database = openDatabase('catalogue');
  const store = start(database);
  const written = async () => {
    await settled(database);
    const rows = await database.transaction((execute) => execute('SELECT * FROM Chapters')).catch(() => []);
    return Object.fromEntries(rows.map(({ id, chapter }) => [id, JSON.parse(String(chapter))]));
  };
  const chapters = { a: lessonOf('of catalogue'), b: lessonOf('b') };
  const comeEarly = () => {
    store.dispatch(startAction(FETCH_ALL_PRIVATE_LESSONS, undefined));
    store.dispatch({ type: PERSIST_CHAPTERS, chapters, ofCatalog: true });
  };
  comeEarly();
  store.dispatch({ type: PULL_LESSONS_FROM_DB, lessonId: 'b' });
  expect(await written()).toEqual({});
  expect(store.getState().lessonsChapters.chapters).toEqual({ b: lessonOf('b') });
  store.dispatch({ type: PERSIST_CHAPTERS, chapters: { a: lessonOf('own') } });
  store.dispatch({ type: FETCH_ALL_PRIVATE_LESSONS_COMPLETED });
  expect(await written()).toEqual({ a: lessonOf('own'), b: lessonOf('b') });

  comeEarly();
  store.dispatch({ type: LOGOUT });
  expect(await written()).toEqual({});
});

it('goes on without a database that does not open', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const database = queueOn(NO_SPACE);
  const store = start(database);
  const chapters = { a: lessonOf('a') };
  store.dispatch({ type: SAVE_CHAPTERS, chapters });
  store.dispatch({ type: PERSIST_CHAPTERS, chapters });
  store.dispatch({ type: PULL_INITIAL_LESSON_FROM_DB });
  store.dispatch({ type: PULL_LESSONS_FROM_DB, lessonId: 'a' });
  await settled(database);
  expect(store.getState().lessonsChapters).toEqual({ chapters, displayedLessons: { a: 'a' } });
  expect(warn).toHaveBeenCalledWith('INSERT error: ', new Error('no space'));
  warn.mockRestore();
});
