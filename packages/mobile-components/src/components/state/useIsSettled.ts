import { afterInteractions } from '@meridane/platform/interactions';
import { useEffect, useState } from 'react';

/** False until the screen has come to rest once: what is heavy to draw waits for it. */
export function useIsSettled(delay = 0): boolean {
  const [isSettled, setSettled] = useState(false);
  useEffect(() => afterInteractions(() => setSettled(true), delay), [delay]);
  return isSettled;
}
