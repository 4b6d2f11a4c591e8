import { portions } from '@meridane/core/common/portions';
import type { ChaptersByLesson } from '@meridane/core/state/actions/lessons';
import {
  FETCH_ALL_PRIVATE_LESSONS,
  FETCH_ALL_PRIVATE_LESSONS_COMPLETED,
  FETCH_LESSON,
  INVALIDATE_CACHE,
  LOGOUT,
  PERSIST_CHAPTERS,
  PULL_INITIAL_LESSON_FROM_DB,
  PULL_LESSON_LIST_FROM_DB,
  PULL_LESSONS_FROM_DB,
  READ_CHAPTERS_FROM_DB,
  SAVE_CHAPTERS,
  SAVE_INITIAL_LOADED_LESSONS_CHAPTERS,
  SAVE_LESSON_DISPLAYED,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import type { Middleware } from 'redux';
import { firstValueFrom, Subject } from 'rxjs';
import { afterReducers, type StoreAccess } from '../afterReducers';
import type { ChaptersTable } from './chaptersTable';

/** Writes the chapters of lessons to the database; only those that it refuses come into the state by themselves. */
export const writeChapters = (table: ChaptersTable): Middleware =>
  afterReducers((on) => {
    const ownLessonsLoaded = new Subject<void>();
    on([FETCH_ALL_PRIVATE_LESSONS_COMPLETED, reject(FETCH_ALL_PRIVATE_LESSONS), LOGOUT], () =>
      ownLessonsLoaded.next(),
    );
    on(PERSIST_CHAPTERS, async ({ chapters, ofCatalog }, { dispatch, getState }) => {
      // The page around an embedded app is told the points of all lessons.
      if (getState().appContext.integrationType)
        dispatch({ type: SAVE_CHAPTERS, chapters, withoutFiles: true });
      const waits = ofCatalog && getState().lessonsPrivate.loading;
      const refused = await table.write(chapters, waits ? firstValueFrom(ownLessonsLoaded) : undefined);
      if (Object.keys(refused).length === 0) return;
      dispatch({ type: SAVE_CHAPTERS, chapters: refused, withoutFiles: true });
      // The server sends a lesson again only when it is asked for all of them. The whole catalogue comes at each start.
      if (!ofCatalog) dispatch({ type: INVALIDATE_CACHE });
    });
    on(resolve(FETCH_LESSON), ({ payload: { _id, chapters } }) => {
      if (chapters?.length === 0) table.noteEmpty(_id);
    });
  });

const FIRST_LESSONS = 10;
/** Lessons whose chapters are brought into the state together. */
const LESSONS_AT_ONCE = 50;

/** Reads chapters back when a lesson is shown, and forgets them all at the logout. */
export const readChapters = (table: ChaptersTable): Middleware => {
  const asked = new Set<string>();
  /** A screen waits for the chapters of these lessons, which the database did not have. */
  const missed = new Set<string>();
  let logouts = 0;

  /** Brings what was read into the state; a failed read changes nothing. */
  function readInto(
    { dispatch, getState }: StoreAccess,
    reading: Promise<ChaptersByLesson>,
    markAsRead: (lessonIds: readonly string[]) => void,
  ): Promise<void> {
    const before = getState().lessonsChapters.chapters;
    const logoutsBefore = logouts;
    const save = (read: ChaptersByLesson) => {
      // They belong to the user who has left.
      if (logouts !== logoutsBefore) return;
      markAsRead(Object.keys(read));
      // Chapters that the server sent during the read are newer than those of the database.
      const { chapters: known } = getState().lessonsChapters;
      const isNewer = (id: string) => known[id] !== undefined && known[id] !== before[id];
      const chapters = Object.entries(read).filter(([lessonId]) => !isNewer(lessonId));
      // The database also holds lessons that were withdrawn: their files would be downloaded at each start.
      const { lessonsPrivate } = getState().lessonsPrivate;
      const isWithdrawn = ([lessonId]: (typeof chapters)[number]) => !Object.hasOwn(lessonsPrivate, lessonId);
      const withdrawn = chapters.filter(isWithdrawn);
      const kept = chapters.filter((lesson) => !isWithdrawn(lesson));
      dispatch({ type: SAVE_CHAPTERS, chapters: Object.fromEntries(kept) });
      if (withdrawn.length === 0) return;
      dispatch({ type: SAVE_CHAPTERS, chapters: Object.fromEntries(withdrawn), withoutFiles: true });
    };
    return reading.then(save, () => undefined);
  }

  function show(store: StoreAccess, lessons: readonly string[]): Promise<void> {
    for (const lessonId of lessons) missed.add(lessonId);
    return readInto(store, table.read(lessons), (lessonIds) => {
      for (const lessonId of lessonIds) missed.delete(lessonId);
      store.dispatch({ type: SAVE_LESSON_DISPLAYED, lessonIds });
    });
  }

  /** Lessons that are asked for one by one at the same moment are read together. */
  function ask(store: StoreAccess, lessonId: string): void {
    if (asked.size === 0) queueMicrotask(() => readAsked(store));
    asked.add(lessonId);
  }

  function readAsked(store: StoreAccess): void {
    const lessonIds = [...asked];
    asked.clear();
    // Those at hand don't wait for the others.
    const atHand = lessonIds.filter(table.isAtHand);
    const others = lessonIds.filter((lessonId) => !table.isAtHand(lessonId));
    for (const lessons of [atHand, others].flatMap((all) => portions(all, LESSONS_AT_ONCE)))
      show(store, lessons);
  }

  return afterReducers((on) => {
    on(PULL_INITIAL_LESSON_FROM_DB, (_, store) => {
      readInto(store, table.readFirst(FIRST_LESSONS), (lessonIds) => {
        const displayedLessons = Object.fromEntries(lessonIds.map((id) => [id, id]));
        store.dispatch({ type: SAVE_INITIAL_LOADED_LESSONS_CHAPTERS, displayedLessons });
      });
    });
    on(PULL_LESSONS_FROM_DB, ({ lessonId }, store) => {
      if (!Object.hasOwn(store.getState().lessonsChapters.displayedLessons, lessonId)) ask(store, lessonId);
    });
    on(PULL_LESSON_LIST_FROM_DB, ({ lessonIds, onRead }, store) => {
      void show(store, lessonIds).finally(onRead);
    });
    on(PERSIST_CHAPTERS, ({ chapters }, store) => {
      for (const lessonId of missed) if (Object.hasOwn(chapters, lessonId)) ask(store, lessonId);
    });
    on(READ_CHAPTERS_FROM_DB, ({ lessonIds, onRead }) => {
      table.read(lessonIds).then(onRead, () => onRead({}));
    });
    on(LOGOUT, () => {
      logouts += 1;
      asked.clear();
      missed.clear();
      table.clear();
    });
  });
};
