import type { RootState } from '../state/rootState';
import { getDesign } from './design';
import { DEVICE_TYPES, type DeviceType } from './records';

// In milliseconds: an hour, and ten minutes.
export const NEED_LOGIN_DEFAULT_DURATION = 3_600_000;
export const NEED_IDENTITY_CHECK_DEFAULT_DURATION = 600_000;

/** What the organisation says of its phones. */
export const getGeneralDeviceType = (state: RootState): DeviceType =>
  getDesign(state).devices?.type || DEVICE_TYPES.PERSONAL;

/** The user may say whether this phone is shared. */
export const canUseSharedDevice = (state: RootState): boolean =>
  getGeneralDeviceType(state) === DEVICE_TYPES.MIXED || getGeneralDeviceType(state) === DEVICE_TYPES.SHARED;

export function isSharedDevice(state: RootState): boolean {
  const type = getGeneralDeviceType(state);
  if (type === DEVICE_TYPES.PERSONAL) return false;
  return state.appContextNatif.isSharedDevice ?? type === DEVICE_TYPES.SHARED;
}

const finiteOr = (duration: unknown, otherwise: number): number =>
  typeof duration === 'number' && Number.isFinite(duration) ? duration : otherwise;

/** How long a shared phone may lie idle before the next user has to log in. */
export const getNeedLoginDuration = (state: RootState): number =>
  finiteOr(getDesign(state).devices?.needLoginDuration, NEED_LOGIN_DEFAULT_DURATION);

/** How long before it asks whether the same person is still there. */
export const getNeedIdentityCheckDuration = (state: RootState): number =>
  finiteOr(getDesign(state).devices?.needIdentityCheckDuration, NEED_IDENTITY_CHECK_DEFAULT_DURATION);
