import { isPlain } from '@meridane/core/common/merge';
import { portions } from '@meridane/core/common/portions';
import { byKey } from '@meridane/core/common/shape';
import { usableOf } from '@meridane/core/common/usable';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import { CHAPTER } from '@meridane/core/lessons/shapes';
import type { ChaptersByLesson } from '@meridane/core/state/actions/lessons';
import type { ById } from '@meridane/core/state/status';
import type { Database, Execute, SqlRow } from '@meridane/platform/sql';

const CREATE = 'CREATE TABLE IF NOT EXISTS Chapters (id TEXT PRIMARY KEY, chapter)';

/** Each statement waits for a turn of its own: one for each lesson would take seconds, in which the app may be ended. */
const LESSONS_AT_ONCE = 50;

const logInsertError = (error: unknown): void => console.warn('INSERT error: ', error);

/** Nothing is written where a row says the same already: the catalogue comes whole at each start of the app. */
const insert = (execute: Execute, lessons: readonly (readonly [string, unknown])[]) =>
  execute(
    `INSERT INTO Chapters(id, chapter) VALUES ${lessons.map(() => '(?,?)').join()}
     ON CONFLICT(id) DO UPDATE SET chapter = excluded.chapter WHERE chapter IS NOT excluded.chapter`,
    lessons.flatMap(([lessonId, chapters]) => [lessonId, JSON.stringify(chapters)]),
  );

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

/** The chapters of the learner's and the catalogue's lessons in the local database, one row for each lesson. */
export interface ChaptersTable {
  /** Gives those that the database refuses. They can be read at once, also when they are only to be written later. */
  readonly write: (chapters: ChaptersByLesson, later?: Promise<void>) => Promise<ChaptersByLesson>;
  /** Without a row, a lesson that has no chapters would look at each start as if it had lost them. */
  readonly noteEmpty: (lessonId: string) => void;
  /** Whether reading these takes no time: they are just being written. */
  readonly isAtHand: (lessonId: string) => boolean;
  /** In the order in which they were asked for. */
  readonly read: (lessonIds: readonly string[]) => Promise<ChaptersByLesson>;
  readonly readFirst: (count: number) => Promise<ChaptersByLesson>;
  readonly clear: () => void;
}

export function chaptersTable(database: Database): ChaptersTable {
  /** Thousands of lessons take seconds, and the first one is opened meanwhile. */
  const unwritten = new Map<string, ById<ChapterRecord>>();

  const latest = (rows: readonly SqlRow[]): ChaptersByLesson =>
    Object.fromEntries(
      rows.flatMap(parseRow).map(([lessonId, chapters]) => [lessonId, unwritten.get(lessonId) ?? chapters]),
    );

  return {
    write: async (chapters, later) => {
      const lessons = Object.entries(chapters);
      for (const [lessonId, lesson] of lessons) unwritten.set(lessonId, lesson);
      // What has come in their place meanwhile is written by itself, and after a logout nobody wants them.
      const currentOnes = () => lessons.filter(([lessonId, lesson]) => unwritten.get(lessonId) === lesson);
      if (later) await later;
      const write = async (execute: Execute): Promise<ReadonlySet<string>> => {
        const refused = new Set<string>();
        await execute(CREATE);
        for (const portion of portions(currentOnes(), LESSONS_AT_ONCE)) {
          await insert(execute, portion).catch(async () => {
            // A lesson that can't be written takes no other with it.
            for (const lesson of portion) {
              await insert(execute, [lesson]).catch((error) => {
                logInsertError(error);
                refused.add(lesson[0]);
              });
            }
          });
        }
        return refused;
      };
      const refused = await database.transaction(write).catch((error) => {
        logInsertError(error);
        return new Set(Object.keys(chapters));
      });
      const current = currentOnes();
      for (const [lessonId] of current) unwritten.delete(lessonId);
      return Object.fromEntries(current.filter(([lessonId]) => refused.has(lessonId)));
    },
    noteEmpty: (lessonId) => {
      const write = async (execute: Execute) => {
        await execute(CREATE);
        await execute("INSERT OR IGNORE INTO Chapters(id, chapter) VALUES (?1,'{}')", [lessonId]);
      };
      database.transaction(write).catch(logInsertError);
    },
    isAtHand: (lessonId) => unwritten.has(lessonId),
    read: async (lessonIds) => {
      const missing = lessonIds.filter((lessonId) => !unwritten.has(lessonId));
      const held = Object.fromEntries(
        lessonIds.flatMap((lessonId) => {
          const chapters = unwritten.get(lessonId);
          return chapters ? [[lessonId, chapters]] : [];
        }),
      );
      if (missing.length === 0) return held;
      const places = missing.map(() => '?').join();
      const rows = await database.transaction((execute) =>
        execute(`SELECT * from Chapters WHERE id IN (${places})`, missing),
      );
      const found = { ...held, ...latest(rows) };
      return Object.fromEntries(lessonIds.flatMap((id) => (found[id] ? [[id, found[id]]] : [])));
    },
    readFirst: async (count) => {
      const read = async (execute: Execute) => {
        await execute(CREATE);
        return execute(`SELECT * from Chapters LIMIT ${count}`);
      };
      return latest(await database.transaction(read));
    },
    clear: () => {
      unwritten.clear();
      const empty = async (execute: Execute) => {
        await execute(CREATE);
        await execute('DELETE from Chapters');
      };
      database.transaction(empty).catch(() => undefined);
      database.compact().catch(() => undefined);
    },
  };
}
