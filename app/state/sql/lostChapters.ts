import { INVALIDATE_CACHE } from '@meridane/core/state/actionTypes';
import type { Thunk } from '@meridane/core/state/store';
import type { Database } from '@meridane/platform/sql';
import { from, type Observable } from 'rxjs';

/** The lessons whose chapters the database has; none when it can't be read. */
const findLessons = (database: Database): Promise<ReadonlySet<string>> =>
  database
    // The first screen waits for this, and thousands of rows would take their time to come.
    .transaction((execute) => execute('SELECT group_concat(id, char(10)) AS ids FROM Chapters'))
    .then(
      ([{ ids }]) => new Set(String(ids).split('\n')),
      () => new Set(),
    );

/**
 * Lessons and their chapters are stored apart, so that a killed app or a lost database can leave lessons without
 * chapters. The server only sends what has changed: then it has to be asked for everything once more.
 */
export const askAgainForLostChapters =
  (database: Database): Thunk<Observable<void>> =>
  (dispatch, getState) => {
    const askAgain = async () => {
      const lessons = Object.values(getState().lessonsPrivate.lessonsPrivate);
      // A lesson that was fetched by itself carries its chapters along.
      const apart = lessons.filter(({ chapters }) => chapters?.length === 0);
      if (apart.length === 0) return;
      const found = await findLessons(database);
      if (apart.some(({ _id }) => !found.has(_id))) dispatch({ type: INVALIDATE_CACHE });
    };
    return from(askAgain());
  };
