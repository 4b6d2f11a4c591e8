import { expect, test } from 'vitest';
import { eighteenYearsBefore, sentDate, shownDate } from './localDate';

test('a date is the one of the user’s own clock, at either end of the day', () => {
  for (const hour of [0, 23]) {
    const date = new Date(2001, 2, 5, hour, 30);
    expect([shownDate(date), sentDate(date)]).toEqual(['5/3/2001', '2001-03-05']);
  }
  expect(sentDate(eighteenYearsBefore(new Date(2026, 11, 26, 4)))).toBe('2008-12-26');
});
