import { HIDE_PERMISSION_MODAL, SHOW_PERMISSION_MODAL } from '../state/appActionTypes';
import type { PermissionModalProps } from '../state/slices/appContextNatif';
import type { Thunk } from '../state/store';
import { checkPermissions } from './permissions';
import { hidePortal, PORTALS, showPortal } from './portals';

export const showPermissionModal = (props: PermissionModalProps) =>
  ({ type: SHOW_PERMISSION_MODAL, props }) as const;

export const hidePermissionModal = () => ({ type: HIDE_PERMISSION_MODAL }) as const;

/** Opens the code scanner; first explains what it needs when the user has not allowed it yet. */
export const showScanModal = (): Thunk => (dispatch) => {
  const permissions = ['camera', 'microphone'] as const;
  const open = () => dispatch(showPortal(PORTALS.SCAN_MODAL));
  checkPermissions(permissions).subscribe((permissionsStatus) => {
    if (permissionsStatus === 'granted') open();
    else {
      dispatch(
        showPermissionModal({ permissions, permissionsStatus, onValidate: open, onCancel: () => undefined }),
      );
    }
  });
};

export const hideScanModal = (): Thunk => hidePortal(PORTALS.SCAN_MODAL);
