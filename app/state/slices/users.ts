import { FETCH_LESSON_USERS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialUsers } from '@meridane/core/state/slices/users';
import { followStatus, keyBy, replaceWith, resetWithUser } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const users = sliceReducer(initialUsers, (on) => {
  followStatus(on, FETCH_LESSON_USERS, 'status');
  on(resolve(FETCH_LESSON_USERS), (state, { payload }) => ({
    ...state,
    users: replaceWith(state.users, keyBy(payload.results, '_id')),
    status: 'loading-success',
  }));
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.users ? { ...initialUsers, ...payload.users } : state,
  );
  resetWithUser(on, initialUsers);
});
