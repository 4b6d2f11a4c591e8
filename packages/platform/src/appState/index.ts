import { AppState, type AppStateStatus } from 'react-native';

/** Calls the listener at each change, until the returned function is called. */
export function onAppStateChange(listener: (state: AppStateStatus) => void): () => void {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}
