import { getDesignToSelect, mustPickParentMember, selectDesign } from '@meridane/core/context/organisation';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { type ReactNode, useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';

const { APP_MEMBER_SELECTION } = PORTALS;

/** Lets nobody in who has not said for which organisation to work. */
export function AppMemberSelectionGate({ children }: { readonly children: ReactNode }) {
  const dispatch = useAppDispatch();
  const mustPick = useAppSelector(mustPickParentMember);
  useEffect(() => {
    if (!mustPick) return;
    const close = () => dispatch(hidePortal(APP_MEMBER_SELECTION));
    dispatch(showPortal(APP_MEMBER_SELECTION, { onClose: close }));
    return close;
  }, [dispatch, mustPick]);
  const designId = useAppSelector(getDesignToSelect);
  useEffect(() => {
    if (designId) dispatch(selectDesign(designId));
  }, [dispatch, designId]);
  return !mustPick && children;
}
