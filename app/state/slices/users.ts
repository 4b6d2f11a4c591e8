import { keyBy } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import { FETCH_LESSON_USERS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialUsers } from '@meridane/core/state/slices/users';
import { followStatus, resetWithUser, restoreSlice } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const users = sliceReducer(initialUsers, (on) => {
  followStatus(on, FETCH_LESSON_USERS, 'status');
  on(resolve(FETCH_LESSON_USERS), (state, { payload }) => ({
    ...state,
    users: replaceWith(state.users, keyBy(payload.results, '_id')),
    status: 'loading-success',
  }));
  restoreSlice(on, 'users', initialUsers);
  resetWithUser(on, initialUsers);
});
