/*
 * Builds console states by hand and supplies reducers that fill the same slices from actions.
 * `stateWith` lays slices over the app's initial state; `actingUnder` builds on it and adds an
 * accessing account whose default ids match those in `appContext`, so that a lookup by the acting
 * ids can find the given authorisation. The reducers copy what they change and hand back the slice
 * itself for an action they do not handle, so selectors see a new reference when something was
 * written.
 */
import { keyBy } from '../common/collection';
import type { LessonRecord } from '../lessons/records';
import type { Action } from '../state/actions';
import * as Type from '../state/actionTypes';
import { resolve } from '../state/lifecycle';
import { initialState } from '../state/rootState';
import type { AccessingAccountRecord, AuthorisationRecord } from './rights/records';
import type { ConsoleSlices, ConsoleState } from './state';

// For tests: the app has no reducers for the console, so here are the few that its stories need

/** The app's initial state with these slices. */
export const stateWith = (slices: ConsoleSlices): ConsoleState => ({ ...initialState, ...slices });

/** The same for an "enterprise" member who acts for an account under this authorisation. */
export const actingUnder = (
  authorisation: AuthorisationRecord,
  slices: ConsoleSlices = {},
  account: AccessingAccountRecord = {},
): ConsoleState => ({
  ...stateWith(slices),
  appContext: { ...initialState.appContext, actingUserId: 'account', actingAuthorisationId: 'granted' },
  memberUserProfile: {
    options: ['enterprise'],
    profile: { _id: 'member' },
    accessingAccounts: [{ _id: 'account', ...account, authorisation: { _id: 'granted', ...authorisation } }],
  },
});

/**
 * Ties each reducer to the type of its own slice. Keys are optional, so a slice without a reducer
 * here is allowed.
 */
type Reducers = {
  readonly [K in keyof ConsoleSlices | 'appContext']?: (
    slice: NonNullable<ConsoleState[K]>,
    action: Action,
  ) => ConsoleState[K];
};

/** For `openStore`. The one of `appContext` runs after the app's own. */
export const consoleReducers: Reducers = {
  // Has no default for `slice`, unlike the reducers below, because the app's own reducer has
  // already produced one. Both ids are replaced together, so an authorisation is not left behind
  // from the account before.
  appContext: (slice, action) =>
    action.type === Type.SELECTED_ACTING_USER_ID
      ? { ...slice, actingUserId: action.actingUserId, actingAuthorisationId: action.actingAuthorisationId }
      : slice,

  // The slice is absent from the app's initial state, hence the default of an empty object, here
  // and in the reducers below.
  memberUserProfile(slice = {}, action) {
    switch (action.type) {
      case resolve(Type.FETCH_USER_PROFILE):
        // The payload is used twice: spread, so that fields such as `options` or `login` lie
        // directly in the slice, and whole as `profile`. `authorProfile` survives unless the
        // payload has a field of that name.
        return { ...slice, ...action.payload, profile: action.payload };
      case Type.UPDATE_USER_PROFILE:
        return action.user ? { ...slice, profile: action.user } : slice;
      case resolve(Type.FETCH_AUTHOR_PROFILE):
        return { ...slice, authorProfile: action.payload };
      case Type.UPDATE_AUTHOR_PROFILE:
        return { ...slice, authorProfile: action.author };
      default:
        return slice;
    }
  },

  // Replaces the slice instead of merging, so `nativeAppsInfos` does not outlive a new
  // configuration.
  memberConfig(slice = {}, action) {
    switch (action.type) {
      case resolve(Type.FETCH_MEMBER_CONFIG):
      case resolve(Type.UPDATE_MEMBER_CONFIG):
        return { data: action.payload };
      case Type.UPDATE_CONFIG_LOCALY:
        return { data: action.config };
      default:
        return slice;
    }
  },

  memberCreatorGroups(slice = {}, action) {
    switch (action.type) {
      case resolve(Type.FETCH_CREATOR_GROUPS):
        return { ...slice, creatorGroups: action.payload };
      case Type.UPDATE_LOCAL_CREATOR_GROUPS:
        return { ...slice, creatorGroups: action.data };
      case Type.TOGGLE_TREE_NODE_EXPAND_STATUS_FOR_CREATOR_GROUP: {
        // A group without an entry counts as collapsed: its first toggle turns undefined into
        // true, the second turns that into false. Other groups keep their status.
        const expanded = slice.treeNodeExpandedStatusByCreatorGroupId;
        return {
          ...slice,
          treeNodeExpandedStatusByCreatorGroupId: {
            ...expanded,
            [action.payload]: !expanded?.[action.payload],
          },
        };
      }
      default:
        return slice;
    }
  },

  memberCategories: (slice = {}, action) =>
    action.type === resolve(Type.FETCH_MEMBER_CATEGORIES)
      ? { categories: keyBy(action.payload.results, '_id') }
      : slice,

  // The fetched list replaces the old one, so a track removed on the server is gone after the next
  // fetch. `parentTracks` goes with the old slice.
  memberTracks: (slice = {}, action) =>
    action.type === resolve(Type.FETCH_MEMBER_TRACKS)
      ? { tracks: keyBy(action.payload.results, '_id') }
      : slice,

  memberLesson(slice = {}, action) {
    // Merges by `_id`: a lesson in the list replaces the stored one entirely, and lessons not in
    // the list stay. A fetch therefore never removes a lesson here.
    const withLessons = (lessons: readonly LessonRecord[]) => ({
      ...slice,
      lessons: { ...slice.lessons, ...keyBy(lessons, '_id') },
    });
    switch (action.type) {
      case resolve(Type.FETCH_LESSONS):
        return withLessons(action.payload.results);
      case resolve(Type.FETCH_LESSON):
      case resolve(Type.UPDATE_LESSON):
        return withLessons([action.payload]);
      case Type.UPDATE_LOCAL_LESSON:
        return withLessons([action.data]);
      case Type.APPLY_LESSON_PATCHES:
        return withLessons([action.lesson]);
      case Type.LESSON_HISTORISATION_STORE_LAST_SYNC_VERSION:
        return { ...slice, lastSyncVersion: action.data };
      case Type.CLEAN_LAST_SYNC_VERSION:
        return { ...slice, lastSyncVersion: undefined };
      case Type.UPDATE_CONNECTED_USERS:
        // Keeps the entries of other lessons and replaces the one for this lesson as a whole.
        return {
          ...slice,
          connectedUsers: { ...slice.connectedUsers, [action.data.lessonId]: action.data.connectedUsers },
        };
      default:
        return slice;
    }
  },
};
