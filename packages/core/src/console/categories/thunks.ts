/*
 * Loads, creates, saves and removes the member's categories by joining an endpoint to an action
 * type. An update first looks at isStored: a stored category goes through saveThunk, and a draft
 * goes to createCategory and so travels as CREATE_MEMBER_CATEGORY.
 */
import type { CategoryRecord } from '../../categories/records';
import { type RequestThunk, requestThunk } from '../../requests/request';
import {
  CREATE_MEMBER_CATEGORY,
  FETCH_MEMBER_CATEGORIES,
  REMOVE_CATEGORY,
  UPDATE_MEMBER_CATEGORY,
} from '../../state/actionTypes';
import { type Draft, isStored } from '../ids';
import { memberUserId } from '../rights/account';
import { saveThunk } from '../saves';
import * as endpoints from './endpoints';

export const fetchMemberCategories = () =>
  requestThunk(endpoints.getMemberCategories(200, 1), FETCH_MEMBER_CATEGORIES);

/**
 * Sends the draft as given and sets no owner itself. updateCategory adds _ownerId after spreading
 * the draft, so the member's id replaces an owner that the draft already had.
 */
export const createCategory = (category: Draft<CategoryRecord>) =>
  requestThunk(endpoints.createMemberCategory(category), CREATE_MEMBER_CATEGORY);

/** A category without an id is created as the member's own. */
export const updateCategory =
  (category: Draft<CategoryRecord>): RequestThunk<typeof UPDATE_MEMBER_CATEGORY> =>
  (dispatch, getState) =>
    dispatch(
      isStored(category)
        ? saveThunk({ record: category, endpointOf: endpoints.updateMemberCategory }, UPDATE_MEMBER_CATEGORY)
        : createCategory({ ...category, _ownerId: memberUserId(getState()) }),
    );

/** The learner's slice drops the category at once, whatever the server will say. */
export const removeCategory = (category: CategoryRecord) =>
  requestThunk(endpoints.removeCategoryUrl(category), REMOVE_CATEGORY, category);
