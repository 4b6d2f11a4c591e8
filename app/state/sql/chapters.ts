import { isPlain } from '@meridane/core/common/merge';
import { portions } from '@meridane/core/common/portions';
import { byKey } from '@meridane/core/common/shape';
import { usableOf } from '@meridane/core/common/usable';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import { CHAPTER } from '@meridane/core/lessons/shapes';
import {
  FETCH_LESSON,
  INVALIDATE_CACHE,
  LOGOUT,
  PERSIST_CHAPTERS,
  PULL_INITIAL_LESSON_FROM_DB,
  PULL_LESSON_LIST_FROM_DB,
  PULL_LESSONS_FROM_DB,
  SAVE_CHAPTERS,
  SAVE_INITIAL_LOADED_LESSONS_CHAPTERS,
  SAVE_LESSON_DISPLAYED,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import type { ById } from '@meridane/core/state/status';
import type { Database, Execute, SqlRow } from '@meridane/platform/sql';
import type { Middleware } from 'redux';
import { afterReducers, type StoreAccess } from '../afterReducers';

const CREATE = 'CREATE TABLE IF NOT EXISTS Chapters (id TEXT PRIMARY KEY, chapter)';

const logInsertError = (error: unknown): void => console.warn('INSERT error: ', error);

/** Lessons whose chapters are written, or brought into the state, together. */
const LESSONS_AT_ONCE = 50;

/** Each statement waits for a turn of its own: one for each lesson would take seconds, in which the app may be ended. */
const insert = (execute: Execute, lessons: readonly (readonly [string, unknown])[]) =>
  execute(
    `INSERT OR REPLACE INTO Chapters(id, chapter) VALUES ${lessons.map(() => '(?,?)').join()}`,
    lessons.flatMap(([lessonId, chapters]) => [lessonId, JSON.stringify(chapters)]),
  );

/** Writes the chapters of each lesson as one row. */
export const writeChapters = (database: Database): Middleware =>
  afterReducers((on) => {
    on(PERSIST_CHAPTERS, ({ chapters }, { dispatch }) => {
      // The server sends a lesson again only when it is asked for all of them.
      const askAgain = (error: unknown) => {
        logInsertError(error);
        dispatch({ type: INVALIDATE_CACHE });
      };
      const write = async (execute: Execute) => {
        await execute(CREATE);
        for (const lessons of portions(Object.entries(chapters), LESSONS_AT_ONCE)) {
          await insert(execute, lessons).catch(async () => {
            // A lesson that can't be written takes no other with it.
            for (const lesson of lessons) await insert(execute, [lesson]).catch(askAgain);
          });
        }
      };
      database.transaction(write).catch(askAgain);
    });
    // Without a row, a lesson that has no chapters would look at each start as if it had lost them.
    on(resolve(FETCH_LESSON), ({ payload: { _id, chapters } }) => {
      if (chapters?.length !== 0) return;
      const write = async (execute: Execute) => {
        await execute(CREATE);
        await execute("INSERT OR IGNORE INTO Chapters(id, chapter) VALUES (?1,'{}')", [_id]);
      };
      database.transaction(write).catch(logInsertError);
    });
  });

/** In the order in which they were asked for. */
async function rowsOf(execute: Execute, lessonIds: readonly string[]): Promise<readonly SqlRow[]> {
  const places = lessonIds.map(() => '?').join();
  const rows = await execute(`SELECT * from Chapters WHERE id IN (${places})`, lessonIds);
  return lessonIds.flatMap((lessonId) => rows.filter(({ id }) => id === lessonId));
}

/** Reads chapters back when a lesson is shown, and forgets them all at the logout. */
export const readChapters = (database: Database): Middleware => {
  const asked: string[] = [];
  let logouts = 0;

  /** Brings what was read into the state; a failed read changes nothing. */
  function readInto(
    { dispatch, getState }: StoreAccess,
    reading: Promise<readonly SqlRow[]>,
    markAsRead: (lessonIds: readonly string[]) => void,
  ): Promise<void> {
    const before = getState().lessonsChapters.chapters;
    const logoutsBefore = logouts;
    const save = (rows: readonly SqlRow[]) => {
      // They belong to the user who has left.
      if (logouts !== logoutsBefore) return;
      const read = rows.flatMap(parseRow);
      markAsRead(read.map(([lessonId]) => lessonId));
      // Chapters that the server sent during the read are newer than those of the database.
      const { chapters: known } = getState().lessonsChapters;
      const isNewer = (id: string) => known[id] !== undefined && known[id] !== before[id];
      const chapters = read.filter(([lessonId]) => !isNewer(lessonId));
      // The database also holds lessons that were withdrawn: their files would be downloaded at each start.
      const { lessonsPrivate } = getState().lessonsPrivate;
      const isWithdrawn = ([lessonId]: (typeof read)[number]) => !Object.hasOwn(lessonsPrivate, lessonId);
      const withdrawn = chapters.filter(isWithdrawn);
      const kept = chapters.filter((lesson) => !isWithdrawn(lesson));
      dispatch({ type: SAVE_CHAPTERS, chapters: Object.fromEntries(kept) });
      if (withdrawn.length === 0) return;
      dispatch({ type: SAVE_CHAPTERS, chapters: Object.fromEntries(withdrawn), withoutFiles: true });
    };
    return reading.then(save, () => undefined);
  }

  const markDisplayed = (store: StoreAccess) => (lessonIds: readonly string[]) =>
    void store.dispatch({ type: SAVE_LESSON_DISPLAYED, lessonIds });

  /** Lessons that are asked for one by one at the same moment are read together. */
  function readAsked(store: StoreAccess): void {
    const reading = database.transaction((execute) => {
      const lessonIds = asked.splice(0, LESSONS_AT_ONCE);
      if (asked.length > 0) readAsked(store);
      return rowsOf(execute, lessonIds);
    });
    // Whoever asks again gets another try.
    reading.catch(() => asked.splice(0));
    readInto(store, reading, markDisplayed(store));
  }

  return afterReducers((on) => {
    on(PULL_INITIAL_LESSON_FROM_DB, (_, store) => {
      const read = async (execute: Execute) => {
        await execute(CREATE);
        return execute('SELECT * from Chapters LIMIT 10');
      };
      readInto(store, database.transaction(read), (lessonIds) => {
        const displayedLessons = Object.fromEntries(lessonIds.map((id) => [id, id]));
        store.dispatch({ type: SAVE_INITIAL_LOADED_LESSONS_CHAPTERS, displayedLessons });
      });
    });
    on(PULL_LESSONS_FROM_DB, ({ lessonId }, store) => {
      if (Object.hasOwn(store.getState().lessonsChapters.displayedLessons, lessonId)) return;
      asked.push(lessonId);
      if (asked.length === 1) readAsked(store);
    });
    on(PULL_LESSON_LIST_FROM_DB, ({ lessonIds, onRead }, store) => {
      const reading = database.transaction((execute) => rowsOf(execute, lessonIds));
      void readInto(store, reading, markDisplayed(store)).finally(onRead);
    });
    on(LOGOUT, () => {
      logouts += 1;
      const empty = async (execute: Execute) => {
        await execute(CREATE);
        await execute('DELETE from Chapters');
      };
      database.transaction(empty).catch(() => undefined);
      database.compact().catch(() => undefined);
    });
  });
};

const CHAPTERS = byKey(CHAPTER);

const isChapters = (value: unknown): value is ById<ChapterRecord> =>
  isPlain(value) && Object.values(value).every(isPlain);

/** A lesson and its chapters; nothing of a row that can't be read, so that the other rows still count. */
function parseRow({ id, chapter }: SqlRow): readonly (readonly [string, ById<ChapterRecord>])[] {
  try {
    const chapters: unknown = JSON.parse(String(chapter));
    if (!isChapters(chapters)) return [];
    // An earlier version of the app has written them as they came.
    return [[String(id), usableOf('The stored chapters', CHAPTERS, chapters) ?? chapters]];
  } catch {
    return [];
  }
}
