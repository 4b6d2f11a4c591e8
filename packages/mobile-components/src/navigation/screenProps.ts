import type { NavigationProp, RouteProp } from '@react-navigation/native';
import type { ReactElement } from 'react';
import type { RouteName, RouteParams } from './routes';

/** What the screen of a page receives. */
export interface ScreenProps<K extends RouteName> {
  readonly route: RouteProp<RouteParams, K>;
  readonly navigation: NavigationProp<RouteParams>;
}

/** What a page receives that draws around its inner pages. */
export interface ContainerProps<K extends RouteName> extends ScreenProps<K> {
  /** The inner pages, for any navigator. */
  readonly children: readonly ReactElement[];
}
