import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import type { ReactNode } from 'react';
import type { RouteName, RouteParams } from '../../navigation/routes';
import { useHasEdgeSwipe } from '../device/edgeSwipe';

const Stack = createStackNavigator<RouteParams>();

export const StackPage = Stack.Screen;

interface PageStackProps {
  readonly initialRouteName?: RouteName;
  readonly screenOptions?: StackNavigationOptions;
  readonly children: ReactNode;
}

/** Pages that open one over the other. */
export const PageStack = ({ screenOptions, ...pages }: PageStackProps) => (
  <Stack.Navigator
    {...pages}
    screenOptions={useHasEdgeSwipe() ? screenOptions : { ...screenOptions, gestureEnabled: false }}
  />
);
