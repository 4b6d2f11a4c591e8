import { now } from '@meridane/core/common/clock';

/**
 * Tells whether a press is the first after so many quiet milliseconds. Every press starts the quiet period again, so
 * that someone who keeps tapping is not heard twice.
 */
export function quietPeriod(): (duration: number) => boolean {
  let last: number | undefined;
  return (duration) => {
    const time = now();
    const elapsed = last === undefined ? duration : time - last;
    last = time;
    // A clock that was set back says nothing about the pause.
    return elapsed < 0 || elapsed >= duration;
  };
}
