/**
 * The names of the phone app's own actions: modals, portals, toasts, filters, screen size, locales. `LOGIN` and
 * `LOGOUT` are the same actions as in `actionTypes`; `CLOSE_DISCUSSION` is another one.
 */
export const SAVE_APP_PARAMS = 'SAVE_APP_PARAMS';
export const LOGIN = 'LOGIN';
export const LOGOUT = 'LOGOUT';
export const GLOBAL_LOADING = 'kavrimo_pro_GLOBAL_LOADING';
export const SHOW_PERMISSION_MODAL = 'kavrimo_pro_SHOW_PERMISSION_MODAL';
export const HIDE_PERMISSION_MODAL = 'kavrimo_pro_HIDE_PERMISSION_MODAL';
export const SELECT_USER_GROUP = 'kavrimo_pro_SELECT_USER_GROUP';
export const CHANGE_LOCALE = 'kavrimo_pro_CHANGE_LOCALE';
export const SELECT_LESSON_TO_SUGGEST_CONTENT = 'kavrimo_pro_SELECT_LESSON_TO_SUGGEST_CONTENT';
export const SHOW_DISCUSSION = 'kavrimo_pro_SHOW_DISCUSSION';
export const CLOSE_DISCUSSION = 'kavrimo_pro_CLOSE_DISCUSSION';
export const SCREEN_BREAK_POINTS_CHANGED = 'kavrimo_pro__SCREEN_BREAK_POINTS_CHANGED';
export const LINK_PRESSED = 'kavrimo_pro_LINK_PRESSED';
export const TOGGLE_SEARCH = 'kavrimo_pro_TOGGLE_SEARCH';
export const UPDATE_REFRESH_KEY = 'kavrimo_pro_UPDATE_REFRESH_KEY';
export const ADD_NOTIFICATION = 'kavrimo_pro_ADD_NOTIFICATION';
export const REMOVE_NOTIFICATION = 'kavrimo_pro_REMOVE_NOTIFICATION';
export const TUTO_SWIPECARDS = 'kavrimo_pro_TUTO_SWIPECARDS';
export const CHANGE_PREFERRED_LOCALE = 'kavrimo_pro_CHANGE_PREFERRED_LOCALE';
export const TOGGLE_FULL_SCREEN = 'kavrimo_pro_TOGGLE_FULL_SCREEN';
export const SHOW_PORTAL = 'kavrimo_pro_SHOW_PORTAL';
export const HIDE_PORTAL = 'kavrimo_pro_HIDE_PORTAL';
export const HIDE_CURRENT_PORTAL = 'kavrimo_pro_HIDE_CURRENT_PORTAL';
export const CHANGE_HAS_INTERNET = 'kavrimo_pro_CHANGE_HAS_INTERNET';
export const APP_STATE_CHANGE = 'kavrimo_pro_APP_STATE_CHANGE';
export const CHANGE_IS_SHARED_DEVICE = 'kavrimo_pro_CHANGE_IS_SHARED_DEVICE';
export const SHOW_NEED_LOGIN_MODAL = 'kavrimo_pro_SHOW_NEED_LOGIN_MODAL';
export const TOGGLE_IDENTITY_CHECK_MODAL = 'kavrimo_pro_TOGGLE_IDENTITY_CHECK_MODAL';
export const CHANGE_LEAVING = 'kavrimo_pro_CHANGE_LEAVING';
export const CHANGE_USER_ACTIVITY_STATE = 'kavrimo_pro_CHANGE_USER_ACTIVITY_STATE';
export const CHANGE_IS_USING_MEDIA = 'kavrimo_pro_CHANGE_IS_USING_MEDIA';
export const UPDATE_FILTER = 'kavrimo_pro_UPDATE_FILTER';
export const RESET_FILTERS = 'kavrimo_pro_RESET_FILTERS';
export const SAVE_MERGE_TOKEN = 'kavrimo_pro_SAVE_MERGE_TOKEN';
export const REMOVE_MERGE_TOKEN = 'kavrimo_pro_REMOVE_MERGE_TOKEN';
export const SESSION_EXPIRED = 'kavrimo_pro_SESSION_EXPIRED';
export const SESSION_LEFT = 'kavrimo_pro_SESSION_LEFT';
export const SESSION_CLOSED = 'kavrimo_pro_SESSION_CLOSED';
export const TRACE_CLEARED = 'kavrimo_pro_TRACE_CLEARED';
export const ACCOUNT_REPLACED = 'kavrimo_pro_ACCOUNT_REPLACED';
export const WORK_SETTLED = 'kavrimo_pro_WORK_SETTLED';
