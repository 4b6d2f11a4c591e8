const START = Date.now();
const DAY = 24 * 3600 * 1000;

/** What has to look recent is dated back from the server's start. */
export const daysAgo = (days: number): string => new Date(START - days * DAY).toISOString();
