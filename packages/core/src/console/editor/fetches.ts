/*
 * Holds the thunks that load lessons, catalogs, bookmarks, histories and single versions into the
 * state. Most pair an endpoint with an action type and leave the rest to `requestThunk`. The
 * member's own lessons come in pages instead, through `fetchLessons`, and `refreshMemberLessons`
 * puts a guard in front of it. That guard lives in this module, not in the state, so all callers
 * share it.
 */
import { defer, type Observable } from 'rxjs';
import { fetchLessonPages } from '../../lessons/publicThunks';
import type { LessonRecord } from '../../lessons/records';
import { MaxRefresh, type RefreshGuard, type RefreshKey } from '../../requests/refresh';
import { requestThunk } from '../../requests/request';
import * as Type from '../../state/actionTypes';
import type { Thunk } from '../../state/store';
import type { ConsoleState } from '../state';
import * as endpoints from './endpoints';

/**
 * Each value is one page, not the list so far; the complete list is found in the state.
 */
type LessonPages = Thunk<Observable<readonly LessonRecord[]>>;

/** Page after page, and nothing at all before someone subscribes. The last page reaches only the state. */
export const fetchLessons =
  (since?: string | null): LessonPages =>
  (dispatch) =>
    defer(() => dispatch(fetchLessonPages(endpoints.getLessons(100, 1, since))));

/** What was fetched for one account holds nothing back for the next. */
let throttle: { readonly account?: string | null; readonly guard: RefreshGuard } = { guard: MaxRefresh(30) };

export const refreshMemberLessons =
  (key?: RefreshKey): LessonPages =>
  (dispatch, getState: () => ConsoleState) => {
    // Read when the refresh is dispatched, so the fetch asks for what changed since the time the
    // state knows at that moment.
    const { memberLesson, appContext } = getState();
    const account = appContext.actingUserId;
    // The guard has to be exchanged before it is asked, or a refresh by the former account could
    // hold back the first one of the next. The guard made at the start has no account, so the
    // first refresh with an account replaces it as well.
    if (account !== throttle.account) throttle = { account, guard: MaxRefresh(30) };
    // The guard gets a function, not a running fetch, so it can decide not to call it. Without a
    // key, a refresh doesn't hold back the one after it.
    return throttle.guard(() => dispatch(fetchLessons(memberLesson?.since)), key);
  };

export const fetchLesson = (lessonId: string) =>
  requestThunk(endpoints.getLessonUrl(lessonId), Type.FETCH_LESSON);

/**
 * The user's id goes along as a record with `_id`, because the thunk is given an id and not a
 * user.
 */
export const fetchUserLessons = (userId: string) =>
  requestThunk(endpoints.getUserLessonsUrl(userId), Type.FETCH_MEMBER_LESSONS_BY_USER, { _id: userId });

export const fetchCatalog = (search?: string) =>
  requestThunk(endpoints.getCatalog(search), Type.FETCH_CATALOG);

export const fetchHierarchieCatalog = (search?: string) =>
  requestThunk(endpoints.getHierarchieCatalog(search), Type.FETCH_HIERARCHIE_CATALOG);

export const fetchBookmarkedCapsules = () =>
  requestThunk(endpoints.bookmarkedCapsulesUrl(), Type.FETCH_BOOKMARKED_CAPSULES);

/**
 * The endpoint needs only the id, but the whole lesson goes along with the request, so callers
 * must have the record at hand.
 */
export const fetchModifications = (lesson: LessonRecord) =>
  requestThunk(
    endpoints.getModificationsHistory(lesson._id),
    Type.FETCH_LESSON_MODIFICATIONS_HISTORY,
    lesson,
  );

/**
 * Loads the chosen version under an action type of its own, apart from `FETCH_LESSON`, with the
 * lesson it belongs to passed along.
 */
export const loadVersion = (lesson: LessonRecord, version: number | string) =>
  requestThunk(endpoints.loadVersion(lesson._id, version), Type.LOAD_LESSON_VERSION, lesson);

export const getWebContentMetadata = (address: string) =>
  requestThunk(endpoints.getWebContentMetadata(address), Type.GET_WEB_CONTENT_METADATA);
