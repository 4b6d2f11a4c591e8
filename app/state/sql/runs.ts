import { filterValues } from '@meridane/core/common/collection';
import { isPlain } from '@meridane/core/common/merge';
import { portions } from '@meridane/core/common/portions';
import {
  contentOf,
  lacksContent,
  type RunContent,
  runsToKeepApart,
  withContent,
} from '@meridane/core/progress/keptApart';
import type { ActiveLesson } from '@meridane/core/progress/records';
import {
  ARCHIVE_ACTIVE_LESSON,
  FINISH_ACTIVE_LESSON,
  KEEP_RUNS_APART,
  LOGOUT,
  PULL_LESSON_LIST_FROM_DB,
  PULL_LESSONS_FROM_DB,
  RESTORE_RUN_CONTENT,
  SAVE_INITIAL_LOADED_LESSONS_CHAPTERS,
  SAVE_LESSON_DISPLAYED,
  STORE_FINISHED_RUNS,
  UPDATE_ACTIVE_LESSON,
} from '@meridane/core/state/actionTypes';
import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import type { RootState } from '@meridane/core/state/rootState';
import type { ById } from '@meridane/core/state/status';
import { frameShown, interactionsSettled } from '@meridane/platform/interactions';
import type { Database, Execute, SqlRow } from '@meridane/platform/sql';
import type { Middleware } from 'redux';
import { firstValueFrom } from 'rxjs';
import { afterReducers, type StoreAccess } from '../afterReducers';

const CREATE = 'CREATE TABLE IF NOT EXISTS Runs (lesson TEXT PRIMARY KEY, content)';

/** Few enough that no touch waits for them. */
const RUNS_AT_ONCE = 50;
const RELEASED_AT_ONCE = 500;

const isContent = (value: unknown): value is RunContent =>
  isPlain(value) && typeof value._lessonId === 'string';

/** Nothing of a row that can't be read: the server has what it held. */
function parseRow({ content }: SqlRow): readonly RunContent[] {
  try {
    const parsed: unknown = JSON.parse(String(content));
    return isContent(parsed) ? [parsed] : [];
  } catch {
    return [];
  }
}

async function read(execute: Execute, lessonIds: readonly string[]): Promise<readonly RunContent[]> {
  await execute(CREATE);
  const places = lessonIds.map(() => '?').join();
  const rows = await execute(`SELECT content FROM Runs WHERE lesson IN (${places})`, lessonIds);
  return rows.flatMap(parseRow);
}

async function write(execute: Execute, runs: ById<ActiveLesson>): Promise<void> {
  // What the server has told of a run since its content was written comes on top.
  const known = await read(
    execute,
    Object.keys(runs).filter((lessonId) => runs[lessonId].isKeptApart),
  );
  const whole = Object.values(runs).map((run) => {
    const before = known.find(({ _lessonId }) => _lessonId === run._lessonId);
    return before ? withContent(run, before) : run;
  });
  await execute(
    `INSERT OR REPLACE INTO Runs(lesson, content) VALUES ${whole.map(() => '(?,?)').join()}`,
    whole.flatMap((run) => [run._lessonId, JSON.stringify(contentOf(run))]),
  );
}

/**
 * Keeps what was done in finished runs in the database, and brings it into the state with the chapters in which it was
 * done. What the database refuses stays in the state.
 */
export const keepRunsApart = (database: Database): Middleware => {
  const asked = new Set<string>();
  /** Lessons that were opened since the start: their chapters may still be on their way. */
  const opened = new Set<string>();
  let logouts = 0;
  let isStoring = false;

  const runsToStore = (state: RootState, lessonIds: readonly string[]): ById<ActiveLesson> =>
    runsToKeepApart(
      state,
      lessonIds.filter((lessonId) => !opened.has(lessonId)),
    );

  async function storeFinished({ dispatch, getState }: StoreAccess): Promise<void> {
    // Chapters that are being written leave the state after that, and only then do their runs.
    await database.transaction(async () => undefined);
    await firstValueFrom(interactionsSettled());
    const all = Object.keys(getState().lessonsActive.lessonsActive);
    const finished = Object.keys(runsToStore(getState(), all));
    const stored: Record<string, ActiveLesson> = {};
    for (const lessonIds of portions(finished, RUNS_AT_ONCE)) {
      const runs = runsToStore(getState(), lessonIds);
      if (Object.keys(runs).length === 0) continue;
      await database.transaction((execute) => write(execute, runs));
      Object.assign(stored, runs);
      await firstValueFrom(interactionsSettled());
    }
    // The file of the state is written at intervals. One that ended between these steps would write it anew twice.
    await fastUpdatePersitedData();
    // In few steps: at each of them all lists of lessons are made anew, and the file of the state soon is, too.
    for (const lessonIds of portions(Object.keys(stored), RELEASED_AT_ONCE)) {
      // Meanwhile a screen may have asked for one of them, or an answer have changed it.
      const runs = filterValues(runsToStore(getState(), lessonIds), (run, id) => stored[id] === run);
      dispatch({ type: KEEP_RUNS_APART, runs });
      await frameShown();
    }
  }

  function bringBack({ dispatch, getState }: StoreAccess, lessonIds: readonly string[]): void {
    for (const lessonId of lessonIds) opened.add(lessonId);
    const lacking = lessonIds.filter((lessonId) => lacksContent(getState(), lessonId));
    if (lacking.length === 0) return;
    const isAsked = asked.size > 0;
    for (const lessonId of lacking) asked.add(lessonId);
    // Lessons that are asked for one by one at the same moment are read together.
    if (isAsked) return;
    const logoutsBefore = logouts;
    const reading = database.transaction((execute) => {
      const together = [...asked];
      asked.clear();
      return read(execute, together);
    });
    reading.then(
      (contents) => {
        if (logouts === logoutsBefore) dispatch({ type: RESTORE_RUN_CONTENT, contents });
      },
      () => asked.clear(),
    );
  }

  return afterReducers((on) => {
    on(STORE_FINISHED_RUNS, (_, store) => {
      if (isStoring) return;
      isStoring = true;
      const end = () => {
        isStoring = false;
      };
      storeFinished(store).then(end, end);
    });

    on(PULL_LESSONS_FROM_DB, ({ lessonId }, store) => bringBack(store, [lessonId]));
    on([PULL_LESSON_LIST_FROM_DB, SAVE_LESSON_DISPLAYED], ({ lessonIds }, store) =>
      bringBack(store, lessonIds),
    );
    on(SAVE_INITIAL_LOADED_LESSONS_CHAPTERS, ({ displayedLessons }, store) =>
      bringBack(store, Object.keys(displayedLessons)),
    );
    // A quick press comes before the run has been read.
    on([UPDATE_ACTIVE_LESSON, FINISH_ACTIVE_LESSON], ({ payload }, store) =>
      bringBack(store, [payload._lessonId]),
    );
    on(ARCHIVE_ACTIVE_LESSON, ({ activeLesson }, store) => bringBack(store, [activeLesson._lessonId]));

    const forget = (): void => {
      const empty = async (execute: Execute) => {
        await execute(CREATE);
        await execute('DELETE FROM Runs');
      };
      database.transaction(empty).catch(() => undefined);
    };
    on(LOGOUT, () => {
      logouts += 1;
      opened.clear();
      forget();
    });
    // The last run of the app may have ended before that.
    on(REHYDRATE_STATE, (_, { getState }) => {
      opened.clear();
      if (!getState().userProfile._id) forget();
    });
  });
};
