import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

/**
 * Calls the listener when the phone gets a connection, or another one than it had, until the returned function is
 * called. What it connects to may still lead nowhere.
 */
export function onConnection(listener: () => void): () => void {
  let known: string | undefined;
  const subscription = addNetworkStateListener(({ isConnected, type }) => {
    const current = isConnected ? String(type) : undefined;
    if (current && current !== known) listener();
    known = current;
  });
  return () => subscription.remove();
}

/** Tells whether the phone has a connection, now and at each change, until the returned function is called. */
export function followConnection(listener: (isConnected: boolean) => void): () => void {
  let isAwaited = true;
  const tell = ({ isConnected = true }: NetworkState) => {
    isAwaited = false;
    listener(isConnected);
  };
  const subscription = addNetworkStateListener(tell);
  // A change may be faster than the first answer.
  getNetworkStateAsync().then(
    (state) => isAwaited && tell(state),
    () => undefined,
  );
  return () => {
    isAwaited = false;
    subscription.remove();
  };
}
