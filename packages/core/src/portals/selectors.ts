import { mustPickParentMember } from '../context/organisation';
import { getGeneralDeviceType } from '../design/devicePolicy';
import { DEVICE_TYPES } from '../design/records';
import { isInRoom } from '../liveSessions/selectors';
import type { RootState } from '../state/rootState';
import type { Portal } from '../state/slices/portalSystem';
import {
  checkIfHasDuplicateAccounts,
  getAccountMergeData,
  isAccountMergePendingAndNotSeen,
  isUserAccountSecured,
} from '../users/account';
import { showAvatarEvolution } from '../users/avatarSelectors';
import type { AccountMerge } from '../users/profile';
import { isLoggedIn } from '../users/selectors';

/** Of the modals asked for, the most important one, and of several such the latest. */
export const getCurrentPortal = ({ portalSystem }: RootState): Portal | null =>
  portalSystem.portals.reduce<Portal | null>(
    (current, portal) => (current && current.severity > portal.severity ? current : portal),
    null,
  );

// The modals that nobody asks for: they appear when the state calls for them.

/** The user is logged in, under one organisation, and has all data. */
const canShowAny = (state: RootState): boolean =>
  !mustPickParentMember(state) &&
  !state.appContextNatif['global-loading'] &&
  isLoggedIn(state) &&
  state.appContext.integrationType !== 'preview';

/** In a live session the points would tell the verdict before the room has it. */
export const canShowAvatarEvolutionPortal = (state: RootState): boolean =>
  canShowAny(state) && !isInRoom(state) && showAvatarEvolution(state);

/** Asked for at once after the login, even before the profile is there. */
export function canShowTosPortal({ appContext, userProfile }: RootState): boolean {
  if (appContext.integrationType === 'preview' || !userProfile.token) return false;
  if (!userProfile._id) return true;
  const accepted = Math.max(
    userProfile.acceptedCguVersion?.version ?? 0,
    userProfile.acceptedTosVersion ?? 0,
  );
  return !!appContext.tosVersion && accepted < appContext.tosVersion;
}

export const canShowLessonTutorial = (state: RootState): boolean =>
  canShowAny(state) && !!state.appContext.lessonTutorial && !state.appContext.lessonTutorialDismissed;

/** A shared phone has lain idle: whoever holds it now must not use the account. */
export const isTimedOut = ({ appContextNatif }: RootState): boolean =>
  appContextNatif.showNeedLoginModal || appContextNatif.showIdentityCheckModal;

/** Somebody must answer first, and sees nothing of the account meanwhile. */
export const isBarred = (state: RootState): boolean => isTimedOut(state) || canShowTosPortal(state);

/** The user must still say whether this phone is shared. */
export const canShowChooseDeviceTypePortal = (state: RootState): boolean =>
  canShowAny(state) &&
  getGeneralDeviceType(state) === DEVICE_TYPES.MIXED &&
  typeof state.appContextNatif.isSharedDevice !== 'boolean';

const hasMergeEnded = (state: RootState, outcome: AccountMerge['status']): boolean => {
  const merge = getAccountMergeData(state);
  return merge?.status === outcome && !merge?.seen;
};

export const canShowMergeAccountDoneModal = (state: RootState): boolean =>
  canShowAny(state) && hasMergeEnded(state, 'completed');

export const canShowMergeAccountErrorModal = (state: RootState): boolean =>
  canShowAny(state) && hasMergeEnded(state, 'error');

/** The accounts of one person can become one once a mail is answered. */
export const canShowMergeAccountMailValidationModal = (state: RootState): boolean =>
  canShowAny(state) &&
  checkIfHasDuplicateAccounts(state) &&
  isUserAccountSecured(state) &&
  (getAccountMergeData(state)
    ? isAccountMergePendingAndNotSeen(state)
    : !state.appContext.mergeOfferDismissed);
