import { configureStore } from '@meridane/app/state/configureStore';
import { buildReducers } from '@meridane/app/state/reducers';
import { expect, it } from 'vitest';
import { FETCH_CATEGORIES } from '../state/actionTypes';
import { resolvedAction } from '../state/lifecycle';
import { initialState } from '../state/rootState';
import { type FilterUpdate, updateFilter } from './actions';
import { getNbFilters, hasSomeFilters } from './selectors';

const results = [{ _id: 'a' }, { _id: 'b' }, { _id: 'a1', _parentIds: ['a'] }];

it.each<[string, Pick<FilterUpdate, 'filter' | 'value'>, object]>([
  ['a sub-category with its category', { filter: 'subCategoryId', value: 'a1' }, ['a', 'a1']],
  ['an unknown sub-category alone', { filter: 'subCategoryId', value: 'x' }, ['b', 'x']],
  ['another category without the sub-category', { filter: 'categoryId', value: 'a' }, ['a', null]],
  ['the category already set, and the sub-category stays', { filter: 'categoryId', value: 'b' }, ['b', 'b1']],
])('chooses %s', (_name, update, expected) => {
  const store = configureStore()(buildReducers());
  store.dispatch(resolvedAction(FETCH_CATEGORIES, { results }, undefined));
  store.dispatch(updateFilter({ filterKey: 'catalog', filter: 'categoryId', value: 'b' }));
  store.dispatch(updateFilter({ filterKey: 'catalog', filter: 'subCategoryId', value: 'b1' }));
  store.dispatch(updateFilter({ filterKey: 'catalog', ...update } as FilterUpdate));
  const { categoryId, subCategoryId } = store.getState().appContextNatif.filters.catalog ?? {};
  expect([categoryId, subCategoryId]).toEqual(expected);
});

it('counts the filters that hold a value', () => {
  const filters = { catalog: { categoryId: null, social: '', types: [] } };
  const state = { ...initialState, appContextNatif: { ...initialState.appContextNatif, filters } };
  expect(getNbFilters(state, 'catalog')).toBe(1);
  expect(hasSomeFilters(state, 'flux')).toBe(false);
});
