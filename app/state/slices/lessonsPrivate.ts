/*
 * Holds private lessons by _id, the flags of their fetch, and since. Lessons come and go through
 * actions of their own, while the start, completion and failure of the fetch touch only the flags.
 */
import { lookUp, without } from '@meridane/core/common/collection';
import { putRecords } from '@meridane/core/common/merge';
import {
  FETCH_ALL_PRIVATE_LESSONS,
  FETCH_ALL_PRIVATE_LESSONS_COMPLETED,
  FETCH_LESSON,
  INVALIDATE_CACHE,
  REMOVE_LESSONS_SHELL,
  SAVE_LESSON_MAX_LAST_UPDATE,
  SAVE_LESSON_SHELL,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialLessonsPrivate } from '@meridane/core/state/slices/lessonsPrivate';
import { change, resetWithOrganisation, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonsPrivate = sliceReducer(initialLessonsPrivate, (on) => {
  on(FETCH_ALL_PRIVATE_LESSONS, (state) => change(state, { loading: true }));
  on(FETCH_ALL_PRIVATE_LESSONS_COMPLETED, (state) =>
    change(state, { loading: false, hasFetchLessons: true, isWhole: true }),
  );
  // A failure also counts as having fetched, but isWhole stays as it was: completion alone sets it
  // here.
  on(reject(FETCH_ALL_PRIVATE_LESSONS), (state) => change(state, { loading: false, hasFetchLessons: true }));
  on(SAVE_LESSON_SHELL, (state, { lessons }) =>
    change(state, { lessonsPrivate: putRecords(state.lessonsPrivate, lessons) }),
  );
  on(REMOVE_LESSONS_SHELL, (state, { deletedIds }) =>
    change(state, { lessonsPrivate: without(state.lessonsPrivate, deletedIds) }),
  );
  // An empty since keeps the former value; INVALIDATE_CACHE is what clears it.
  on(SAVE_LESSON_MAX_LAST_UPDATE, (state, { since }) => (since ? change(state, { since }) : state));
  on(resolve(FETCH_LESSON), (state, { payload }) => {
    const known = lookUp(state.lessonsPrivate, payload._id);
    // A lesson that is unknown, or known only from such a single fetch, gets the mark. One that is
    // known without it stays unmarked.
    const lesson = known && !known.fetchedAlone ? payload : { ...payload, fetchedAlone: true };
    return change(state, { lessonsPrivate: putRecords(state.lessonsPrivate, { [payload._id]: lesson }) });
  });
  on(INVALIDATE_CACHE, (state) => change(state, { since: null }));
  restoreSlice(on, 'lessonsPrivate', initialLessonsPrivate, { loading: false, hasFetchLessons: false });
  resetWithOrganisation(on, initialLessonsPrivate);
});
