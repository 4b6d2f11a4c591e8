import { catchError, EMPTY, merge, type Observable } from 'rxjs';
import { SELECTED_ACTING_USER_ID } from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { fetchEditTips } from '../tips/memberThunks';
import {
  fetchAuthorisationsForGroupAndChildren,
  fetchMemberGivenAuthorisations,
  fetchMemberOwnedAuthorisations,
} from './authorisations/thunks';
import { fetchCategories } from './categories/fetches';
import { fetchMemberCategories } from './categories/thunks';
import { fetchConfig } from './config/thunks';
import { fetchCreatorGroups } from './creatorGroups/thunks';
import { refreshCursuses } from './cursuses/thunks';
import { fetchLessons } from './editor/fetches';
import type { Maybe } from './ids';
import { fetchNotifications, refreshNotifications } from './notifications/thunks';
import { fetchOptions } from './profile/options';
import { fetchAuthorProfile, fetchMemberProfile } from './profile/thunks';
import { fetchUsersActivities } from './statistics/thunks';
import { fetchSuggestions } from './suggestions/thunks';
import { fetchMemberTracks } from './tracks/thunks';
import { sendUnattended } from './unattended';
import { fetchUserGroups } from './userGroups/thunks';

const FETCHES: readonly (() => Thunk<Observable<unknown>>)[] = [
  fetchLessons,
  fetchCategories,
  fetchUserGroups,
  fetchMemberTracks,
  fetchEditTips,
  fetchConfig,
  fetchOptions,
  fetchCreatorGroups,
  fetchAuthorisationsForGroupAndChildren,
  fetchMemberOwnedAuthorisations,
  fetchAuthorProfile,
  fetchMemberCategories,
  fetchNotifications,
  refreshNotifications,
  fetchUsersActivities,
  fetchMemberProfile,
  fetchSuggestions,
  fetchMemberGivenAuthorisations,
  refreshCursuses,
];

/**
 * Asks for all that the console shows, together; a failure ends only its own request. Not for the learner's app: some
 * of these share their action types with the learner's groups, profile, categories and tips, and would overwrite them.
 */
export const fetchInitialDataForMember = (): Thunk<Observable<unknown>> => (dispatch) =>
  merge(...FETCHES.map((fetch) => dispatch(fetch()).pipe(catchError(() => EMPTY))));

/** Acts for another account from now on, or without ids for the member's own, and fetches what that account has. */
export const selectActingUserId =
  (
    actingUserId?: Maybe<string>,
    actingAuthorisationId?: Maybe<string>,
    actingUserGroupId?: Maybe<string>,
  ): Thunk =>
  (dispatch) => {
    dispatch({ type: SELECTED_ACTING_USER_ID, actingUserId, actingAuthorisationId, actingUserGroupId });
    sendUnattended(dispatch(fetchInitialDataForMember()));
  };
