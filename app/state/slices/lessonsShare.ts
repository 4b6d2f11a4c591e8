/*
 * Keeps shared lessons by clientId from SHARE_LESSON until SEND_SHARE_LESSON resolves. A rejected
 * send has no handler here, so the entry stays.
 */
import { without } from '@meridane/core/common/collection';
import { SEND_SHARE_LESSON, SHARE_LESSON } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialLessonsShare } from '@meridane/core/state/slices/lessonsShare';
import { change, resetWithUser, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonsShare = sliceReducer(initialLessonsShare, (on) => {
  on(SHARE_LESSON, (state, { lessonShared }) => ({
    lessonsSharedTemp: { ...state.lessonsSharedTemp, [lessonShared.clientId]: lessonShared },
  }));
  // The clientId comes from the original data, so the removal doesn't depend on what the answer
  // contains.
  on(resolve(SEND_SHARE_LESSON), (state, { originalData }) =>
    change(state, { lessonsSharedTemp: without(state.lessonsSharedTemp, [originalData.clientId]) }),
  );
  restoreSlice(on, 'lessonsShare', initialLessonsShare);
  resetWithUser(on, initialLessonsShare);
});
