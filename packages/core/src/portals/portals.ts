import { HIDE_PORTAL, SHOW_PORTAL } from '../state/appActionTypes';
import type { Portal } from '../state/slices/portalSystem';
import type { Thunk } from '../state/store';

/** The modals that a screen can ask for by name. */
export const PORTALS = {
  SCAN_MODAL: 'scan-modal',
  LESSON_INTERMEDIARY_MODAL: 'lesson-intermediary-modal',
  APP_MEMBER_SELECTION: 'app-member-selection',
  AVATAR_EVOLUTION: 'avatar-evolution',
  EDIT_PROFILE_MODAL: 'edit-profile-modal',
  DELETION_MODAL: 'deletion-modal',
  LESSON_SHARE_MODAL: 'lesson-share-modal',
  MANAGER_GROUPS_MODAL: 'manager-groups-modal',
  MANAGER_USER_LESSONS_MODAL: 'manager-user-lessons-modal',
  ELEMENT_CHOOSER: 'element-chooser',
  CONFIRM_MODAL: 'confirm-modal',
  CATEGORY_CHOOSER: 'category-modal',
  FILTERS_CHOOSER: 'filters-modal',
  AVATARS_MODAL: 'avatars-modal',
  MERGE_ACCOUNT_RECONNECT: 'merge-account-reconnect',
  SSO_LOGIN: 'sso-login',
  SCORM_CLOSE_MODAL: 'scorm-close-modal',
} as const;
export type PortalType = (typeof PORTALS)[keyof typeof PORTALS];

/**
 * What each modal takes. A modal's own module adds its line, so that callers are checked:
 * `declare module '@meridane/core/portals/portals' { interface PortalProps { 'confirm-modal': ConfirmModalProps } }`
 */
export interface PortalProps {}

export type PropsOf<T extends PortalType> = T extends keyof PortalProps
  ? PortalProps[T]
  : Readonly<Record<string, unknown>>;

/** A modal that was asked for, with what it takes. */
export type PortalOf<T extends PortalType = PortalType> = {
  [K in T]: Portal & { readonly type: K; readonly props: PropsOf<K> };
}[T];

/** The greatest one shows; all others have 1. */
export const PORTALS_SEVERITY: { readonly [T in PortalType]?: number } = {
  'app-member-selection': 100,
  'scan-modal': 10,
  'avatar-evolution': 9,
};

/** Asks for a modal; it takes the place of one of the same type. */
export const showPortal =
  <T extends PortalType>(
    type: T,
    ...[props]: Record<never, never> extends PropsOf<T> ? [props?: PropsOf<T>] : [props: PropsOf<T>]
  ): Thunk =>
  (dispatch) => {
    const severity = PORTALS_SEVERITY[type] ?? 1;
    dispatch({ type: SHOW_PORTAL, portal: { type, severity, props: { ...props } } });
  };

export const hidePortal =
  (portalType: PortalType): Thunk =>
  (dispatch) => {
    dispatch({ type: HIDE_PORTAL, portalType });
  };

const OF_NO_PAGE: readonly string[] = [
  PORTALS.APP_MEMBER_SELECTION,
  PORTALS.SCAN_MODAL,
  PORTALS.MERGE_ACCOUNT_RECONNECT,
  PORTALS.SSO_LOGIN,
];

/** Whether a modal of this type is about the page that has asked for it, so that it makes no sense over another one. */
export const isOfPage = (type: string): boolean => !OF_NO_PAGE.includes(type);

export const hidePortals =
  (portals: readonly Portal[]): Thunk =>
  (dispatch) => {
    for (const { type } of portals) dispatch({ type: HIDE_PORTAL, portalType: type });
  };

/** For a page that opens over the one that asked for them. Nobody can go on without an organisation, so that choice stays. */
export const hidePagePortals = (): Thunk => (dispatch, getState) => {
  const { portals } = getState().portalSystem;
  dispatch(hidePortals(portals.filter(({ type }) => type !== PORTALS.APP_MEMBER_SELECTION)));
};
