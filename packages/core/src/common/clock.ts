const realClock = (): number => Date.now();
let read = realClock;

/** The present moment, in milliseconds since the epoch. Everything that asks for the time asks here. */
export const now = (): number => read();

/** Lets tests stop or move the time; without an argument the real clock runs again. */
export function setClock(clock: () => number = realClock): void {
  read = clock;
}

/**
 * The stamp of a later version of something: it grows also when two come in one millisecond or when the clock was set
 * back. Only the stamp tells which of two versions is the later one, on this device and between devices.
 */
export const nextStamp = (time: number, before: number | undefined): number =>
  before === undefined ? time : Math.max(time, before + 1);
