import { type RequestThunk, requestThunk } from '../requests/request';
import {
  ADD_USER_TO_DEMO,
  FETCH_DEMO_GROUPS,
  FETCH_MANAGED_USER_GROUPS,
  FETCH_USER_GROUP,
  FETCH_USER_GROUPS,
} from '../state/actionTypes';
import * as endpoints from './endpoints';

export const fetchUserGroups = (since?: string | null): RequestThunk<typeof FETCH_USER_GROUPS> =>
  requestThunk(endpoints.getUserGroups(since), FETCH_USER_GROUPS);

export const refreshUserGroups = fetchUserGroups;

export const fetchUserGroup = (groupId: string): RequestThunk<typeof FETCH_USER_GROUP> =>
  requestThunk(endpoints.getUserGroup(groupId), FETCH_USER_GROUP);

export const fetchManagedUserGroups = (
  pageSize = 300,
  page = 1,
): RequestThunk<typeof FETCH_MANAGED_USER_GROUPS> =>
  requestThunk(endpoints.getManagedUserGroups(pageSize, page), FETCH_MANAGED_USER_GROUPS);

export const fetchDemoGroups = (): RequestThunk<typeof FETCH_DEMO_GROUPS> =>
  requestThunk(endpoints.getDemoGroups(), FETCH_DEMO_GROUPS);

export const addUserToDemoGroup = (): RequestThunk<typeof ADD_USER_TO_DEMO> =>
  requestThunk(endpoints.updateUserToDemo(), ADD_USER_TO_DEMO);
