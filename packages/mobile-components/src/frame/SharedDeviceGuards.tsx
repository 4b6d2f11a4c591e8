import { catchUpOnIdleTime, INACTIVITY_DURATION, whenIdle } from '@meridane/core/context/activity';
import { hasIntegrationType, isAppActive } from '@meridane/core/context/selectors';
import {
  getNeedIdentityCheckDuration,
  getNeedLoginDuration,
  isSharedDevice,
} from '@meridane/core/design/devicePolicy';
import { showNeedLoginModal, toggleIdentityCheckModal } from '@meridane/core/session/actions';
import type { Thunk } from '@meridane/core/state/store';
import { isLoggedIn } from '@meridane/core/users/selectors';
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
  const isGuarded = useAppSelector(
    (state) => isLoggedIn(state) && isSharedDevice(state) && !hasIntegrationType(state),
  );
  const isAwake = useAppSelector(isAppActive);
  useEffect(() => {
    if (isAwake) catchUpOnIdleTime();
  }, [isAwake]);
  if (!isGuarded) return null;
  return (
    <>
      <NeedLoginTimer />
      <IdentityCheckTimer />
    </>
  );
}
