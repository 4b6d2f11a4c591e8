/*
 * Narrows the stored member categories step by step: private or public ones, then the private ones
 * by name, then those that are not subcategories. While memberCategories is missing, the filters
 * are handed undefined.
 */
import { createSelector } from 'reselect';
import { isSubCategory, sortCategoryAlphabeticaly } from '../../categories/categories';
import type { CategoryRecord } from '../../categories/records';
import type { ConsoleState } from '../state';
import { privateCategories, publicCategories } from './categories';

export const selectPrivateCategories = (state: ConsoleState) =>
  privateCategories(state.memberCategories?.categories);
export const selectPublicCategories = (state: ConsoleState) =>
  publicCategories(state.memberCategories?.categories);

/** All that the member manages, by name: the public ones are not among them. */
export const selectAllCategories = (state: ConsoleState) =>
  sortCategoryAlphabeticaly(selectPrivateCategories(state));

/**
 * The result is kept only while selectAllCategories returns the same array, because reselect
 * compares its inputs by reference.
 */
export const selectRootCategories = createSelector(
  [selectAllCategories],
  (categories): readonly CategoryRecord[] => categories.filter((category) => !isSubCategory(category)),
);
