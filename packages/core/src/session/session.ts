import type { AppConfig, IntegrationType, UrlLaunchParams } from '../config/records';
import type { RequestContext } from '../requests/endpoint';
import { defaultHandlers } from '../requests/handlers';
import { initRequest } from '../requests/request';
import type { RootState } from '../state/rootState';
import { renewedTermsHandler } from './renewedTerms';
import { initSocket } from './sockets';

/** The values that requests and screens share; each request built brings them up to date. */
let apiUrl: string | undefined;
let appVersion: string | undefined;
let forumEnabled = true;
let ownerMemberId: string | null | undefined;
/** The organisation picked by the user, as opposed to the one that the edition names. */
let chosenOwnerMemberId: string | null | undefined;
let originalOwnerMemberId: string | undefined;
let integrationType: IntegrationType | undefined;

export const getApiUrl = (): string | undefined => apiUrl;
export const getAppVersion = (): string | undefined => appVersion;
export const isForumEnabled = (): boolean => forumEnabled;
export const getOwnerMemberId = (): string | null | undefined => ownerMemberId;
/** The organisation that the edition names, whatever the user picked. */
export const getOriginalOwnerMemberId = (): string | undefined => originalOwnerMemberId;
export const getIntegrationType = (): IntegrationType | undefined => integrationType;

export function setAppVersion(version: string): void {
  appVersion = version;
}

/** Works under another organisation from the next request on, unless the edition names one. */
export function setOwnerMemberId(id: string | null): void {
  ownerMemberId = id;
  chosenOwnerMemberId = id;
}

const contextOf =
  (launch: UrlLaunchParams, config: AppConfig) =>
  (state: RootState): RequestContext => {
    appVersion = config.appVersion;
    if (config.disableForum) forumEnabled = false;
    integrationType = launch.integrationType;
    ownerMemberId = config._ownerMemberId || chosenOwnerMemberId || launch.userId;
    return {
      integrationType,
      accessToken: state.userProfile.token,
      locale: state.appContextNatif.preferredLocale,
      appName: config.appName,
      appVersion,
      previewContext: launch.previewContext,
      appFlavour: config.appFlavour,
      _ownerMemberId:
        ownerMemberId || state.appContextNatif._ownerMemberId || state.appContext.selectedConfigId,
    };
  };

/** Sets up all talk with the server; called once at the start, before the store is built. */
export function init(launch: UrlLaunchParams = {}, config: AppConfig): void {
  originalOwnerMemberId = config._ownerMemberId;
  ownerMemberId = config._ownerMemberId || launch.userId;
  initSocket(config.websocketUrl);
  initRequest(
    (version) => {
      apiUrl = `${config.apiUrl}${version || 1}`;
      return apiUrl;
    },
    contextOf(launch, config),
    [renewedTermsHandler, ...defaultHandlers],
  );
}
