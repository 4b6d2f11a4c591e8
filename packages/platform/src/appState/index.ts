import { AppState, type AppStateStatus } from 'react-native';

/** Nothing of the app can be seen. An iPhone is "inactive" before, and also under its notifications. */
export const isInBackground = (): boolean => AppState.currentState === 'background';

/** Calls the listener at each change, until the returned function is called. */
export function onAppStateChange(listener: (state: AppStateStatus) => void): () => void {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}

/** Calls once the app is in front: now, or when it comes there, unless the returned function is called before. */
export function onceInFront(act: () => void): () => void {
  if (AppState.currentState === 'active') {
    act();
    return () => undefined;
  }
  const release = onAppStateChange((state) => {
    if (state !== 'active') return;
    release();
    act();
  });
  return release;
}
