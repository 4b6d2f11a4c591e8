import type { AppCreationParams } from '@meridane/core/config/records';
import { getCurrentOwnerMemberId } from '@meridane/core/context/organisation';
import { changeParentMember } from '@meridane/core/session/parentMember';
import {
  INIT_APP_FLAVOUR,
  INIT_APP_VERSION,
  INIT_DESIGN,
  INIT_INTEGRATION_ID,
  INIT_INTEGRATION_TYPE,
  INIT_IS_EDITION_PREVIEW,
  OVERRIDE_DEFAULT_DESIGN,
  RESTORE_NAVIGATION_STATE,
} from '@meridane/core/state/actionTypes';
import { SAVE_APP_PARAMS } from '@meridane/core/state/appActionTypes';
import type { AppStore, Thunk } from '@meridane/core/state/store';
import { isLoggedIn } from '@meridane/core/users/selectors';

export const saveAppParams =
  (parameters: AppCreationParams): Thunk =>
  (dispatch) => {
    dispatch({ type: SAVE_APP_PARAMS, payload: parameters });
  };

interface Boot {
  readonly store: AppStore;
  readonly appCreationParams: AppCreationParams;
}

/** Tells the restored state what it was launched with. */
export function dispatchAllBootActions({ store, appCreationParams }: Boot): void {
  const { appConfig, memberConfig, overrideDesign, urlLaunchParams = {} } = appCreationParams;
  const { isEditionPreview, integrationType = null, integrationId, userId } = urlLaunchParams;
  const { dispatch, getState } = store;

  if (overrideDesign) dispatch({ type: OVERRIDE_DEFAULT_DESIGN, overrideDesign });
  if (appConfig.appFlavour) dispatch({ type: INIT_APP_FLAVOUR, appFlavour: appConfig.appFlavour });
  dispatch({ type: RESTORE_NAVIGATION_STATE, logged: isLoggedIn(getState()) });
  dispatch({ type: INIT_APP_VERSION, appVersion: appConfig.appVersion });
  if (isEditionPreview !== undefined) dispatch({ type: INIT_IS_EDITION_PREVIEW, isEditionPreview });
  dispatch({ type: INIT_INTEGRATION_TYPE, integrationType });
  if (integrationId) dispatch({ type: INIT_INTEGRATION_ID, integrationId });

  const ownerMemberId = appConfig._ownerMemberId || userId;
  if (!ownerMemberId) return;
  const current = getCurrentOwnerMemberId(getState());
  // Whoever is logged in stays in the organisation that they chose, also when an update of the app names another one.
  const isChosen = !!current && isLoggedIn(getState());
  if (!isChosen && current !== ownerMemberId) {
    dispatch(changeParentMember({ ...memberConfig, _memberId: ownerMemberId }));
  }
  if (!memberConfig) return;
  // What the server has told a logged user since counts more than what the app was built with, also without network.
  const { userProfile, memberDesign } = getState();
  if (userProfile.token && memberDesign.allDesigns[memberConfig._id]) return;
  dispatch({ type: INIT_DESIGN, design: memberConfig });
}
