/** See the phone's module. A browser doesn't tell one connection from another. */
export function onConnection(listener: () => void): () => void {
  window.addEventListener('online', listener);
  return () => window.removeEventListener('online', listener);
}
