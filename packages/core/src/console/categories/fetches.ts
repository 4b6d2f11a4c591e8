/*
 * Pairs GET endpoints for categories with thunks that send them under the category action types.
 * The public list and the member list are both sent as FETCH_CATEGORIES, so code handling that
 * type gets either answer in the same way.
 */
import type { CategoryRecord } from '../../categories/records';
import { endpoint, path } from '../../requests/endpoint';
import { requestThunk } from '../../requests/request';
import type { RequestBody } from '../../state/actions';
import { FETCH_CATEGORIES, FETCH_CATEGORY } from '../../state/actionTypes';
import { refreshOf } from '../refresh';

// These name no acting account, and their answers go into the learner's slice of categories

type CategoryList = RequestBody<typeof FETCH_CATEGORIES>;

export const categoryUrl = (categoryId: string) =>
  endpoint<CategoryRecord>('GET', path`public/categories/${categoryId}`);

export const categoriesUrl = (pageSize: number, page: number) =>
  endpoint<CategoryList>('GET', path`public/categories/${pageSize}/${page}`);

export const memberCategoriesUrl = (pageSize: number, page: number) =>
  endpoint<CategoryList>('GET', path`member/categories/${pageSize}/${page}`);

export const fetchCategory = (categoryId: string) => requestThunk(categoryUrl(categoryId), FETCH_CATEGORY);
/**
 * Asks for page 1 with 200 entries, which gives the path public/categories/200/1. No further page
 * is requested here.
 */
export const fetchCategories = () => requestThunk(categoriesUrl(200, 1), FETCH_CATEGORIES);
export const fetchMemberCategories = () => requestThunk(memberCategoriesUrl(200, 1), FETCH_CATEGORIES);
/**
 * Built on the public list, so a refresh does not fetch the member list.
 */
export const refreshCategories = refreshOf(fetchCategories, 30);
