import { formatDate } from '@meridane/core/i18n/dates';

// The day that the user sees counts: in universal time it may be another one.

/** Without leading zeros, as people write it. */
export const shownDate = (date: Date): string => formatDate(date, 'D/M/YYYY');

export const sentDate = (date: Date): string => formatDate(date, 'YYYY-MM-DD');

/** Most people who log in are grown up. */
export const eighteenYearsBefore = (date: Date): Date =>
  new Date(date.getFullYear() - 18, date.getMonth(), date.getDate());
