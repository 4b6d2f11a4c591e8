// The day that the user sees counts: in universal time it may be another one.

/** Without leading zeros, as people write it. */
export const shownDate = (date: Date): string =>
  `${date.getDate()}/${date.getMonth() + 1}/${date.getFullYear()}`;

export const sentDate = (date: Date): string =>
  [
    String(date.getFullYear()).padStart(4, '0'),
    String(date.getMonth() + 1).padStart(2, '0'),
    String(date.getDate()).padStart(2, '0'),
  ].join('-');

/** Most people who log in are grown up. */
export const eighteenYearsBefore = (date: Date): Date =>
  new Date(date.getFullYear() - 18, date.getMonth(), date.getDate());
