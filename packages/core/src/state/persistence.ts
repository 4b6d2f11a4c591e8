import type { StoredState } from './restore';
import type { RootState } from './rootState';
import type { ById } from './status';
import { getCurrentState } from './store';

/** What keeps the state across restarts; the app registers it at its start. */
export interface StateWriter {
  /** Takes note of the state; it is written within the write interval. */
  readonly update: (state: RootState) => void;
  /** Writes at once what is pending. */
  readonly flush: () => Promise<void>;
  /** How many writes have failed since the last one that didn't. */
  readonly countFailures: () => number;
  /** Writes nothing any more. */
  readonly stop: () => void;
}

let writer: StateWriter | undefined;

export function setStateWriter(next: StateWriter | undefined): void {
  writer?.stop();
  writer = next;
}

/** Without a writer (not started yet, or a launch that stores nothing) these two do nothing. */
export const updatePersitedData = (): void => writer?.update(getCurrentState());

export async function fastUpdatePersitedData(): Promise<void> {
  updatePersitedData();
  await writer?.flush();
}

export const countFailedWrites = (): number => writer?.countFailures() ?? 0;

/** A disk that has refused so many writes will not take the next: the server is the only place left. */
const HOPELESS_WRITES = 20;

/** Whether the server may hear of what the app must not forget after that. */
export const isStored = (): boolean => countFailedWrites() === 0 || countFailedWrites() >= HOPELESS_WRITES;

/**
 * Parts of slices that are kept for later: stored with the state, but in no slice, so that no screen reads them. What
 * is set in the same task as a dispatch is stored in the same write as its outcome.
 */
let keptAside: ById<StoredState> = {};

export const getKeptAside = (): ById<StoredState> => keptAside;

export function setKeptAside(next: ById<StoredState>): void {
  keptAside = next;
  updatePersitedData();
}
