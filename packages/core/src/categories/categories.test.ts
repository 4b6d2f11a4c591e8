import { expect, it } from 'vitest';
import { canShowLoader } from '../common/loader';
import { initialState, type RootState } from '../state/rootState';
import { getCategoriesIdsFromCategory, getRootCategory, sortCategoryAlphabeticaly } from './categories';
import type { CategoryRecord } from './records';
import * as selectors from './selectors';

const categories = {
  b: { _id: 'b', name: ' beta', _childIds: ['z', 'gone', 'é'] },
  a: { _id: 'a', name: 'Alpha', _parentIds: [] },
  z: { _id: 'z', name: 'Zulu', _parentIds: ['b'] },
  é: { _id: 'é', name: 'Écho', _parentIds: ['b'] },
  lost: { _id: 'lost', name: 'Lost', _parentIds: ['gone'] },
  x: { _id: 'x' },
};
const state: RootState = { ...initialState, categories: { ...initialState.categories, categories } };
const ids = (list: readonly CategoryRecord[]) => list.map(({ _id }) => _id);

it('orders categories as people expect, sub-categories after their parent', () => {
  expect(ids(selectors.selectAllCategories(state))).toEqual(['x', 'a', 'b', 'é', 'lost', 'z']);
  expect(ids(selectors.selectRootCategories(state))).toEqual(['x', 'a', 'b']);
  expect(ids(selectors.getAllCategoriesSortByParents(state))).toEqual(['x', 'a', 'b', 'é', 'z']);
  expect(selectors.getAllCategoriesSortByParents(state)).toBe(
    selectors.getAllCategoriesSortByParents({ ...state }),
  );
});

it('finds the top of a branch and what stands below it', () => {
  expect(getRootCategory('z', categories)).toBe(categories.b);
  expect(getRootCategory('a', categories)).toBe(categories.a);
  expect(getRootCategory('lost', categories)).toBeUndefined();
  expect(getRootCategory('gone', categories)).toBeNull();
  expect(getCategoriesIdsFromCategory(categories, categories.b)).toEqual(['z', 'gone', 'é', 'b']);
  expect(getCategoriesIdsFromCategory(categories, categories.a)).toEqual(['a']);
});

it.each([
  [{ data: {}, hasFetch: false, isLoading: false }, true],
  [{ data: undefined, hasFetch: true, isLoading: true }, true],
  [{ data: [], hasFetch: true, isLoading: false }, false],
  [{ data: [1], hasFetch: false, isLoading: true }, false],
])('with %o shows that it loads: %s', (list, expected) => expect(canShowLoader(list)).toBe(expected));

it('puts a category whose name is no text first', () => {
  const received = JSON.parse('[{ "_id": "a", "name": "Alpha" }, { "_id": "b", "name": 7 }]');
  expect(sortCategoryAlphabeticaly(received).map(({ _id }) => _id)).toEqual(['b', 'a']);
});
