/*
 * Types what concerns the app as a whole rather than one kind of content: its start, design,
 * session, filters, modals, portals and notices. The few real requests stand in `ContextRequests`,
 * from which `actions.ts` derives their endings; the rest are dispatched as they are, with the
 * fields given in `ContextActions`. `LOGOUT` is in both maps, and there the plain entry decides
 * how the action starts.
 */
import type { WindowDimensions } from '@meridane/platform/window/types';
import type { AppCreationParams, IntegrationType } from '../../config/records';
import type { ChosenMember, DesignRecord, MemberConfigRecord, TextByLocale } from '../../design/records';
import type { AvatarRecord } from '../../users/avatarRecords';
import type {
  CHANGE_DRAWER_LOCK_MODE,
  CHANGE_OWNER_MEMBER_ID,
  DISMISS_AVATAR_EVOLUTION,
  DISMISS_QUIZZ_HELP,
  DISPLAY_QUIZZ_HELP,
  FETCH_ALL_DESIGNS,
  FETCH_USER_CONFIG,
  HIDE_DISPLAY_CGUS,
  INIT_APP_FLAVOUR,
  INIT_APP_VERSION,
  INIT_DESIGN,
  INIT_INTEGRATION_ID,
  INIT_INTEGRATION_TYPE,
  INIT_IS_EDITION_PREVIEW,
  LOGOUT,
  MUST_AGREE_WITH_TOS,
  NETWORK_ERROR,
  OVERRIDE_DEFAULT_DESIGN,
  RESTORE_NAVIGATION_STATE,
  SELECT_DESIGN,
  SELECT_MEMBER_CONFIG,
  SERVICE_TEMPORAY_UNAVAILABLE,
  SHOW_DISPLAY_CGUS,
  SHOW_TIPS_VALIDATION_MODAL,
} from '../actionTypes';
import type {
  ACCOUNT_REPLACED,
  ADD_NOTIFICATION,
  APP_STATE_CHANGE,
  CHANGE_IS_SHARED_DEVICE,
  CHANGE_IS_USING_MEDIA,
  CHANGE_LEAVING,
  CHANGE_LOCALE,
  CHANGE_PREFERRED_LOCALE,
  CHANGE_USER_ACTIVITY_STATE,
  CLOSE_DISCUSSION,
  GLOBAL_LOADING,
  HIDE_CURRENT_PORTAL,
  HIDE_PERMISSION_MODAL,
  HIDE_PORTAL,
  LINK_PRESSED,
  REMOVE_MERGE_TOKEN,
  REMOVE_NOTIFICATION,
  RESET_FILTERS,
  SAVE_APP_PARAMS,
  SAVE_MERGE_TOKEN,
  SCREEN_BREAK_POINTS_CHANGED,
  SELECT_LESSON_TO_SUGGEST_CONTENT,
  SESSION_CLOSED,
  SESSION_EXPIRED,
  SESSION_LEFT,
  SHOW_DISCUSSION,
  SHOW_NEED_LOGIN_MODAL,
  SHOW_PERMISSION_MODAL,
  SHOW_PORTAL,
  TOGGLE_FULL_SCREEN,
  TOGGLE_IDENTITY_CHECK_MODAL,
  TOGGLE_SEARCH,
  TRACE_CLEARED,
  TUTO_SWIPECARDS,
  UPDATE_FILTER,
  UPDATE_REFRESH_KEY,
  WORK_SETTLED,
} from '../appActionTypes';
import type { Answer } from '../lifecycle';
import type { Request } from '../request';
import type { REHYDRATE_STATE, StoredState } from '../restore';
import type { RootState } from '../rootState';
import type {
  AppActivityState,
  FilterKey,
  FilterName,
  FilterSet,
  LeavingStep,
  PermissionModalProps,
  ScreenSizeKeyWord,
  Trace,
} from '../slices/appContextNatif';
import type { Notice } from '../slices/notificationSystem';
import type { Portal } from '../slices/portalSystem';

export interface LogoutConfig {
  /** The design stays, so that the login screen keeps the organisation's colours. */
  readonly keepDesign?: boolean;
  /** The server refused the token: the user did not ask to leave. */
  readonly fromAuthError?: boolean;
  readonly currentLocation?: string;
}

