let read: () => number = Math.random;

/** A uniform number from 0 up to, not including, 1. All draws that a learner sees come from here. */
export const random = (): number => read();

/** Lets tests decide what chance brings; without an argument chance is back. */
export function setRandom(source: () => number = Math.random): void {
  read = source;
}

/** A uniform whole number from `min` to `max`, both included. */
export const randomInteger = (min: number, max: number): number =>
  min + Math.floor(random() * (max - min + 1));

/** A Fisher–Yates shuffle: each order is as likely as any other. */
export function shuffle<T>(entries: readonly T[]): T[] {
  const shuffled: T[] = [];
  entries.forEach((entry, position) => {
    const place = randomInteger(0, position);
    if (place !== position) shuffled[position] = shuffled[place];
    shuffled[place] = entry;
  });
  return shuffled;
}
