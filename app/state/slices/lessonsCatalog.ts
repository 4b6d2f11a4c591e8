/*
 * Keeps the catalogue as shells for lists, with the date from which the next fetch asks for
 * changes. A request with that date brings changes only, which are added; one without it goes
 * through takeWhole.
 */
import { keyBy, mapValues, without } from '@meridane/core/common/collection';
import { putRecords } from '@meridane/core/common/merge';
import { shellForLists } from '@meridane/core/lessons/content/storedForm';
import { FETCH_LESSON_CATALOG, INVALIDATE_CACHE } from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { initialLessonsCatalog } from '@meridane/core/state/slices/lessonsCatalog';
import { change, resetWithOrganisation, sinceAfter, takeWhole } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonsCatalog = sliceReducer(initialLessonsCatalog, (on) => {
  on(FETCH_LESSON_CATALOG, (state) => change(state, { loading: true }));
  on(resolve(FETCH_LESSON_CATALOG), (state, { payload, originalData }) => {
    const received = mapValues(keyBy(payload.results, '_id'), shellForLists);
    const lessons = originalData.since
      ? putRecords(state.lessons, received)
      : takeWhole(state.lessons, payload, received);
    // Deleted lessons are taken out last, so one that the same answer also lists does not stay.
    return change(state, {
      lessons: without(lessons, payload.deleted ?? []),
      since: sinceAfter(state.since, payload, 'lastUpdate'),
      loading: false,
      hasFetchLessons: true,
    });
  });
  // The lessons and the date stay, so the next fetch asks from the same point.
  on(reject(FETCH_LESSON_CATALOG), (state) => change(state, { loading: false, hasFetchLessons: true }));
  // Only the date goes, which makes the next request one for the whole list.
  on(INVALIDATE_CACHE, (state) => change(state, { since: null }));
  resetWithOrganisation(on, initialLessonsCatalog);
});
