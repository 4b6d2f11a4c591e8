/*
 * Pairs lesson endpoints with the action types their requests are dispatched under. A single
 * lesson and the lists by category or author go through requestThunk. The general list goes
 * through fsaRequest page after page and hands its caller a stream of lessons.
 */
import { filter, map, type Observable } from 'rxjs';
import { fsaRequest, type RequestFactory, type RequestThunk, requestThunk } from '../requests/request';
import {
  FETCH_CATEGORY_LESSONS,
  FETCH_LESSON,
  FETCH_LESSONS,
  FETCH_LESSONS_FOR_AUTHOR,
} from '../state/actionTypes';
import type { ListAnswer } from '../state/status';
import type { Thunk } from '../state/store';
import { getLesson, getLessons, getLessonsForCategory, getLessonsFromAuthor } from './endpoints';
import type { LessonRecord } from './records';

export const fetchLesson = (lessonId: string): RequestThunk<typeof FETCH_LESSON> =>
  requestThunk(getLesson(lessonId), FETCH_LESSON);

export const fetchCategoryLessons = (categoryId: string): RequestThunk<typeof FETCH_CATEGORY_LESSONS> =>
  requestThunk(getLessonsForCategory(categoryId, 200, 1), FETCH_CATEGORY_LESSONS);

export const fetchLessonForAuthors = (authorId: string): RequestThunk<typeof FETCH_LESSONS_FOR_AUTHOR> =>
  requestThunk(getLessonsFromAuthor(authorId, 200, 1), FETCH_LESSONS_FOR_AUTHOR);

/** Fetches page after page. The stream gives the lessons of each page that another one follows. */
export const fetchLessonPages =
  (pages: RequestFactory<ListAnswer<LessonRecord>>): Thunk<Observable<readonly LessonRecord[]>> =>
  (dispatch, getState) =>
    fsaRequest(dispatch, getState, pages, FETCH_LESSONS).pipe(
      filter(({ body }) => !!body.next),
      map(({ body }) => body.results),
    );

/**
 * An empty stream does not mean an empty list: the answer without body.next is filtered out, so a
 * list that ends with its first page emits nothing.
 */
export const fetchLessons = (since?: string | null) => fetchLessonPages(getLessons(30, 1, since));
