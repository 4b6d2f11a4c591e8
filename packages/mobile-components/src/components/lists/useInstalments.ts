import { useEffect, useState } from 'react';

/**
 * Progressive rendering: how many parts of a page to draw by now, the first screen at once, then so many more in each
 * frame, so that a touch never waits for all of them.
 */
export function useInstalments(total: number, first: number, step = 1): number {
  const [drawn, setDrawn] = useState(first);
  useEffect(() => {
    if (drawn >= total) return;
    // No transition: each of the many changes of the state after a start would make it begin anew.
    const frame = requestAnimationFrame(() => setDrawn(drawn + step));
    return () => cancelAnimationFrame(frame);
  }, [drawn, total, step]);
  return drawn;
}
