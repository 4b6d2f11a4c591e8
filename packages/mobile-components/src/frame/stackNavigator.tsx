import { changeAppState, computeWindowBreakPoint } from '@meridane/core/context/device';
import { getCollator } from '@meridane/core/i18n/collation';
import { startDownloadProcess } from '@meridane/core/offline/downloadProcess';
import { finishLogouts } from '@meridane/core/session/traces';
import { getCurrentState, getDispatch } from '@meridane/core/state/store';
import { isLoggedIn } from '@meridane/core/users/selectors';
import { onAppStateChange } from '@meridane/platform/appState';
import { onConnection } from '@meridane/platform/connection';
import { setPageScope } from '@meridane/platform/crashReporting';
import { afterInteractions } from '@meridane/platform/interactions';
import { getStartAddress } from '@meridane/platform/links';
import { onWindowChange } from '@meridane/platform/window';
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { type ComponentType, useEffect, useState } from 'react';
import {
  ReducedMotionConfig,
  ReduceMotion,
  useReducedMotion as useReducedMotionAtStart,
} from 'react-native-reanimated';
import { useReducedMotion } from '../components/animation/useReducedMotion';
import { PAGE_COLOR } from '../components/design/colors';
import { tellOfLostChoice } from '../components/pictures/tellOfLostChoice';
import { useAppDispatch } from '../components/state/hooks';
import { getCurrentRoute, returnToMenuPage, setTopLevelNavigator } from '../navigation/navigationService';
import { startPage } from '../navigation/startPage';
import { RootPages } from './pages';
import { offerRemoteControl } from './remoteControl';

interface RootNavigator {
  readonly root: ComponentType;
}

const THEME = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: PAGE_COLOR } };

/** Keeps the state up to date with the window and with whether anybody looks at the app. */
function followDevice(): void {
  const dispatch = getDispatch();
  // Every screen, from the first one on, lays itself out by it.
  dispatch(computeWindowBreakPoint());
  let callOff = () => {};
  onWindowChange(() => {
    callOff();
    callOff = afterInteractions(() => dispatch(computeWindowBreakPoint()), 25);
  });
  onAppStateChange((state) => dispatch(changeAppState(state)));
}

/** Also while nobody is logged in. */
function useEarlierLogouts(): void {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const finish = () => dispatch(finishLogouts());
    finish();
    return onConnection(finish);
  }, [dispatch]);
}

/** The animation library goes on as the device was at the start, unless it is told. */
function FollowedMotion() {
  const isReduced = useReducedMotion();
  const wasReduced = useReducedMotionAtStart();
  if (isReduced === wasReduced) return null;
  return <ReducedMotionConfig mode={isReduced ? ReduceMotion.Always : ReduceMotion.Never} />;
}

function Root() {
  useEarlierLogouts();
  const [first] = useState(() => startPage(isLoggedIn(getCurrentState()), getStartAddress()));
  return (
    <NavigationContainer
      ref={setTopLevelNavigator}
      theme={THEME}
      documentTitle={{ enabled: false }}
      initialState={{ routes: [first] }}
      onStateChange={() => {
        returnToMenuPage();
        setPageScope(getCurrentRoute()?.name ?? '');
      }}
    >
      <FollowedMotion />
      <RootPages first={first.name} />
    </NavigationContainer>
  );
}

/** The first screen comes before the files for the time without network; they go on to come until the app ends. */
const DOWNLOAD_DELAY = 1000;

let navigator: RootNavigator | undefined;

/**
 * The root navigator, built once per run: each time it is mounted, it opens on the login or on the logged-in area. What the
 * edition replaces, its pages look up when they first show.
 */
export function stackNavigatorSingleton(): RootNavigator {
  if (!navigator) {
    followDevice();
    offerRemoteControl();
    void getDispatch()(tellOfLostChoice());
    afterInteractions(() => {
      getDispatch()(startDownloadProcess()).subscribe();
      getCollator();
    }, DOWNLOAD_DELAY);
    navigator = { root: Root };
  }
  return navigator;
}
