/*
 * Keeps the chapters of lessons by lesson id, and beside them the ids of the lessons on display.
 * Chapters come in from a single fetch, from SAVE_CHAPTERS or from PERSIST_CHAPTERS, and are put
 * into the record that is there already.
 */
import { filterValues } from '@meridane/core/common/collection';
import { putRecords } from '@meridane/core/common/merge';
import {
  FETCH_LESSON_CHAPTERS,
  PERSIST_CHAPTERS,
  SAVE_CHAPTERS,
  SAVE_INITIAL_LOADED_LESSONS_CHAPTERS,
  SAVE_LESSON_DISPLAYED,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialLessonsChapters } from '@meridane/core/state/slices/lessonsChapters';
import { change, resetWithOrganisation } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonsChapters = sliceReducer(initialLessonsChapters, (on) => {
  on(SAVE_CHAPTERS, (state, { chapters }) =>
    change(state, { chapters: putRecords(state.chapters, chapters) }),
  );
  // Thousands of lessons come at once, and hardly any is on a screen.
  on(PERSIST_CHAPTERS, (state, { chapters }) => {
    // With a and b in the payload and only a in the state, b is left out.
    const shown = filterValues(chapters, (_, lessonId) => Object.hasOwn(state.chapters, lessonId));
    return change(state, { chapters: putRecords(state.chapters, shown) });
  });
  on(resolve(FETCH_LESSON_CHAPTERS), (state, { payload }) =>
    change(state, { chapters: putRecords(state.chapters, { [payload._id]: payload.chapters }) }),
  );
  on(SAVE_LESSON_DISPLAYED, (state, { lessonIds }) => {
    // Each id stands for itself as key and value, so a lesson displayed twice takes one entry.
    const added = Object.fromEntries(lessonIds.map((id) => [id, id]));
    return change(state, { displayedLessons: putRecords(state.displayedLessons, added) });
  });
  // This sets the whole record, where SAVE_LESSON_DISPLAYED adds to it.
  on(SAVE_INITIAL_LOADED_LESSONS_CHAPTERS, (state, { displayedLessons }) =>
    change(state, { displayedLessons }),
  );
  resetWithOrganisation(on, initialLessonsChapters);
});
