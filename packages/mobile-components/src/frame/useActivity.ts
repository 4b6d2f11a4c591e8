import { changeUserActiveState, noteTouch, noteTyping } from '@meridane/core/context/actions';
import { INACTIVITY_DURATION, whenIdle } from '@meridane/core/context/activity';
import { useEffect, useMemo } from 'react';
import { useAppDispatch } from '../components/state/hooks';

/** Decides whether the user counts as active; gives the functions that tell it of touches and keys. */
export function useActivity(): { readonly touched: () => void; readonly typed: () => void } {
  const dispatch = useAppDispatch();
  useEffect(() => whenIdle(INACTIVITY_DURATION, () => dispatch(changeUserActiveState(false))), [dispatch]);
  return useMemo(
    () => ({ touched: () => dispatch(noteTouch()), typed: () => dispatch(noteTyping()) }),
    [dispatch],
  );
}
