import { catchUpOnIdleTime, INACTIVITY_DURATION, whenIdle } from '@meridane/core/context/activity';
import { isAppActive } from '@meridane/core/context/selectors';
import { getNeedIdentityCheckDuration, getNeedLoginDuration } from '@meridane/core/design/devicePolicy';
import { showNeedLoginModal, toggleIdentityCheckModal } from '@meridane/core/session/actions';
import { isGuarded } from '@meridane/core/session/idleGuards';
import type { Thunk } from '@meridane/core/state/store';
import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '../components/state/hooks';

/** `onExpiry` must stay the same from one drawing to the next. */
function useIdleLimit(duration: number, onExpiry: () => Thunk): void {
  const dispatch = useAppDispatch();
  useEffect(
    () => whenIdle(Math.max(duration, INACTIVITY_DURATION), () => dispatch(onExpiry())),
    [duration, onExpiry, dispatch],
  );
}

const askForIdentity = () => toggleIdentityCheckModal(true);

export function NeedLoginTimer() {
  useIdleLimit(useAppSelector(getNeedLoginDuration), showNeedLoginModal);
  return null;
}

export function IdentityCheckTimer() {
  useIdleLimit(useAppSelector(getNeedIdentityCheckDuration), askForIdentity);
  return null;
}

/** On a phone that several people share: asks who is there after a while, and for a new login after a longer one. */
export function SharedDeviceGuards() {
  const hasGuards = useAppSelector(isGuarded);
  const isAwake = useAppSelector(isAppActive);
  useEffect(() => {
    if (isAwake) catchUpOnIdleTime();
  }, [isAwake]);
  if (!hasGuards) return null;
  return (
    <>
      <NeedLoginTimer />
      <IdentityCheckTimer />
    </>
  );
}
