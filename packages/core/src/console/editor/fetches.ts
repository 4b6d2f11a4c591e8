import { defer, type Observable } from 'rxjs';
import { fetchLessonPages } from '../../lessons/publicThunks';
import type { LessonRecord } from '../../lessons/records';
import { MaxRefresh, type RefreshKey } from '../../requests/refresh';
import type { Thunk } from '../../state/store';
import type { ConsoleState } from '../state';
import { getLessons } from './endpoints';

type LessonPages = Thunk<Observable<readonly LessonRecord[]>>;

/** Page after page, and nothing at all before someone subscribes. The last page reaches only the state. */
export const fetchLessons =
  (since?: string | null): LessonPages =>
  (dispatch) =>
    defer(() => dispatch(fetchLessonPages((page) => getLessons(100, page, since))));

const guard = MaxRefresh(30);

export const refreshMemberLessons =
  (key?: RefreshKey): LessonPages =>
  (dispatch, getState: () => ConsoleState) =>
    guard(() => dispatch(fetchLessons(getState().memberLesson?.since)), key);
