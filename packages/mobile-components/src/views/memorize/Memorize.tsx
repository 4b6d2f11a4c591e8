import { isAppActive } from '@meridane/core/context/selectors';
import { UserActivityTracker } from '../../components/activity/UserActivityTracker';
import { PageStack } from '../../components/layout/PageStack';
import { useAppSelector } from '../../components/state/hooks';
import type { ContainerProps } from '../../navigation/screenProps';

/** Questions of finished lessons against the clock: the choice of the length, the questions, the result. */
export const Memorize = ({ children }: ContainerProps<'Memorize'>) => (
  <>
    <PageStack initialRouteName="MemorizeStart">{children}</PageStack>
    <LearningTime />
  </>
);

const LearningTime = () => useAppSelector(isAppActive) && <UserActivityTracker memorize />;
