/*
 * Builds the plain actions that open and close the permission modal; nothing changes on the screen
 * until one is dispatched.
 */
import { HIDE_PERMISSION_MODAL, SHOW_PERMISSION_MODAL } from '../state/appActionTypes';
import type { PermissionModalProps } from '../state/slices/appContextNatif';

export const showPermissionModal = (props: PermissionModalProps) =>
  ({ type: SHOW_PERMISSION_MODAL, props }) as const;

export const hidePermissionModal = () => ({ type: HIDE_PERMISSION_MODAL }) as const;
