import { filterValues, without } from '@meridane/core/common/collection';
import type { ById, ConfirmedMeanwhile } from '@meridane/core/state/status';

/**
 * The stamp of a queued change. It grows with every change, also when two come in one millisecond or when the clock
 * was set back: only the stamp tells a change made during a send from the copy that was sent.
 */
export const nextStamp = (time: number, queued: number | undefined): number =>
  queued === undefined ? time : Math.max(time, queued + 1);

/**
 * The queued copy is not the one that was sent. Its stamp may be the smaller one: the entry can have left its queue in
 * between, and the clock have been set back.
 */
export const isOtherCopy = (queued: number | undefined, sent: number | undefined): boolean =>
  queued !== undefined && queued !== sent;

/** A list, or one record of it, is asked for. */
export const noteList = (known: ConfirmedMeanwhile | undefined, opId: number): ConfirmedMeanwhile => ({
  lastList: opId,
  after: known?.after ?? {},
});

/** The server has confirmed a record, or told of it. */
export const noteConfirmed = (
  known: ConfirmedMeanwhile | undefined,
  key: string,
): ConfirmedMeanwhile | undefined =>
  !known || known.after[key] === known.lastList
    ? known
    : { ...known, after: { ...known.after, [key]: known.lastList } };

/** The server has confirmed the record since that request was made, whose answer may not know of it yet. */
export const isConfirmedSince = (
  confirmed: ConfirmedMeanwhile | undefined,
  key: string,
  opId: number,
): boolean => (confirmed?.after[key] ?? -1) >= opId;

/**
 * A received list, but for what the server has confirmed since this list was asked for: the list may not know of it
 * yet, and what the user has just made would be gone until the next one.
 */
export function keepConfirmed<T>(
  listed: ById<T>,
  kept: ById<T>,
  confirmed: ConfirmedMeanwhile | undefined,
  opId: number,
): ById<T> {
  const newer = filterValues(kept, (_, key) => isConfirmedSince(confirmed, key, opId));
  return { ...listed, ...newer };
}

/** What only the device knows of a record. */
const OWN_FIELDS = ['cid', 'updateTimeStamp', 'transmitted'];

/** The server's copy of what was sent. What it leaves out stays as it was sent, or the next change would lack it. */
export function completeWith<T extends object>(sent: T, stored: T): T {
  const lacking = Object.entries(sent).filter(
    ([name]) => !OWN_FIELDS.includes(name) && (Reflect.get(stored, name) ?? null) === null,
  );
  return lacking.length > 0 ? { ...stored, ...Object.fromEntries(lacking) } : stored;
}

/** Takes a confirmed entry out of its queue, unless the entry has changed since. */
export function confirm<T>(queue: ById<T>, key: string, hasChanged: (queued: T) => boolean): ById<T> {
  const queued = queue[key];
  return queued === undefined || hasChanged(queued) ? queue : without(queue, [key]);
}
