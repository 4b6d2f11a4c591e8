/*
 * Keeps the part of the state about the running app: language, screen size, activity, filters,
 * open modals and drawers, and whose downloads lie on the device. Most handlers write the fields
 * of their action straight into the slice. Three events treat it as a whole: a logout goes through
 * `leave`, a login notes the new user for releaseDownloads, and a restore lays the stored fields
 * over the initial ones. The lists of left sessions and of traces are work still to be done, from
 * which later actions strike single entries.
 */
import { isSharedEdition } from '@meridane/core/context/organisation';
import { getOriginalOwnerMemberId } from '@meridane/core/session/session';
import type { ActionOf } from '@meridane/core/state/actions';
import {
  CHANGE_DRAWER_LOCK_MODE,
  CHANGE_OWNER_MEMBER_ID,
  INIT_APP_FLAVOUR,
  LOGOUT,
} from '@meridane/core/state/actionTypes';
import {
  APP_STATE_CHANGE,
  CHANGE_IS_SHARED_DEVICE,
  CHANGE_IS_USING_MEDIA,
  CHANGE_LEAVING,
  CHANGE_LOCALE,
  CHANGE_PREFERRED_LOCALE,
  CHANGE_USER_ACTIVITY_STATE,
  CLOSE_DISCUSSION,
  GLOBAL_LOADING,
  HIDE_PERMISSION_MODAL,
  LINK_PRESSED,
  REMOVE_MERGE_TOKEN,
  RESET_FILTERS,
  SAVE_MERGE_TOKEN,
  SCREEN_BREAK_POINTS_CHANGED,
  SELECT_LESSON_TO_SUGGEST_CONTENT,
  SESSION_CLOSED,
  SESSION_EXPIRED,
  SESSION_LEFT,
  SHOW_DISCUSSION,
  SHOW_NEED_LOGIN_MODAL,
  SHOW_PERMISSION_MODAL,
  TOGGLE_FULL_SCREEN,
  TOGGLE_IDENTITY_CHECK_MODAL,
  TOGGLE_SEARCH,
  TRACE_CLEARED,
  TUTO_SWIPECARDS,
  UPDATE_FILTER,
  UPDATE_REFRESH_KEY,
} from '@meridane/core/state/appActionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import {
  type AppContextNatifState,
  type FilterName,
  type FilterSet,
  initialAppContextNatif,
  TRACES,
} from '@meridane/core/state/slices/appContextNatif';
import { change, LOGINS } from '../conventions';
import { sliceReducer } from '../sliceReducer';

/**
 * Without exceptions the whole set is emptied; with exceptions the names stay and only the values
 * go. From { a: 3, b: 5 }, excluding 'b' gives { a: null, b: 5 }, and excluding nothing gives {}.
 */
function resetFilters(filters: FilterSet, exclude: readonly FilterName[] = []): FilterSet {
  if (exclude.length === 0) return {};
  const kept: ReadonlySet<string> = new Set(exclude);
  return Object.fromEntries(
    Object.entries(filters).map(([name, value]) => [name, kept.has(name) ? value : null]),
  );
}

/** What describes the device and its reader stays when the user goes. */
const leave = (
  state: AppContextNatifState,
  { logoutConfig }: ActionOf<typeof LOGOUT>,
): AppContextNatifState => ({
  ...initialAppContextNatif,
  preferredLocale: state.preferredLocale,
  locale: state.locale,
  windowDimensions: state.windowDimensions,
  screenSizeKeyWord: state.screenSizeKeyWord,
  appFlavour: state.appFlavour,
  leftSessions: state.leftSessions,
  downloadsOf: logoutConfig?.fromAuthError ? state.downloadsOf : null,
  traces: TRACES,
  isSharedDevice: state.isSharedDevice,
  // Whoever comes next begins where the edition says, wherever this user was.
  _ownerMemberId: isSharedEdition(state.appFlavour) ? null : (getOriginalOwnerMemberId() ?? null),
});

