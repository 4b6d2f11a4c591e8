/*
 * Registers a small navigator with the navigation service while mounted, so that actions sent from
 * the gallery have somewhere to go. A stack router works out the next state, and the page then
 * current is printed with its params.
 */
import { StackRouter } from '@react-navigation/routers';
import { useEffect, useState } from 'react';
import { getCurrentRoute, setTopLevelNavigator } from '../../navigation/navigationService';
import { ROOT, routeNames } from '../../navigation/navigators';
import { MUTED_TEXT_COLOR } from '../design/colors';
import { Text } from '../text/Text';

const router = StackRouter({});
const routes = { routeNames: [...routeNames(ROOT)], routeParamList: {}, routeGetIdList: {} };
type StackAction = Parameters<typeof router.getStateForAction>[1];

/** Says which page a pressed card has opened: the gallery has none to show. */
export function OpenedPage() {
  const [opened, setOpened] = useState('none yet');
  useEffect(() => {
    let state = router.getInitialState(routes);
    const isForStack = (action: object): action is StackAction => 'target' in action;
    setTopLevelNavigator({
      getState: () => state,
      getRootState: () => state,
      addListener: () => () => undefined,
      dispatch: (action) => {
        const next = isForStack(action) && router.getStateForAction(state, action, routes);
        // The router answers null for an action it can't handle, and the old state then stays. The
        // state has to be replaced before the current route is asked for, or the text would name
        // the previous page.
        if (next) state = router.getRehydratedState(next, routes);
        const page = getCurrentRoute();
        setOpened(`${page?.name} ${JSON.stringify(page?.params ?? {})}`);
      },
    });
    return () => setTopLevelNavigator(null);
  }, []);
  return <Text style={{ fontSize: 13, color: MUTED_TEXT_COLOR }}>Opened page: {opened}</Text>;
}
