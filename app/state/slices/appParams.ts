/*
 * Holds the app's parameters; a save puts its payload in place of the whole previous state.
 */
import { SAVE_APP_PARAMS } from '@meridane/core/state/appActionTypes';
import { initialAppParams } from '@meridane/core/state/slices/appParams';
import { sliceReducer } from '../sliceReducer';

export const appParams = sliceReducer(initialAppParams, (on) => {
  on(SAVE_APP_PARAMS, (_state, { payload }) => ({ parameters: payload }));
});
