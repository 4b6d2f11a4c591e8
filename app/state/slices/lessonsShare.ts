import { SEND_SHARE_LESSON, SHARE_LESSON } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialLessonsShare } from '@meridane/core/state/slices/lessonsShare';
import { change, resetWithUser, without } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const lessonsShare = sliceReducer(initialLessonsShare, (on) => {
  on(SHARE_LESSON, (state, { lessonShared }) => ({
    lessonsSharedTemp: { ...state.lessonsSharedTemp, [lessonShared.clientId]: lessonShared },
  }));
  on(resolve(SEND_SHARE_LESSON), (state, { originalData }) =>
    change(state, { lessonsSharedTemp: without(state.lessonsSharedTemp, [originalData.clientId]) }),
  );
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.lessonsShare ? { ...initialLessonsShare, ...payload.lessonsShare } : state,
  );
  resetWithUser(on, initialLessonsShare);
});
