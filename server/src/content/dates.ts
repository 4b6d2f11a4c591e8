const START = Date.now();
const DAY = 24 * 3600 * 1000;

/** What has to look recent is dated back from the server's start. */
export const daysAgo = (days: number): string => new Date(START - days * DAY).toISOString();

/** A time of day, so many days after the server's start. */
export function inDays(days: number, hours: number, minutes = 0): string {
  const date = new Date(START + days * DAY);
  date.setHours(hours, minutes, 0, 0);
  return date.toISOString();
}