/** The organisations of a user; the same answer fills the designs. */
export interface ConfigAnswer {
  /**
   * May be empty, and `currentConfig` may be null or absent, so a reader cannot count on either
   * for a member.
   */
  readonly allConfigs: readonly MemberConfigRecord[];
  /** The one that the server proposes. */
  readonly currentConfig?: MemberConfigRecord | null;
}

/** What a login or a new account answers besides the user's profile. */
export interface SupportAndTerms {
  readonly support?: MemberConfigRecord['support'];
  readonly tosVersion?: number;
  readonly tosContent?: TextByLocale | null;
  readonly tosUrl?: TextByLocale | null;
  readonly legalMentionsUrl?: string;
}

export interface ContextRequests {
  [FETCH_USER_CONFIG]: Request<undefined, ConfigAnswer>;
  [FETCH_ALL_DESIGNS]: Request<undefined, ConfigAnswer>;
  [LOGOUT]: Request<undefined, unknown>;
}

/** The loading of all data of the user; alone among the requests it fails with another ending. */
type GlobalLoading = {
  /**
   * Written out by hand, since `GLOBAL_LOADING` is no key of `ContextRequests` and so gets no
   * derived endings. None of the three has typed fields.
   */
  [K in
    | typeof GLOBAL_LOADING
    | `${typeof GLOBAL_LOADING}_RESOLVED`
    | `${typeof GLOBAL_LOADING}_REJECT`]: object;
};

export interface ContextActions extends GlobalLoading {
  [REHYDRATE_STATE]: { readonly payload: StoredState };
  /**
   * Takes the place of the derived start fields: no `payload`, `cid` or `opId` here. The resolved
   * and rejected actions still come from the entry in `ContextRequests`, with `undefined` as
   * `originalData`, so they do not tell which `logoutConfig` was given.
   */
  [LOGOUT]: { readonly logoutConfig?: LogoutConfig };
  /**
   * `unknown` makes each reader check the shape before using it.
   */
  [MUST_AGREE_WITH_TOS]: { readonly params: unknown };
  /**
   * With `object` the action needs nothing besides its `type`; `SERVICE_TEMPORAY_UNAVAILABLE`, in
   * contrast, hands on the `Answer` that came.
   */
  [NETWORK_ERROR]: object;
  [SERVICE_TEMPORAY_UNAVAILABLE]: { readonly res: Answer };
  [CHANGE_OWNER_MEMBER_ID]: { readonly _ownerMemberId: string | null };

  [SAVE_APP_PARAMS]: { readonly payload: AppCreationParams };
  [INIT_APP_FLAVOUR]: { readonly appFlavour: string };
  [INIT_APP_VERSION]: { readonly appVersion: string };
  [INIT_INTEGRATION_TYPE]: { readonly integrationType: IntegrationType | null };
  [INIT_INTEGRATION_ID]: { readonly integrationId: string };
  [INIT_IS_EDITION_PREVIEW]: { readonly isEditionPreview: boolean };
  [RESTORE_NAVIGATION_STATE]: { readonly logged: boolean };

  [INIT_DESIGN]: { readonly design: MemberConfigRecord };
  [OVERRIDE_DEFAULT_DESIGN]: { readonly overrideDesign: DesignRecord };
  /**
   * The key must be there even when no design is meant: `undefined` has to be passed, the field
   * cannot be left out.
   */
  [SELECT_DESIGN]: { readonly designId: string | undefined };
  [SELECT_MEMBER_CONFIG]: { readonly newConfig: ChosenMember };

  [SHOW_DISPLAY_CGUS]: object;
  [HIDE_DISPLAY_CGUS]: object;
  [SHOW_TIPS_VALIDATION_MODAL]: { readonly value: boolean };
  [DISPLAY_QUIZZ_HELP]: object;
  [DISMISS_QUIZZ_HELP]: object;
  [DISMISS_AVATAR_EVOLUTION]: { readonly avatar: AvatarRecord; readonly points: number };

