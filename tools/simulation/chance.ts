/** A seeded random number generator. */
export interface Chance {
  /** A whole number from 0 up to, not including, `end`. */
  readonly below: (end: number) => number;
  /**
   * 0 never happens and 1 always does, since the draws lie from 0 up to, but not including, 1.
   */
  readonly happens: (probability: number) => boolean;
  /**
   * An entry listed twice comes up twice as often; an empty list gives undefined.
   */
  readonly pick: <T>(entries: readonly T[]) => T;
}

/**
 * The same seed gives the same sequence, which makes a failure repeatable.
 */
export function seededChance(seed: number): Chance {
  let state = seed >>> 0;
  const next = (): number => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const below = (end: number) => Math.floor(next() * end);
  return {
    below,
    happens: (probability) => next() < probability,
    pick: (entries) => entries[below(entries.length)],
  };
}
