import { showPermissionModal } from '@meridane/core/context/actionsPermissions';
import { checkPermissions } from '@meridane/core/context/permissions';
import type { Dispatch } from '@meridane/core/state/store';
import type { PermissionName } from '@meridane/platform/permissions';
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { useAppDispatch } from '../state/hooks';

interface Demand {
  readonly permissions: readonly PermissionName[];
  /** The user has quit the modal that asks for them. */
  readonly onCancel: (dispatch: Dispatch) => void;
}

function PermissionGate({ permissions, onCancel, children }: Demand & { readonly children: ReactNode }) {
  const dispatch = useAppDispatch();
  const [isGranted, setGranted] = useState(false);
  useEffect(() => {
    const onValidate = () => setGranted(true);
    const check = checkPermissions(permissions).subscribe({
      next: (permissionsStatus) => {
        if (permissionsStatus === 'granted') return onValidate();
        dispatch(
          showPermissionModal({
            permissions,
            permissionsStatus,
            onValidate,
            onCancel: () => onCancel(dispatch),
          }),
        );
      },
      error: (error) => console.warn('The permissions could not be checked', error),
    });
    return () => check.unsubscribe();
  }, [dispatch, permissions, onCancel]);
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
