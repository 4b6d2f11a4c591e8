import { createStackNavigator } from '@react-navigation/stack';
import type { RouteParams } from '../../../navigation/routes';

export const Stack = createStackNavigator<RouteParams>();
