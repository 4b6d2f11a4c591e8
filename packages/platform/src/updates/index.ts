import { isEnabled, reloadAsync, useUpdates } from 'expo-updates';
import { type ComponentType, createElement, useEffect } from 'react';
import { AppState, Platform } from 'react-native';
import { reportException } from '../crashReporting';

/** Which code runs, where updates come over the air. */
export { updateId } from 'expo-updates';

/** Says whether the app may restart now, once it is ready for it. */
type PrepareRestart = () => Promise<boolean>;

/** Installs a downloaded update when the user comes back to the app, or at a later return if that would disturb. */
function useInstallOnResume(prepareRestart: PrepareRestart): void {
  const { isUpdatePending } = useUpdates();
  useEffect(() => {
    if (!isUpdatePending) return;
    let wasAway = false;
    const install = async () => {
      if (await prepareRestart()) await reloadAsync();
    };
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') wasAway = true;
      else if (state === 'active' && wasAway) install().catch(reportException);
    });
    return () => subscription.remove();
  }, [isUpdatePending, prepareRestart]);
}

/**
 * The root component with updates over the air. On Android the service alone does all: it looks for an update at the
 * start and installs it at the next one.
 */
export function withUpdates<P extends object>(
  Root: ComponentType<P>,
  prepareRestart: PrepareRestart,
): ComponentType<P> {
  if (!isEnabled || Platform.OS !== 'ios') return Root;
  return function UpdatedRoot(props) {
    useInstallOnResume(prepareRestart);
    return createElement(Root, props);
  };
}
