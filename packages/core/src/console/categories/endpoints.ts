/*
 * Builds the requests for the member's categories: a paged list, creation, change and removal.
 */
import type { CategoryRecord } from '../../categories/records';
import { path } from '../../requests/endpoint';
import type { ListAnswer } from '../../state/status';
import { memberEndpoint, onlineSince } from '../endpoint';
import type { Draft, Identified } from '../ids';

/**
 * The page size comes before the page number, both here and in the path.
 */
export const getMemberCategories = (pageSize: number, page: number, since?: string | null) =>
  memberEndpoint<ListAnswer<CategoryRecord>>(
    'GET',
    path`member/categories/${pageSize}/${page}`,
    onlineSince(since),
  );

/**
 * A draft needs no id; the answer brings the one that later changes and removals use.
 */
export const createMemberCategory = (category: Draft<CategoryRecord>) =>
  memberEndpoint<CategoryRecord>('POST', path`member/categories/`, { json: category });

export const updateMemberCategory = (category: CategoryRecord) =>
  memberEndpoint<CategoryRecord>('PUT', path`member/categories/${category._id}`, { json: category });

export const removeCategoryUrl = ({ _id }: Identified) =>
  memberEndpoint('DELETE', path`member/categories/${_id}`);
