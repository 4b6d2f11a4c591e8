/*
 * Gives the app's root component, which shows a loader while the store is made and the boot steps
 * run, and then the navigator. The setup that needs no store happens at once in
 * buildMainAppComponent; the start itself waits for the first mount, which subscribes to it. It
 * ends with a single value, the store together with the navigator's root, which MainAppComponent
 * keeps in its state and draws from. Later mounts share that one start. Once the app is there, the
 * steps that the first screen doesn't wait for follow.
 */
import { setEdition } from '@meridane/core/config/edition';
import type { AppCreationParams } from '@meridane/core/config/records';
import { init } from '@meridane/core/session/session';
import type { AppStore } from '@meridane/core/state/store';
import { useAppTitle } from '@meridane/mobile-components/components/design/useAppTitle';
import { restorePortrait } from '@meridane/mobile-components/components/device/orientation';
import { FailApart } from '@meridane/mobile-components/components/errors/ErrorBoundary';
import { WindowHost } from '@meridane/mobile-components/components/modals/WindowHost';
import { AppLoadingScreen } from '@meridane/mobile-components/frame/AppLoadingScreen';
import { DocumentTitle } from '@meridane/mobile-components/frame/DocumentTitle';
import { GlobalLoadingBar } from '@meridane/mobile-components/frame/GlobalLoadingBar';
import { InAppNotificationHost } from '@meridane/mobile-components/frame/InAppNotificationHost';
import { InactivityWatcher } from '@meridane/mobile-components/frame/InactivityWatcher';
import { ModalHost } from '@meridane/mobile-components/frame/ModalHost';
import { playbackService } from '@meridane/mobile-components/frame/playbackService';
import { Screen } from '@meridane/mobile-components/frame/Screen';
import { SharedDeviceGuards } from '@meridane/mobile-components/frame/SharedDeviceGuards';
import { stackNavigatorSingleton } from '@meridane/mobile-components/frame/stackNavigator';
import { onceInFront } from '@meridane/platform/appState';
import { registerPlaybackService } from '@meridane/platform/audioTrack';
import { afterInteractions } from '@meridane/platform/interactions';
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { concat, defer, type Observable, of, shareReplay } from 'rxjs';
import { boot } from './boot';
import { restoreOriginalXhr } from './debugger';
import { initStore } from './initStore';
import { LATER_BOOT_STEPS } from './steps';

// Registered when the module loads, so that it doesn't depend on a component being mounted.
registerPlaybackService(playbackService);

/**
 * Both come as one value, so the component never has a store without a navigator to draw.
 */
interface RunningApp {
  readonly store: AppStore;
  readonly Root: ComponentType;
}

/** Starts the app at the first subscription; a root component that the phone mounts again finds it running. */
const startOnce = (params: AppCreationParams): Observable<RunningApp> =>
  defer(() => {
    // Made inside the defer, so no store exists before the first mount.
    const store = initStore();
    // The boot emits nothing and catches the errors of its steps, so the second part is reached in
    // any case and gives the only value. The navigator is asked for only then, when the state has
    // been restored. As shareReplay doesn't count its subscribers, a start goes on when the
    // component is unmounted halfway, and a later mount gets the value at once.
    return concat(
      boot(store, params),
      defer(() => of({ store, Root: stackNavigatorSingleton().root })),
    );
  }).pipe(shareReplay(1));

/**
 * A component of its own, so that the hook runs below the Provider. MainAppComponent draws the
 * Provider and has none above it.
 */
function AppTitle({ children }: { readonly children: ReactNode }) {
  return <DocumentTitle title={useAppTitle()}>{children}</DocumentTitle>;
}

interface MainAppProps {
  readonly started: Observable<RunningApp>;
  readonly params: AppCreationParams;
}

/** The loader until the start is over, then the navigator and what lies over all screens. */
function MainAppComponent({ started, params }: MainAppProps) {
  // Undefined means that the start isn't over. A second mount begins with it too, until its effect
  // has received the replayed value.
  const [app, setApp] = useState<RunningApp>();
  // Android turns the activity in front, and each new screen is a new activity.
  useEffect(() => onceInFront(restorePortrait), []);
  useEffect(() => {
    const subscription = started.subscribe(setApp);
    // Ends only the listening of this mount, not the start.
    return () => subscription.unsubscribe();
  }, [started]);

  useEffect(() => {
    // Without a running app there is no store to give to the later steps. A second mount runs them
    // again, so each of them has to bear that.
    if (!app) return;
    return afterInteractions(() => boot(app.store, params, LATER_BOOT_STEPS).subscribe());
  }, [app, params]);

  // There is no Provider around the loader yet, so its colour comes from the launch parameters.
  if (!app) return <AppLoadingScreen loaderColor={params.loaderColor} />;
  return (
    <Provider store={app.store}>
      <AppTitle>
        <GestureHandlerRootView>
          {/* Without them the first screen would wait until the phone has told its notches. */}
          <SafeAreaProvider initialMetrics={initialWindowMetrics}>
            <InactivityWatcher>
              <WindowHost>
                <Screen>
                  <app.Root />
                  <FailApart>
                    <GlobalLoadingBar />
                    <InAppNotificationHost />
                  </FailApart>
                </Screen>
                <ModalHost />
              </WindowHost>
              <SharedDeviceGuards />
            </InactivityWatcher>
          </SafeAreaProvider>
        </GestureHandlerRootView>
      </AppTitle>
    </Provider>
  );
}

/** Sets up what the whole run shares and gives the root component; called once. */
export function buildMainAppComponent(params: AppCreationParams): ComponentType {
  // Goes first, so that whatever follows already finds the phone's own request class in a dev
  // build.
  restoreOriginalXhr(params.appConfig);
  init(params.urlLaunchParams, params.appConfig);
  setEdition(params.appConfig);
  // Made outside of the returned component: inside it, each mount would get a store and a boot of
  // its own.
  const started = startOnce(params);
  return () => <MainAppComponent started={started} params={params} />;
}
