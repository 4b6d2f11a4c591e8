/** Browsers hold back timers that follow one another, by 4 ms each. Some, and Node, have nothing else. */
export const nextTurn = (): Promise<void> =>
  new Promise((resolve) => {
    if (typeof scheduler === 'undefined') setTimeout(resolve);
    else void scheduler.postTask(() => resolve());
  });
