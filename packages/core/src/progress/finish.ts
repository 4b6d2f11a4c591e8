import { afterInteractions } from '@meridane/platform/interactions';
import type { LessonRecord } from '../lessons/records';
import { removePriorityFromFilesWithId } from '../offline/thunks';
import type { Thunk } from '../state/store';
import type { ActiveLesson } from './records';
import { finishLesson } from './run';

/** Finishes a run; the lesson's files may then make room for those of lessons still to do. */
export const finishLessonAndUpdateOfflineFiles =
  (run: { readonly lesson: LessonRecord; readonly lessonActive: ActiveLesson }): Thunk =>
  (dispatch) => {
    dispatch(finishLesson(run));
    afterInteractions(() =>
      dispatch(removePriorityFromFilesWithId(run.lesson._id)).subscribe({ error: () => undefined }),
    );
  };
