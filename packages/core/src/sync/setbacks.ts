import { now } from '../common/clock';
import { saysTheSame } from '../common/merge';
import type { Thunk } from '../state/store';

// Exponential backoff: what didn't get through pauses, each time for longer, until it changes.

/** In milliseconds. Shorter than the pause between two passes, so that the next one tries again. */
const FIRST_PAUSE = 2000;

/** What stands for the way to the server among the setbacks. */
export const WAY = 'way';

interface Growth {
  /** How many times as long each pause is as the one before. */
  readonly factor: number;
  /** In milliseconds. */
  readonly longest: number;
}

interface Setback {
  /** What failed, as it was then. */
  readonly record: unknown;
  /** How often in a row; not at all if it may have failed for another's fault. */
  readonly failures: number;
  readonly time: number;
  readonly turn: number;
}

interface Keyed {
  readonly key: string;
}

class Setbacks {
  private readonly known = new Map<string, Setback>();
  private readonly growth: Growth;
  private turns = 0;

  constructor(growth: Growth) {
    this.growth = growth;
  }

  add(key: string, record: unknown, isOwnFault = true): void {
    const before = this.known.get(key);
    const failures = before && saysTheSame(before.record, record) ? before.failures : 0;
    this.turns += 1;
    this.known.set(key, { record, failures: failures + Number(isOwnFault), time: now(), turn: this.turns });
  }

  forget(key: string): void {
    this.known.delete(key);
  }

  /** Whatever has failed may go out at once, and its pauses begin anew. */
  endPauses(): void {
    for (const [key, setback] of this.known) this.known.set(key, { ...setback, failures: 0 });
  }

  has(key: string): boolean {
    return this.known.has(key);
  }

  isPausing(key: string, record: unknown): boolean {
    const setback = this.known.get(key);
    if (!setback || setback.failures === 0) return false;
    const passed = now() - setback.time;
    const { factor, longest } = this.growth;
    const pause = Math.min(longest, FIRST_PAUSE * factor ** (setback.failures - 1));
    // A clock that was set back must not make it longer.
    return passed >= 0 && passed < pause && saysTheSame(setback.record, record);
  }

  /** Puts what has failed behind the others, the latest last. */
  readonly latestLast = (one: Keyed, other: Keyed): number =>
    (this.known.get(one.key)?.turn ?? 0) - (this.known.get(other.key)?.turn ?? 0);
}

export type { Setbacks };

const ofEachStore = (growth: Growth): (() => Thunk<Setbacks>) => {
  const ofStores = new WeakMap<object, Setbacks>();
  return () => (_dispatch, getState) => {
    const setbacks = ofStores.get(getState) ?? new Setbacks(growth);
    ofStores.set(getState, setbacks);
    return setbacks;
  };
};

/** Those of this run of the app. */
export const getSetbacks = ofEachStore({ factor: 2, longest: 300_000 });

/** Those of files that went up as a whole for nothing. Nobody ends their pauses early: each try costs the user as much data. */
export const getCostlySetbacks = ofEachStore({ factor: 4, longest: 3_600_000 });
