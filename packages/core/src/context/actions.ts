import { setStatusBarHidden } from '@meridane/platform/window';
import { now } from '../common/clock';
import { isSharedDevice } from '../design/devicePolicy';
import {
  CLEAR_PARENT_CONFIG,
  DISMISS_AVATAR_EVOLUTION,
  DISMISS_QUIZZ_HELP,
  DISPLAY_QUIZZ_HELP,
  HIDE_DISPLAY_CGUS,
  PULL_LESSONS_FROM_DB,
  SHOW_DISPLAY_CGUS,
  SHOW_TIPS_VALIDATION_MODAL,
} from '../state/actionTypes';
import {
  CHANGE_IS_SHARED_DEVICE,
  CHANGE_IS_USING_MEDIA,
  CHANGE_USER_ACTIVITY_STATE,
  LINK_PRESSED,
  REMOVE_MERGE_TOKEN,
  SAVE_MERGE_TOKEN,
  SELECT_LESSON_TO_SUGGEST_CONTENT,
  SHOW_NEED_LOGIN_MODAL,
  TOGGLE_FULL_SCREEN,
  TOGGLE_IDENTITY_CHECK_MODAL,
  TOGGLE_SEARCH,
  UPDATE_REFRESH_KEY,
} from '../state/appActionTypes';
import type { Thunk } from '../state/store';
import type { AvatarRecord } from '../users/avatarRecords';
import { markActivity, markMediaInUse } from './activity';
import { isUserActive, isUsingMedia } from './selectors';

export const changeUserActiveState =
  (isActive: boolean): Thunk =>
  (dispatch) => {
    if (isActive) markActivity();
    dispatch({ type: CHANGE_USER_ACTIVITY_STATE, isActive });
  };

/** Who watches or listens counts as active without touching anything. */
export const changeIsUsingMedia =
  (used: boolean): Thunk =>
  (dispatch) => {
    markMediaInUse(used);
    dispatch({ type: CHANGE_IS_USING_MEDIA, used });
  };

const noteActivity = (): Thunk => (dispatch, getState) => {
  markActivity();
  if (!isUserActive(getState())) dispatch({ type: CHANGE_USER_ACTIVITY_STATE, isActive: true });
};

/** A finger on the screen; it says nothing while a video or a sound plays. */
export const noteTouch = (): Thunk => (dispatch, getState) => {
  if (!isUsingMedia(getState())) dispatch(noteActivity());
};

/** The keyboard came or went. */
export const noteTyping = (): Thunk => noteActivity();

/** Without a value, the opposite of what holds now. */
export const toggleIsSharedDevice =
  (value?: boolean): Thunk =>
  (dispatch, getState) => {
    dispatch({ type: CHANGE_IS_SHARED_DEVICE, isSharedDevice: value ?? !isSharedDevice(getState()) });
  };

export const showNeedLoginModal = (): Thunk => (dispatch) => {
  dispatch({ type: SHOW_NEED_LOGIN_MODAL });
};

export const toggleIdentityCheckModal =
  (show: boolean): Thunk =>
  (dispatch) => {
    dispatch({ type: TOGGLE_IDENTITY_CHECK_MODAL, show });
  };

const changeFullScreen =
  (fullScreenOpen: boolean): Thunk =>
  (dispatch) => {
    dispatch({ type: TOGGLE_FULL_SCREEN, fullScreenOpen });
    setStatusBarHidden(fullScreenOpen);
  };

export const openFullScreen = (): Thunk => changeFullScreen(true);
export const disableFullScreen = (): Thunk => changeFullScreen(false);
export const toggleFullScreen = (): Thunk => (dispatch, getState) =>
  dispatch(changeFullScreen(!getState().appContextNatif.fullScreenOpen));

export const hideSearch = () => ({ type: TOGGLE_SEARCH, display: false }) as const;

export const toggleSearch = (): Thunk => (dispatch, getState) => {
  dispatch({ type: TOGGLE_SEARCH, display: !getState().appContextNatif.showSearch });
};

/** Shows or hides the terms of use, as asked for in the settings. */
export const toggleCgusDisplay = (): Thunk => (dispatch, getState) => {
  dispatch({ type: getState().appContext.displayCgus ? HIDE_DISPLAY_CGUS : SHOW_DISPLAY_CGUS });
};

export const linkPressed =
  (href: string): Thunk =>
  (dispatch) => {
    dispatch({ type: LINK_PRESSED, href });
  };

export const linkUnPressed = (): Thunk => (dispatch) => {
  dispatch({ type: LINK_PRESSED, href: null });
};

/** Brings the lesson's chapters from the device's database into the state. */
export const lessonDisplayed =
  (lessonId: string): Thunk =>
  (dispatch) => {
    dispatch({ type: PULL_LESSONS_FROM_DB, lessonId });
  };

export const saveMergeToken = (token: string) => ({ type: SAVE_MERGE_TOKEN, token }) as const;
export const removeMergeToken = () => ({ type: REMOVE_MERGE_TOKEN }) as const;

export const selectLessonToSuggestContent = (lessonId: string) =>
  ({ type: SELECT_LESSON_TO_SUGGEST_CONTENT, lessonId }) as const;

export const updateRefreshKey = (): Thunk => (dispatch) => {
  dispatch({ type: UPDATE_REFRESH_KEY, forceRefreshKey: now() });
};

/** The user wants to work for another organisation: the choice opens. */
export const clearSelectedParentConfig = (): Thunk => (dispatch) => {
  dispatch({ type: CLEAR_PARENT_CONFIG });
};

export const dismissAvatarEvolution = (avatar: AvatarRecord) =>
  ({ type: DISMISS_AVATAR_EVOLUTION, avatar, points: avatar.points }) as const;

export const showTipsValidationModal = () => ({ type: SHOW_TIPS_VALIDATION_MODAL, value: true }) as const;
export const hideTipsValidationModel = () => ({ type: SHOW_TIPS_VALIDATION_MODAL, value: false }) as const;

export const dismissTutorialLesson = () => ({ type: DISMISS_QUIZZ_HELP }) as const;

let quizHelpOffered = false;

/** Offers the help on quizzes to someone without points, once in a run of the app. */
export const tentativelyDisplayQuizzHelp = (): Thunk => (dispatch, getState) => {
  if (quizHelpOffered || getState().userProfile.points) return;
  quizHelpOffered = true;
  dispatch({ type: DISPLAY_QUIZZ_HELP });
};
