/** Android runs no timers of an app that was left. The phone's own come from `node:timers`, and go on. */
import { clearTimeout as end, setTimeout as start } from 'node:timers';
import { isIos } from './arguments';

let areHeld = false;
const held = new Map<unknown, () => void>();

export function holdTimers(holds: boolean): void {
  areHeld = holds && !isIos;
  if (areHeld) return;
  for (const task of held.values()) start(task);
  held.clear();
}

Object.assign(globalThis, {
  setTimeout: (task: (...values: unknown[]) => void, delay?: number, ...values: unknown[]) => {
    const run = () => task(...values);
    const timer = start(() => (areHeld ? held.set(timer, run) : run()), delay);
    return timer;
  },
  clearTimeout: (timer?: NodeJS.Timeout) => {
    held.delete(timer);
    end(timer);
  },
});
