import type { ComponentType } from 'react';
import type { RouteName } from '../navigation/routes';
import type { ScreenProps } from '../navigation/screenProps';
import { ProvisionalLogin } from './ProvisionalLogin';

/**
 * The screen of each page: one line for a new one. A page without a line shows a placeholder; the pages inside it open
 * all the same. Modules are loaded when their screen first shows.
 */
export const SCREENS: { readonly [K in RouteName]?: () => ComponentType<ScreenProps<K>> } = {
  Login: () => ProvisionalLogin,
};
