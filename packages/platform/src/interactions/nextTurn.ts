/** A thread that never rests must not hold work back for ever. In milliseconds. */
const LONGEST_WAIT = 100;

/**
 * Yields to the event loop: touches and frames that wait have their turn, and it goes on at once when none do. A phone's
 * timers, however short, wait for a frame: work that stops every few milliseconds would take several times as long.
 */
export const nextTurn = (): Promise<void> =>
  new Promise((resolve) => {
    requestIdleCallback(() => resolve(), { timeout: LONGEST_WAIT });
  });
