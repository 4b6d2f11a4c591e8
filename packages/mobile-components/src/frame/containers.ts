import type { ComponentType, ReactElement } from 'react';
import type { RouteName } from '../navigation/routes';
import type { ScreenProps } from '../navigation/screenProps';
import { HomeTabs } from '../views/home/HomeTabs';
import { MainDrawer } from './MainDrawer';

interface InnerPages {
  /** The pages that open inside this one, for its navigator. */
  readonly children: readonly ReactElement[];
}

/** Pages with a navigator of their own and something around it. Without a line, only the navigator is drawn. */
export const CONTAINERS: { readonly [K in RouteName]?: () => ComponentType<ScreenProps<K> & InnerPages> } = {
  Main: () => MainDrawer,
  main: () => HomeTabs,
};
