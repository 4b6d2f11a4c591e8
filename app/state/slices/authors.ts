import { FETCH_AUTHORS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialAuthors } from '@meridane/core/state/slices/authors';
import { followStatus, keyBy, listOf, replaceWith, resetWithOrganisation } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const authors = sliceReducer(initialAuthors, (on) => {
  followStatus(on, FETCH_AUTHORS, 'status');
  on(resolve(FETCH_AUTHORS), (state, { payload }) => ({
    ...state,
    authors: replaceWith(state.authors, keyBy(listOf(payload), '_id')),
    status: 'loading-success',
  }));
  on(REHYDRATE_STATE, (state, { payload }) =>
    payload.authors ? { ...initialAuthors, ...payload.authors } : state,
  );
  resetWithOrganisation(on, initialAuthors);
});
