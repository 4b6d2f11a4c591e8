/*
 * Keeps the open portals as a stack, the latest shown at the end; showing a type again moves it
 * there instead of doubling it.
 */
import { HIDE_CURRENT_PORTAL, HIDE_PORTAL, SHOW_PORTAL } from '@meridane/core/state/appActionTypes';
import { initialPortalSystem, type PortalSystemState } from '@meridane/core/state/slices/portalSystem';
import { resetWithUser } from '../conventions';
import { sliceReducer } from '../sliceReducer';

/**
 * An unknown type returns the same state object, so nothing counts as changed.
 */
const hide = (state: PortalSystemState, type: string): PortalSystemState =>
  state.portals.some((portal) => portal.type === type)
    ? { portals: state.portals.filter((portal) => portal.type !== type) }
    : state;

export const portalSystem = sliceReducer(initialPortalSystem, (on) => {
  // With types a and b open, showing a gives b, a.
  on(SHOW_PORTAL, (state, { portal }) => ({ portals: [...hide(state, portal.type).portals, portal] }));
  on(HIDE_PORTAL, (state, { portalType }) => hide(state, portalType));
  on(HIDE_CURRENT_PORTAL, (state) =>
    state.portals.length > 0 ? { portals: state.portals.slice(0, -1) } : state,
  );
  resetWithUser(on, initialPortalSystem);
});
