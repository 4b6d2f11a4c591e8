/*
 * Dispatches clearTraces after the reducers have handled a LOGOUT, whatever brought that action
 * about.
 */
import { clearTraces } from '@meridane/core/session/traces';
import { LOGOUT } from '@meridane/core/state/actionTypes';
import { afterReducers } from './afterReducers';

/** However a session ends. */
export const clearTracesAtLogout = afterReducers((on) => {
  on(LOGOUT, (_action, { dispatch }) => dispatch(clearTraces()));
});
