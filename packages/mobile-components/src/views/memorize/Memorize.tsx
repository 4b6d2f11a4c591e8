import { isAppActive } from '@meridane/core/context/selectors';
import { createStackNavigator } from '@react-navigation/stack';
import { UserActivityTracker } from '../../components/activity/UserActivityTracker';
import { useAppSelector } from '../../components/state/hooks';
import type { RouteParams } from '../../navigation/routes';
import type { ContainerProps } from '../../navigation/screenProps';

const Stack = createStackNavigator<RouteParams>();

/** Questions of finished lessons against the clock: the choice of the length, the questions, the result. */
export const Memorize = ({ children }: ContainerProps<'Memorize'>) => (
  <>
    <Stack.Navigator initialRouteName="MemorizeStart">{children}</Stack.Navigator>
    <LearningTime />
  </>
);

const LearningTime = () => useAppSelector(isAppActive) && <UserActivityTracker memorize />;
