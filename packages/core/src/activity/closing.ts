import type { ById } from '../state/status';
import type { UserActivityRecord } from './records';

type Activities = ById<UserActivityRecord>;

const timeSince = ({ startDate, steadyStart }: UserActivityRecord, time: number, steady?: number): number =>
  steady === undefined || steadyStart === undefined
    ? time - new Date(startDate).getTime()
    : Math.round(steady - steadyStart);

/** Closes what is open and keeps what waits to be sent; the server's copies go. */
export function closed(activities: Activities, time: number, steady?: number): Activities {
  const kept: Record<string, UserActivityRecord> = {};
  for (const [key, activity] of Object.entries(activities)) {
    if (activity.toCreate && activity.duration) kept[key] = activity;
    else if (!activity.duration) {
      // At 0 it would count as open, and get all the time until the next closing; below 0 it would never be sent.
      const duration = Math.max(1, timeSince(activity, time, steady));
      const { steadyStart: _, ...record } = activity;
      kept[key] = { ...record, duration, toCreate: true };
    }
  }
  return kept;
}
