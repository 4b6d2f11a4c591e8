/** What a played phone takes, for the stories that measure it. */
import { openSync, readSync } from 'node:fs';

export const meter = {
  /** How many bytes the app has written to files: those of its state, above all. Downloads come another way. */
  written: 0,
};

const ofThread = process.platform === 'linux' ? openSync('/proc/thread-self/schedstat', 'r') : undefined;
const text = Buffer.alloc(100);

/** The processor's time in milliseconds. Only Linux tells that of the app's thread from that of the engine's others. */
export function threadTime(): number {
  if (ofThread === undefined) {
    const { user, system } = process.cpuUsage();
    return (user + system) / 1000;
  }
  const length = readSync(ofThread, text, 0, text.length, 0);
  return Number.parseInt(text.toString('latin1', 0, length), 10) / 1e6;
}

let timeApart = 0;

/** Does what isn't the app's work, or on a phone that of another thread: its time doesn't count. */
export function apart<T>(work: () => T): T {
  const start = threadTime();
  const result = work();
  timeApart += threadTime() - start;
  return result;
}

/** The processor's time that the app has taken in its thread, in milliseconds. */
export const processorTime = (): number => threadTime() - timeApart;
