import { expect, it } from 'vitest';
import { formatTime, formatTimeWithMs } from './formatTime';

it.each([
  [59_999, '00:59', '00:00:59.900'],
  [65_000, '01:05', '00:01:05.000'],
  [3_723_456, '62:03', '01:02:03.400'],
  [86_400_000, '1440:00', '00:00:00.000'],
  [Number.NaN, '00:00', '00:00:00'],
  ['12', '00:00', '00:00:00'],
])('writes %s ms as %s and %s', (ms, short, long) => {
  expect([formatTime(ms), formatTimeWithMs(ms)]).toEqual([short, long]);
});
