import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

const listeners = new Set<() => void>();
let watch: { readonly remove: () => void } | undefined;

/** The phone tells of a connection again and again, also when nothing has changed. */
function watchConnection() {
  let known: string | undefined;
  return addNetworkStateListener(({ isConnected, type }) => {
    const current = isConnected ? String(type) : undefined;
    const isNew = current && current !== known;
    known = current;
    if (isNew) for (const listener of [...listeners]) listener();
  });
}

/**
 * Calls the listener when the phone gets a connection, or another one than it had, until the returned function is
 * called. What it connects to may still lead nowhere.
 */
export function onConnection(listener: () => void): () => void {
  listeners.add(listener);
  watch ??= watchConnection();
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    watch?.remove();
    watch = undefined;
  };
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
