import { SCANNER_PERMISSIONS } from '@meridane/platform/codeScanner/permissions';
import { showPermissionModal } from '../context/actionsPermissions';
import { checkPermissions } from '../context/permissions';
import type { Thunk } from '../state/store';
import { hidePortal, PORTALS, showPortal } from './portals';

/** Opens the code scanner; first explains what it needs when the user has not allowed it yet. */
export const showScanModal = (): Thunk => (dispatch) => {
  const permissions = SCANNER_PERMISSIONS;
  const open = () => dispatch(showPortal(PORTALS.SCAN_MODAL));
  if (permissions.length === 0) return open();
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
