import { without } from '@meridane/core/common/collection';
import type { ById } from '@meridane/core/state/status';

/**
 * The stamp of a queued change. It grows with every change, also when two come in one millisecond or when the clock
 * was set back: only the stamp tells a change made during a send from the copy that was sent.
 */
export const nextStamp = (time: number, queued: number | undefined): number =>
  queued === undefined ? time : Math.max(time, queued + 1);

/** The queued copy was changed after the sent one had left. */
export const isNewer = (queued: number | undefined, sent: number | undefined): boolean =>
  queued !== undefined && (sent === undefined || queued > sent);

/**
 * A received list, but for what the server has confirmed since the list was asked for: the list may not know of it
 * yet, and what the user has just made would be gone until the next one.
 */
export function keepConfirmed<T>(listed: ById<T>, kept: ById<T>, confirmed: readonly string[] = []): ById<T> {
  const known = confirmed.filter((key) => Object.hasOwn(kept, key)).map((key) => [key, kept[key]] as const);
  return known.length > 0 ? { ...listed, ...Object.fromEntries(known) } : listed;
}

/** Takes a confirmed entry out of its queue, unless the entry has changed since. */
export function confirm<T>(queue: ById<T>, key: string, hasChanged: (queued: T) => boolean): ById<T> {
  const queued = queue[key];
  return queued === undefined || hasChanged(queued) ? queue : without(queue, [key]);
}