  /**
   * Without `lastActivity` the action tells only the new state; a handler must not take the gap
   * for a time of zero.
   */
  [APP_STATE_CHANGE]: { readonly appState: AppActivityState; readonly lastActivity?: number };
  [SCREEN_BREAK_POINTS_CHANGED]: {
    readonly sizeKeyWord: ScreenSizeKeyWord;
    readonly windowDimensions: WindowDimensions;
  };
  [CHANGE_IS_SHARED_DEVICE]: { readonly isSharedDevice: boolean };
  [CHANGE_IS_USING_MEDIA]: { readonly used: boolean };
  [CHANGE_USER_ACTIVITY_STATE]: { readonly isActive: boolean; readonly lastActivity?: number };
  [CHANGE_LOCALE]: { readonly locale: string };
  [CHANGE_PREFERRED_LOCALE]: { readonly locale: string };
  [CHANGE_DRAWER_LOCK_MODE]: { readonly lockMode: boolean };
  [UPDATE_REFRESH_KEY]: { readonly forceRefreshKey: number };

  /**
   * The types do not tie `value` to `filter`: `FilterSet[FilterName]` is the union of what the
   * filters can hold. Whoever dispatches has to pass a value that belongs to the named filter.
   */
  [UPDATE_FILTER]: {
    readonly filterKey: FilterKey;
    readonly filter: FilterName;
    readonly value: FilterSet[FilterName];
  };
  [RESET_FILTERS]: { readonly filterKey: FilterKey; readonly exclude?: readonly FilterName[] };
  [TOGGLE_SEARCH]: { readonly display: boolean };

  [SHOW_PERMISSION_MODAL]: { readonly props: PermissionModalProps };
  [HIDE_PERMISSION_MODAL]: object;
  [SHOW_NEED_LOGIN_MODAL]: object;
  [TOGGLE_IDENTITY_CHECK_MODAL]: { readonly show: boolean };
  [CHANGE_LEAVING]: { readonly leaving?: LeavingStep };
  [SHOW_PORTAL]: { readonly portal: Portal };
  /**
   * Hides by type, where `HIDE_CURRENT_PORTAL` needs no knowledge of what is open.
   */
  [HIDE_PORTAL]: { readonly portalType: string };
  [HIDE_CURRENT_PORTAL]: object;
  [ADD_NOTIFICATION]: { readonly notification: Notice };
  /**
   * A position, not an identity: work it out from the list as it stands at the dispatch, since an
   * earlier removal may shift those behind it.
   */
  [REMOVE_NOTIFICATION]: { readonly index: number };

  [SAVE_MERGE_TOKEN]: { readonly token: string };
  [REMOVE_MERGE_TOKEN]: object;
  /** The server takes its token no more. */
  [SESSION_EXPIRED]: object;
  /** It has ended on this device; the server may not know yet. */
  [SESSION_LEFT]: { readonly token: string };
  /**
   * Names the session by its token, as `SESSION_LEFT` does, so that the two can be matched even
   * when somebody else has logged in since.
   */
  [SESSION_CLOSED]: { readonly token: string };
  /**
   * `clearTraces` dispatches it for one trace at a time, and only once the clearing has succeeded.
   * If `forgetUser` resolves and `clearWebData` rejects, it comes for `pushes` alone; `webPages`
   * gets no action and can be tried again.
   */
  [TRACE_CLEARED]: { readonly trace: Trace };
  /** Another account of the same person is logged in now; the state is the one from before. */
  [ACCOUNT_REPLACED]: { readonly before: RootState };
  /** Nothing waits under these keys any more. */
  [WORK_SETTLED]: { readonly keys: readonly string[] };
  [LINK_PRESSED]: { readonly href: string | null };
  [SHOW_DISCUSSION]: { readonly discussionId: string; readonly lessonId: string };
  [CLOSE_DISCUSSION]: object;
  [SELECT_LESSON_TO_SUGGEST_CONTENT]: { readonly lessonId: string };
  [TUTO_SWIPECARDS]: object;
  [TOGGLE_FULL_SCREEN]: { readonly fullScreenOpen: boolean };
}
