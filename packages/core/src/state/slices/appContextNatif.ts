import type { PermissionName, PermissionStatus } from '@meridane/platform/permissions/types';
import type { WindowDimensions } from '@meridane/platform/window/types';

/** Filters of one list; a missing or null one does not filter. */
export interface FilterSet {
  readonly categoryId?: string | null;
  readonly subCategoryId?: string | null;
  readonly types?: readonly string[] | null;
  readonly mediaTags?: readonly string[] | null;
  readonly social?: string | null;
  readonly groupId?: string | null;
}
export type FilterName = keyof FilterSet;

/** The lists that have filters of their own. */
export type FilterKey = 'lesson-list' | 'search-page' | 'catalog' | 'flux';

export type ScreenSizeKeyWord = 'wideScreen' | 'largeScreen' | 'smallScreen';

export type AppActivityState = 'active' | 'background' | 'inactive' | 'unknown' | 'extension';

export interface PermissionModalProps {
  readonly permissions: readonly PermissionName[];
  readonly permissionsStatus: PermissionStatus;
  readonly onValidate: () => void;
  /** Gets what the modal was asked with. */
  readonly onCancel?: (asked: PermissionModalProps) => void;
}

/** The user has pressed "Log out": first what waits is sent, then the user is asked about what is left. */
export type LeavingStep = 'begun' | 'sending' | 'asking';

/** What others than the app keep of a user: the push service, and the pages in web views. */
export const TRACES = ['pushes', 'webPages'] as const;
export type Trace = (typeof TRACES)[number];

/** What the app knows of the device, of how it is used, and which modals are asked for. */
export interface AppContextNatifState {
  /** The organisation under which the user works; absent once the user wants to pick another. */
  readonly _ownerMemberId?: string | null;
  /** Joins another account to this one, at the sign-on that the merge's dialog leads to. It is never stored. */
  readonly mergeToken: string | null;
  /** The server has ended the last session, not its user. */
  readonly hasExpired?: boolean;
  /** The tokens of sessions that have ended here, and that the server still has to close. */
  readonly leftSessions?: readonly string[];
  /** For whom the files on the device were downloaded, also after a session that ended by itself; null for who has left. */
  readonly downloadsOf?: string | null;
  /** Those of users who have left that still have to be cleared. */
  readonly traces?: readonly Trace[];
  readonly filters: { readonly [K in FilterKey]?: FilterSet };
  /** The group whose lessons alone are shown. */
  readonly userGroupId?: string | null;
  readonly screenSizeKeyWord?: ScreenSizeKeyWord;
  readonly windowDimensions?: WindowDimensions;
  readonly appState: AppActivityState;
  /** The user's own choice; null follows the design. */
  readonly isSharedDevice: boolean | null;
  readonly userIsActive: boolean;
  /** When the user last did something, give or take a minute. A shared phone judges it at its next start. */
  readonly lastActivity?: number;
  readonly usingMedia: boolean;
  readonly showPermissionModal: boolean;
  readonly permissionModalProps: PermissionModalProps | null;
  readonly showNeedLoginModal: boolean;
  readonly showIdentityCheckModal: boolean;
  readonly leaving?: LeavingStep;
  /** All data of the user is being fetched after the login. */
  readonly 'global-loading'?: boolean;
  /** The side menu stays open. */
  readonly 'locked-open'?: boolean;
  /** Changes with each forced refresh. */
  readonly forceRefreshKey?: number;
  readonly suggestContentOnLessonId?: string;
  readonly followLink?: string | null;
  readonly showSearch?: boolean;
  readonly showDiscussion?: string;
  readonly showDiscussionForLesson?: string;
  /** The interface language in use. */
  readonly locale?: string;
  /** The language that the user chose. */
  readonly preferredLocale?: string;
  readonly tutoSwipcards?: boolean;
  readonly appFlavour?: string;
  readonly fullScreenOpen?: boolean;
}

export const initialAppContextNatif: AppContextNatifState = {
  _ownerMemberId: null,
  mergeToken: null,
  filters: {},
  appState: 'active',
  isSharedDevice: null,
  userIsActive: false,
  usingMedia: false,
  showPermissionModal: false,
  permissionModalProps: null,
  showNeedLoginModal: false,
  showIdentityCheckModal: false,
};
