/*
 * Holds back its children while mustPickParentMember is true, and keeps the selection portal open
 * for just that time.
 */
import { mustPickParentMember } from '@meridane/core/context/organisation';
import { type ReactNode, useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { closeMemberSelection, openMemberSelection } from './memberSelection';

/** Lets nobody in who has not said for which organisation to work. */
export function AppMemberSelectionGate({ children }: { readonly children: ReactNode }) {
  const dispatch = useAppDispatch();
  const mustPick = useAppSelector(mustPickParentMember);
  useEffect(() => {
    if (!mustPick) return;
    dispatch(openMemberSelection());
    // Runs when mustPick turns false or the gate unmounts, so the portal doesn't outlive its need.
    return () => dispatch(closeMemberSelection());
  }, [dispatch, mustPick]);
  return !mustPick && children;
}
