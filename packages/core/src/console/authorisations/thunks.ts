/*
 * Ties each authorisation request to the action type that reports it. A thunk takes the caller's
 * arguments, has a builder make the endpoint and hands both to `requestThunk`. Where reducers need
 * to know what a request was about, a third argument gives them the group, its id or the
 * authorisation's id as `originalData`.
 */
import { requestThunk } from '../../requests/request';
import {
  ADD_MEMBER_DEPUTY_AUTHORISATION,
  FETCH_ALL_CHILDREN_AUTHORISATIONS,
  FETCH_MEMBER_AUTHORISATIONS,
  FETCH_MEMBER_AUTHORISATIONS_FOR_GROUP,
  FETCH_MEMBER_GIVEN_AUTHORISATIONS,
  REMOVE_MEMBER_DEPUTY_AUTHORISATION,
  UPDATE_MEMBER_DEPUTY_AUTHORISATION,
} from '../../state/actionTypes';
import type { CreatorGroupRecord } from '../creatorGroups/records';
import type { Maybe } from '../ids';
import { fetchGivenAuthorisations } from '../profile/endpoints';
import * as endpoints from './endpoints';

/** All that the member has granted, or those of one creator group. */
export const fetchMemberOwnedAuthorisations = (group?: Maybe<CreatorGroupRecord>) =>
  group
    ? requestThunk(endpoints.fetchAuthorisationsForGroup(group), FETCH_MEMBER_AUTHORISATIONS_FOR_GROUP, group)
    : requestThunk(endpoints.fetchAuthorisations(), FETCH_MEMBER_AUTHORISATIONS);

export const fetchAuthorisationsForGroupAndChildren = () =>
  requestThunk(endpoints.fetchAuthorisationsForGroupAndChildren(), FETCH_ALL_CHILDREN_AUTHORISATIONS);

/**
 * The endpoint comes from the profile's builders, not from those of the authorisations.
 */
export const fetchMemberGivenAuthorisations = () =>
  requestThunk(fetchGivenAuthorisations(), FETCH_MEMBER_GIVEN_AUTHORISATIONS);

/**
 * Puts null in the place of `authId`, between the rights and `sendEmail`, because the builder
 * takes them by position.
 */
export const createAuthorisation = (
  email: string,
  connectionMode: string,
  type: string,
  parentGroup: Maybe<string>,
  ...[diffusion, edition, animation, statistics, sendEmail]: [
    ...endpoints.RightsArguments,
    sendEmail?: boolean,
  ]
) =>
  requestThunk(
    endpoints.addDeputyAutorisation(
      email,
      connectionMode,
      type,
      parentGroup,
      diffusion,
      edition,
      animation,
      statistics,
      null,
      sendEmail,
    ),
    ADD_MEMBER_DEPUTY_AUTHORISATION,
    { parentGroup },
  );

/**
 * `authId` is second here but last in the builder, after the spread rights.
 */
export const updateAuthorisation = (
  email: string,
  authId: string,
  type: string,
  parentGroup: Maybe<string>,
  ...rights: endpoints.RightsArguments
) =>
  requestThunk(
    endpoints.updateDeputyAutorisation(email, type, parentGroup, ...rights, authId),
    UPDATE_MEMBER_DEPUTY_AUTHORISATION,
    { parentGroup },
  );

/**
 * The group is called `parentGroupId` in the query but `parentGroup` in the action's data, as it
 * is for grants and changes.
 */
export const removeAuthorisation = (authId: string, parentGroupId?: Maybe<string>) =>
  requestThunk(endpoints.removeAuthorisation(authId, parentGroupId), REMOVE_MEMBER_DEPUTY_AUTHORISATION, {
    parentGroup: parentGroupId,
    authId,
  });
