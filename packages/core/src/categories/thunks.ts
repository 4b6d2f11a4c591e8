import { type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_CATEGORIES } from '../state/actionTypes';
import { userCategoriesUrl } from './endpoints';

type CategoriesThunk = RequestThunk<typeof FETCH_CATEGORIES>;

export const fetchUserCategories = (since?: string | null): CategoriesThunk =>
  requestThunk(userCategoriesUrl(200, 1, since), FETCH_CATEGORIES);

export const refreshUserCategories = fetchUserCategories;
