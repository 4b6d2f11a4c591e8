import { isMotionReduced, onMotionChange } from '@meridane/platform/motion';
import { useSyncExternalStore } from 'react';

/** Whether the user has asked the device for less motion: what would slide or turn then fades. */
export const useReducedMotion = (): boolean => useSyncExternalStore(onMotionChange, isMotionReduced);
