/*
 * Reads from the app context which version runs here and which ones the stores offer; either may
 * be undefined.
 */
import type { NativeAppsInfos } from '../design/records';
import type { RootState } from '../state/rootState';

export const getCurrentAppVersion = (state: RootState): string | undefined => state.appContext.appVersion;

/** The versions that the stores offer. */
export const getAppsInfos = (state: RootState): NativeAppsInfos | undefined => state.appContext.appsInfos;
