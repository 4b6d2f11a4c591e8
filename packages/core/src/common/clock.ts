const realClock = (): number => Date.now();
const realSteadyClock = (): number => performance.now();
let read = realClock;
let readSteady = realSteadyClock;

/** The present moment, in milliseconds since the epoch. Everything that asks for the time asks here. */
export const now = (): number => read();

/** Milliseconds by a monotonic clock, which nobody can set: only the difference of two readings means something. */
export const steadyTime = (): number => readSteady();

/**
 * Lets tests stop or move the time; without an argument the real clock runs again. A second clock tells how much time
 * passes in truth, while somebody corrects the first.
 */
export function setClock(clock: () => number = realClock, steady = clock): void {
  read = clock;
  readSteady = steady === realClock ? realSteadyClock : steady;
}

/**
 * The stamp of a later version of something: it grows also when two come in one millisecond or when the clock was set
 * back. Only the stamp tells which of two versions is the later one, on this device and between devices.
 */
export const nextStamp = (time: number, before: number | undefined): number =>
  before === undefined ? time : Math.max(time, before + 1);
