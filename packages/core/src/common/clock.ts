const realClock = (): number => Date.now();
let read = realClock;

/** The present moment, in milliseconds since the epoch. Everything that asks for the time asks here. */
export const now = (): number => read();

/** Lets tests stop or move the time; without an argument the real clock runs again. */
export function setClock(clock: () => number = realClock): void {
  read = clock;
}
