import { hidePermissionModal, showPermissionModal } from '@meridane/core/context/actionsPermissions';
import { checkPermissions } from '@meridane/core/context/permissions';
import type { Dispatch, Thunk } from '@meridane/core/state/store';
import type { PermissionName } from '@meridane/platform/permissions';
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { useAppDispatch } from '../state/hooks';
import { useHasFocus } from '../state/useHasFocus';

interface Demand {
  readonly permissions: readonly PermissionName[];
  /** The user has quit the modal that asks for them. */
  readonly onCancel: (dispatch: Dispatch) => void;
}

/** The question is still open while another page takes the place of the one that it is about. */
const takeBack =
  (onValidate: () => void): Thunk =>
  (dispatch, getState) => {
    if (getState().appContextNatif.permissionModalProps?.onValidate === onValidate)
      dispatch(hidePermissionModal());
  };

function PermissionGate({ permissions, onCancel, children }: Demand & { readonly children: ReactNode }) {
  const dispatch = useAppDispatch();
  const [isGranted, setGranted] = useState(false);
  const isInView = useHasFocus();
  const mustAsk = isInView && !isGranted;
  useEffect(() => {
    if (!mustAsk) return;
    const question = { permissions, onValidate: () => setGranted(true), onCancel: () => onCancel(dispatch) };
    const check = checkPermissions(permissions).subscribe({
      next: (permissionsStatus) => {
        if (permissionsStatus === 'granted') question.onValidate();
        else dispatch(showPermissionModal({ ...question, permissionsStatus }));
      },
      error: (error) => console.warn('The permissions could not be checked', error),
    });
    // Whoever comes back is asked again.
    return () => {
      check.unsubscribe();
      dispatch(takeBack(question.onValidate));
    };
  }, [dispatch, permissions, onCancel, mustAsk]);
  return isGranted ? children : null;
}

/** The component, drawn only once the user has granted what it needs; until then the permission modal asks. */
export const withPermissionGate =
  <Props extends object>({ Component, ...demand }: Demand & { readonly Component: ComponentType<Props> }) =>
  (props: Props) => (
    <PermissionGate {...demand}>
      <Component {...props} />
    </PermissionGate>
  );
