import type { LoginConfig, LoginType } from '../config/records';
import type { RootState } from '../state/rootState';

/** How people log in to this edition; nothing before the boot has stored it. */
export const getLoginConfig = ({ appParams }: RootState): LoginConfig | undefined =>
  appParams.parameters.overrides?.loginConfig;

export const getLoginType = (state: RootState): LoginType | undefined => getLoginConfig(state)?.type;

export const getOauthLoginUrl = (state: RootState): string | undefined =>
  getLoginConfig(state)?.oauthLoginUrl;

export const getSAMLLoginUrl = (state: RootState): string | undefined => getLoginConfig(state)?.samlLoginUrl;

export const getWebAppUrl = (state: RootState): LoginConfig['webAppUrl'] => getLoginConfig(state)?.webAppUrl;

/** The sign-on page of an edition whose people log in through one. */
export function getSSOLoginUrl(state: RootState): string | null | undefined {
  switch (getLoginType(state)) {
    case 'saml':
      return getSAMLLoginUrl(state);
    case 'oauth':
      return getOauthLoginUrl(state);
    default:
      return null;
  }
}
