import { now } from '../common/clock';

/** Who touches nothing for so long counts as inactive. */
export const INACTIVITY_DURATION = 30_000;

/** Timers stand still while the phone sleeps, and can't count beyond 24 days: none runs longer than this. */
const LONGEST_STEP = 60_000;

interface Watch {
  readonly catchUp: () => void;
  readonly startOver: () => void;
}

/** By the phone's clock, and by one that nobody can set but that may stand still while the phone sleeps. */
interface Moment {
  readonly clock: number;
  readonly steady: number;
}

const momentAgo = (time: number): Moment => ({ clock: now() - time, steady: performance.now() - time });

/** A clock that was set back must not keep a shared phone from asking who is there. */
const timeSince = ({ clock, steady }: Moment): number =>
  Math.max(Math.abs(now() - clock), performance.now() - steady);

/** The last touch or key, or the end of a video or a sound. */
let lastActivity: Moment | undefined;
let mediaInUse = false;
const watches = new Set<Watch>();

export const idleTime = (): number =>
  mediaInUse || lastActivity === undefined ? 0 : timeSince(lastActivity);

/** By the phone's clock, to be stored: the phone ends an app that it doesn't see, and the time goes on. */
export const getLastActivity = (): number | undefined => lastActivity && Math.round(now() - idleTime());

/** Counts on from an activity before the app's start. */
export function resumeIdleTime(lastActivityBefore: number): void {
  lastActivity = momentAgo(Math.abs(now() - lastActivityBefore));
}

/** Does what is overdue: to be called when the phone wakes up. */
export function catchUpOnIdleTime(): void {
  for (const watch of watches) watch.catchUp();
}

export function markActivity(): void {
  // The phone may have slept until this very touch.
  catchUpOnIdleTime();
  lastActivity = momentAgo(0);
  for (const watch of watches) watch.startOver();
}

export function markMediaInUse(used: boolean): void {
  markActivity();
  mediaInUse = used;
}

/** Runs a task once in each period without activity that lasts for the duration; the returned function ends that. */
export function whenIdle(duration: number, task: () => void): () => void {
  // After a start the user counts as inactive until the first touch.
  lastActivity ??= momentAgo(INACTIVITY_DURATION);
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isDone = false;

  const check = () => {
    clearTimeout(timer);
    const left = duration - idleTime();
    if (left > 0) {
      timer = setTimeout(check, Math.min(left, LONGEST_STEP));
    } else {
      isDone = true;
      task();
    }
  };

  const watch: Watch = {
    catchUp: () => {
      if (!isDone && idleTime() >= duration) check();
    },
    startOver: () => {
      if (!isDone) return;
      isDone = false;
      check();
    },
  };
  watches.add(watch);
  check();
  return () => {
    clearTimeout(timer);
    watches.delete(watch);
  };
}
