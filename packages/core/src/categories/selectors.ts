import { createSelector } from 'reselect';
import { canShowLoader } from '../common/loader';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import { getCategory, getChildCategories, isSubCategory, sortCategoryAlphabeticaly } from './categories';
import type { CategoryRecord } from './records';

export const getCategories = (state: RootState): ById<CategoryRecord> => state.categories.categories;

export const selectCategory = (
  state: RootState,
  categoryId: string | null | undefined,
): CategoryRecord | null => getCategory(categoryId, getCategories(state));

export const selectAllCategories = createSelector([getCategories], (categories): readonly CategoryRecord[] =>
  sortCategoryAlphabeticaly(Object.values(categories)),
);

export const selectRootCategories = createSelector(
  [selectAllCategories],
  (categories): readonly CategoryRecord[] => categories.filter((category) => !isSubCategory(category)),
);

export const hasCategories = (state: RootState): boolean => selectAllCategories(state).length > 0;
export const getNumberOfCategories = (state: RootState): number => selectRootCategories(state).length;

/** Each root category, followed by its sub-categories. */
export const getAllCategoriesSortByParents = createSelector(
  [selectRootCategories, getCategories],
  (roots, categories): readonly CategoryRecord[] =>
    roots.flatMap((root) => [root, ...sortCategoryAlphabeticaly(getChildCategories(root, categories))]),
);

export const isLoadingCategories = ({
  categories: { categories, status, hasFetchCategories },
}: RootState): boolean =>
  canShowLoader({ data: categories, isLoading: status === 'loading', hasFetch: hasFetchCategories });
