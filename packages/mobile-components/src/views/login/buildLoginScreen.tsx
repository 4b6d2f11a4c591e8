import type { LoginConfig } from '@meridane/core/config/records';
import { getLoginConfig } from '@meridane/core/session/loginConfig';
import { getCurrentState } from '@meridane/core/state/store';
import type { ComponentType, FunctionComponent } from 'react';
import { type CustomLoginProps, LoginScreen } from './LoginScreen';
import { completeLoginConfig } from './loginConfig';

declare module '@meridane/core/config/records' {
  interface EditionOverrides {
    readonly customLoginComponent?: ComponentType<CustomLoginProps>;
  }
}

/** The login screen of one edition. */
export function buildLoginScreen(
  appVersion: string,
  loginConfig?: LoginConfig,
  customLoginComponent?: ComponentType<CustomLoginProps>,
): FunctionComponent {
  const config = completeLoginConfig(loginConfig);
  // biome-ignore lint/correctness/noComponentHookFactories: made once, at the app's start
  return function Login() {
    return <LoginScreen appVersion={appVersion} config={config} CustomLogin={customLoginComponent} />;
  };
}

/** The login screen of the edition that runs. */
export function editionLogin(): FunctionComponent {
  const state = getCurrentState();
  const { appConfig, overrides } = state.appParams.parameters;
  return buildLoginScreen(
    appConfig?.appVersion ?? '',
    getLoginConfig(state),
    overrides?.customLoginComponent,
  );
}
