import type { RootState } from '../state/rootState';

export const getMergeTokenValue = (state: RootState): string | null => state.appContextNatif.mergeToken;

export const isAppActive = (state: RootState): boolean => state.appContextNatif.appState === 'active';
/** The screen was touched a short while ago. */
export const isUserActive = (state: RootState): boolean => state.appContextNatif.userIsActive;
export const isUsingMedia = (state: RootState): boolean => state.appContextNatif.usingMedia;

/** The app runs inside another system's page. */
export const hasIntegrationType = (state: RootState): boolean =>
  typeof state.appContext.integrationType === 'string';
