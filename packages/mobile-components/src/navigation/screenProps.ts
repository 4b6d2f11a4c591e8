import type { NavigationProp, RouteProp } from '@react-navigation/native';
import type { RouteName, RouteParams } from './routes';

/** What the screen of a page receives. */
export interface ScreenProps<K extends RouteName> {
  readonly route: RouteProp<RouteParams, K>;
  readonly navigation: NavigationProp<RouteParams>;
}
