import { nextStamp, now } from '@meridane/core/common/clock';
import { filterValues, without } from '@meridane/core/common/collection';
import { differInContent } from '@meridane/core/progress/arrivals';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { isOtherRun } from '@meridane/core/progress/traits';
import type { ById, ConfirmedMeanwhile } from '@meridane/core/state/status';

/**
 * A queued run once it has been joined with what the server told of it. What came to it has to go out, too, while the
 * copy without it may be on its way.
 */
export function requeued(
  queued: ActiveLesson | undefined,
  joined: ActiveLesson | undefined,
): ActiveLesson | undefined {
  if (!joined || joined === queued) return joined;
  if (queued && !isOtherRun(queued, joined) && !differInContent(queued, joined)) return joined;
  return { ...joined, updateTimeStamp: nextStamp(now(), queued?.updateTimeStamp) };
}

/**
 * The queued copy is not the one that was sent. Its stamp may be the smaller one: the entry can have left its queue in
 * between, and the clock have been set back.
 */
export const isOtherCopy = (queued: number | undefined, sent: number | undefined): boolean =>
  queued !== undefined && queued !== sent;

/** A list, or one record of it, is asked for. */
export const noteList = (known: ConfirmedMeanwhile | undefined, opId: number): ConfirmedMeanwhile => ({
  ...known,
  lastList: opId,
  after: known?.after ?? {},
});

/** A list has arrived. */
export const noteArrival = (known: ConfirmedMeanwhile | undefined, opId: number): ConfirmedMeanwhile => ({
  lastList: known?.lastList ?? opId,
  after: known?.after ?? {},
  lastArrived: Math.max(known?.lastArrived ?? 0, opId),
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
 * yet, and what the user has just made would be gone until the next one. One that a newer list has overtaken says nothing.
 */
export function keepConfirmed<T>(
  listed: ById<T>,
  kept: ById<T>,
  confirmed: ConfirmedMeanwhile | undefined,
  opId: number,
): ById<T> {
  if (opId < (confirmed?.lastArrived ?? 0)) return kept;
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
