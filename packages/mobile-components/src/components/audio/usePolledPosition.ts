import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';

/** How often a player's position is read, in milliseconds. */
export const POSITION_INTERVAL = 200;

/** A position that is read at once and then at each interval while `isPolling`; it can also be set. */
export function usePolledPosition(
  getPosition: () => number,
  isPolling: boolean,
  interval = POSITION_INTERVAL,
): readonly [number, (position: number) => void] {
  const [position, setPosition] = useState(0);
  const read = useSteadyHandler(() => setPosition(getPosition()));
  useEffect(() => {
    if (!isPolling) return;
    read();
    const timer = setInterval(read, interval);
    return () => clearInterval(timer);
  }, [isPolling, interval, read]);
  return [position, setPosition];
}
