import { isEnabled, reloadAsync, useUpdates } from 'expo-updates';
import { type ComponentType, createElement, useEffect } from 'react';
import { AppState, Platform } from 'react-native';
import { reportException } from '../crashReporting';

/** Installs a downloaded update when the user comes back to the app. */
function useInstallOnResume(): void {
  const { isUpdatePending } = useUpdates();
  useEffect(() => {
    if (!isUpdatePending) return;
    let wasAway = false;
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') wasAway = true;
      else if (state === 'active' && wasAway) reloadAsync().catch(reportException);
    });
    return () => subscription.remove();
  }, [isUpdatePending]);
}

/**
 * The root component with updates over the air. On Android the service alone does all: it looks for an update at the
 * start and installs it at the next one.
 */
export function withUpdates<P extends object>(Root: ComponentType<P>): ComponentType<P> {
  if (!isEnabled || Platform.OS !== 'ios') return Root;
  return function UpdatedRoot(props) {
    useInstallOnResume();
    return createElement(Root, props);
  };
}