export const appContextNatif = sliceReducer(initialAppContextNatif, (on) => {
  on(CHANGE_OWNER_MEMBER_ID, (state, { _ownerMemberId }) =>
    // The filters name categories and groups of the organisation before.
    change(state, { _ownerMemberId, filters: initialAppContextNatif.filters }),
  );
  on(SAVE_MERGE_TOKEN, (state, { token }) => change(state, { mergeToken: token }));
  on(REMOVE_MERGE_TOKEN, (state) => change(state, { mergeToken: null }));

  on(SESSION_EXPIRED, (state) => change(state, { hasExpired: true }));
  // Remembers the token of a session that was left until SESSION_CLOSED names it. `leave` carries
  // the list over, so a logout in between doesn't lose it.
  on(SESSION_LEFT, (state, { token }) => {
    const { leftSessions = [] } = state;
    // A token that is already listed changes nothing. A new one needs a new array: pushing into
    // the old one would leave the field the same object, and sliceReducer would take the slice for
    // unchanged.
    return leftSessions.includes(token) ? state : { ...state, leftSessions: [...leftSessions, token] };
  });
  on(SESSION_CLOSED, (state, { token }) =>
    change(state, { leftSessions: state.leftSessions?.filter((left) => left !== token) }),
  );
  // A logout puts the full list TRACES here, and each of these actions strikes one entry off it.
  on(TRACE_CLEARED, (state, { trace }) =>
    change(state, { traces: state.traces?.filter((left) => left !== trace) }),
  );

  on(INIT_APP_FLAVOUR, (state, { appFlavour }) => change(state, { appFlavour }));
  on(CHANGE_LOCALE, (state, { locale }) => change(state, { locale }));
  on(CHANGE_PREFERRED_LOCALE, (state, { locale }) => change(state, { preferredLocale: locale }));
  on(SCREEN_BREAK_POINTS_CHANGED, (state, { sizeKeyWord, windowDimensions }) =>
    change(state, { screenSizeKeyWord: sizeKeyWord, windowDimensions }),
  );
  // lastActivity is also written by CHANGE_USER_ACTIVITY_STATE below; the later of the two actions
  // counts.
  on(APP_STATE_CHANGE, (state, { appState, lastActivity }) => change(state, { appState, lastActivity }));
  on(CHANGE_IS_SHARED_DEVICE, (state, { isSharedDevice }) => change(state, { isSharedDevice }));
  on(CHANGE_IS_USING_MEDIA, (state, { used }) => change(state, { usingMedia: used }));
  on(CHANGE_USER_ACTIVITY_STATE, (state, { isActive, lastActivity }) =>
    change(state, { userIsActive: isActive, lastActivity }),
  );

  // Copies both levels, so that the other filter sets, and the other filters in this one, stay as
  // they are. A set that doesn't exist yet is created, since spreading undefined adds nothing.
  on(UPDATE_FILTER, (state, { filterKey, filter, value }) =>
    change(state, {
      filters: { ...state.filters, [filterKey]: { ...state.filters[filterKey], [filter]: value } },
    }),
  );
  on(RESET_FILTERS, (state, { filterKey, exclude }) => {
    const filters = state.filters[filterKey];
    // A key without filters has nothing to reset, and resetFilters would throw on undefined when
    // it is given exceptions.
    if (!filters) return state;
    return { ...state, filters: { ...state.filters, [filterKey]: resetFilters(filters, exclude) } };
  });

  on(GLOBAL_LOADING, (state) => change(state, { 'global-loading': true }));
  // Success and failure alike end the loading.
  on([resolve(GLOBAL_LOADING), `${GLOBAL_LOADING}_REJECT`], (state) =>
    change(state, { 'global-loading': false }),
  );
  on(UPDATE_REFRESH_KEY, (state, { forceRefreshKey }) => change(state, { forceRefreshKey }));

  on(SHOW_PERMISSION_MODAL, (state, { props }) =>
    change(state, { showPermissionModal: true, permissionModalProps: props }),
  );
  // Drops the props together with the flag, so that the modal's functions don't linger in the
  // state.
  on(HIDE_PERMISSION_MODAL, (state) =>
    change(state, { showPermissionModal: false, permissionModalProps: null }),
  );
  on(SHOW_NEED_LOGIN_MODAL, (state) => change(state, { showNeedLoginModal: true }));
  on(TOGGLE_IDENTITY_CHECK_MODAL, (state, { show }) => change(state, { showIdentityCheckModal: show }));
  on(CHANGE_LEAVING, (state, { leaving }) => change(state, { leaving }));
  on(CHANGE_DRAWER_LOCK_MODE, (state, { lockMode }) => change(state, { 'locked-open': lockMode }));
  on(TOGGLE_SEARCH, (state, { display }) => change(state, { showSearch: display }));
  on(TOGGLE_FULL_SCREEN, (state, { fullScreenOpen }) => change(state, { fullScreenOpen }));
  on(TUTO_SWIPECARDS, (state) => change(state, { tutoSwipcards: true }));

  on(LINK_PRESSED, (state, { href }) => change(state, { followLink: href }));
  on(SELECT_LESSON_TO_SUGGEST_CONTENT, (state, { lessonId }) =>
    change(state, { suggestContentOnLessonId: lessonId }),
  );
  on(SHOW_DISCUSSION, (state, { discussionId, lessonId }) =>
    change(state, { showDiscussion: discussionId, showDiscussionForLesson: lessonId }),
  );
  // Removes both fields that SHOW_DISCUSSION sets, so that no lesson is left without its
  // discussion.
  on(CLOSE_DISCUSSION, ({ showDiscussion: _, showDiscussionForLesson: __, ...state }) => state);

  // `leave` keeps downloadsOf only when the logout comes from an authentication error, so that the
  // next login can still be compared with the user before. After any other logout it is null.
  on(LOGOUT, leave);
  // releaseDownloads compares this id with the one from before the login. If 'u1' was kept and
  // 'u1' returns, the downloads stay; if 'u2' comes, RELEASE_OFFLINE_FILES is dispatched.
  on(LOGINS, (state, { payload }) => change(state, { downloadsOf: payload?._id }));
  on(REHYDRATE_STATE, (state, { payload }) => {
    // A payload without this slice leaves the present state untouched.
    if (!payload.appContextNatif) return state;
    // The fields picked out here are the ones that must not come back from storage; they fall back
    // to their initial values below. A new field that only makes sense while the app runs belongs
    // here or among the fixed values.
    const {
      screenSizeKeyWord: _size,
      windowDimensions: _window,
      followLink: _link,
      // It would be open, without what was typed into it.
      showSearch: _search,
      leaving: _leaving,
      'global-loading': _loading,
      ...stored
    } = payload.appContextNatif;
    // The order matters: initial values first, so that a field missing from storage is still
    // filled, then what was stored, and last the values that hold at each start. A stored
    // usingMedia of true thus comes back as false.
    return {
      ...initialAppContextNatif,
      ...stored,
      appState: 'active',
      usingMedia: false,
      userIsActive: false,
      fullScreenOpen: false,
      // Its buttons call functions, which no storage brings back.
      showPermissionModal: false,
      permissionModalProps: null,
    };
  });
});
