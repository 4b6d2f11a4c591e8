import { runsToStore } from '@meridane/core/progress/keptApart';
import { getKeptAside, type StateWriter } from '@meridane/core/state/persistence';
import type { StoredState } from '@meridane/core/state/restore';
import type { RootState, SliceKey } from '@meridane/core/state/rootState';
import { reportException } from '@meridane/platform/crashReporting';
import { saveSecrets, secretsOf, withoutSecrets } from './secrets';
import type { StateLog } from './stateLog';

/** What is stored: slices, and beside them what is kept for later. */
export type Stored = StoredState & {
  readonly keptAside?: ReturnType<typeof getKeptAside>;
  /** The version of the app that has read or made all of it. */
  readonly version?: string;
};

export interface WriterConfig {
  /** The slices that are written. */
  readonly slices: readonly SliceKey[];
  /** At most one write in this time, in milliseconds. */
  readonly interval: number;
  readonly version: string;
}

interface Start {
  readonly state: RootState;
  /** Something that is stored could not be read. */
  readonly isIncomplete: boolean;
}

export function createWriter(
  log: StateLog,
  { slices, interval, version }: WriterConfig,
  start: Start,
): StateWriter {
  let seen = start.state;
  let isPending = false;
  let isStopped = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let queue = Promise.resolve();
  // What could not be read stays as it is, for the next start, unless somebody logs in.
  let isHeld = start.isIncomplete;
  let secrets = start.isIncomplete ? secretsOf(seen) : undefined;
  // The log only grows: what a user who has left made stays readable until it is written anew. The last run may have
  // ended before that.
  let hasTraces = !!log.restored && !seen.userProfile._id;
  let hasReported = false;
  let failures = 0;

  /** A full disk refuses every write. */
  const reportOnce = (error: unknown): void => {
    if (!hasReported) reportException(error);
    hasReported = true;
  };

  const write = async (): Promise<void> => {
    isHeld &&= !seen.userProfile.token;
    if (!isPending || isHeld || isStopped) return;
    const open = withoutSecrets(seen);
    const lessonsActive = { ...seen.lessonsActive, lessonsActive: runsToStore(seen.lessonsActive) };
    const stored: Stored = {
      ...Object.fromEntries(slices.map((key) => [key, key === 'lessonsActive' ? lessonsActive : open[key]])),
      keptAside: getKeptAside(),
      version,
    };
    const current = secretsOf(seen);
    const wipes = hasTraces;
    isPending = false;
    hasTraces = false;
    // The secrets go first: a user without a token is logged out at the next start, never another one let in.
    await saveSecrets(current, secrets).then(() => {
      secrets = current;
    }, reportOnce);
    try {
      await log.write(stored, reportOnce);
      failures = 0;
      if (wipes) await log.forgetPast();
    } catch (error) {
      reportOnce(error);
      failures += 1;
      hasTraces ||= wipes;
      writeSoon();
    }
  };

  const flush = (): Promise<void> => {
    clearTimeout(timer);
    timer = undefined;
    queue = queue.then(write).catch(reportOnce);
    return queue.then(log.atRest);
  };

  const writeSoon = (): void => {
    isPending = true;
    if (!isStopped) timer ??= setTimeout(flush, interval);
  };

  const update = (state: RootState): void => {
    const { userProfile } = seen;
    seen = state;
    hasTraces ||= !!userProfile._id && userProfile._id !== state.userProfile._id;
    writeSoon();
    // In the background timers stand still, and the phone ends the app without a word.
    if (state.appContextNatif.appState !== 'active') void flush();
  };

  const stop = (): void => {
    clearTimeout(timer);
    isStopped = true;
  };

  return { update, flush, countFailures: () => failures, stop };
}
