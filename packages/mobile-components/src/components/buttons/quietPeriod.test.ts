/*
 * Feeds `quietPeriod` presses at set times and checks which ones it lets through.
 */
import { setClock } from '@meridane/core/common/clock';
import { afterEach, expect, test } from 'vitest';
import { quietPeriod } from './quietPeriod';

afterEach(() => setClock());

// The quiet time is 1000: the press at 1500 is unheard, as it comes only 900 after the unheard one
// at 600.
test.each([
  { presses: [0, 600, 1500], heard: [0] },
  { presses: [0, 1200], heard: [0, 1200] },
  // The phone's clock was set back by an hour in between.
  { presses: [3_600_000, 500], heard: [3_600_000, 500] },
])('presses at $presses are heard at $heard', ({ presses, heard }) => {
  const isFirst = quietPeriod();
  const counted = presses.filter((time) => {
    setClock(() => time);
    return isFirst(1000);
  });
  expect(counted).toEqual(heard);
});
