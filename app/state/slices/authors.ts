/*
 * Keeps the authors by `_id`, with the status of their fetch. An answer is brought into list form,
 * keyed and handed to `takeWhole` with the authors already held. Shared conventions handle the
 * status, the restore and the change of organisation.
 */
import { keyBy } from '@meridane/core/common/collection';
import { FETCH_AUTHORS } from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { initialAuthors } from '@meridane/core/state/slices/authors';
import { followStatus, listOf, resetWithOrganisation, restoreSlice, takeWhole } from '../conventions';
import { sliceReducer } from '../sliceReducer';

export const authors = sliceReducer(initialAuthors, (on) => {
  followStatus(on, FETCH_AUTHORS, 'status');
  on(resolve(FETCH_AUTHORS), (state, { payload }) => ({
    ...state,
    authors: takeWhole(state.authors, payload, keyBy(listOf(payload), '_id')),
    status: 'loading-success',
  }));
  restoreSlice(on, 'authors', initialAuthors);
  resetWithOrganisation(on, initialAuthors);
});
