import type { AppCreationParams } from '@meridane/core/config/records';
import type { ComponentType } from 'react';
import { ScreenPlaceholder } from '../components/placeholder/ScreenPlaceholder';

interface RootNavigator {
  readonly root: ComponentType;
  readonly router: unknown;
}

let navigator: RootNavigator | undefined;

/** The root navigator, built once per run: it opens on the login or on the logged-in area. */
export function stackNavigatorSingleton(
  _overrides: AppCreationParams['overrides'],
  _appVersion: string,
  logged: boolean,
  _webAppPrefixUrl?: string,
): RootNavigator {
  navigator ??= {
    root: () => <ScreenPlaceholder title={logged ? 'Home' : 'Login'} />,
    router: null,
  };
  return navigator;
}
