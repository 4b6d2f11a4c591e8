import { addNetworkStateListener } from 'expo-network';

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
