/*
 * Checks the throttle and the poll against faked time, so that minutes pass without waiting. Each
 * row of calls goes through one guard, since an outcome depends on the calls before it; the poll
 * is driven by advancing the timers and noting when runs start.
 */
import { concat, EMPTY, of, throwError, timer } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { MaxRefresh, pollingOnComplete, type RefreshKey } from './refresh';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

type Call = [second: number, key: RefreshKey | undefined, runs: boolean];

test.each<[string, Call[]]>([
  [
    'calls without a key',
    [
      [0, undefined, true],
      [1, undefined, true],
    ],
  ],
  [
    'the window counts from the last run',
    [
      [0, { since: 'X' }, true],
      [1, { since: 'X' }, false],
      [59, { since: 'X' }, false],
      [61, { since: 'X' }, true],
    ],
  ],
  [
    'a clock that was set back',
    [
      [0, { since: 'X' }, true],
      [-61, { since: 'X' }, true],
    ],
  ],
  [
    'another value',
    [
      [0, { since: 'X' }, true],
      [0, { since: 'Y' }, true],
    ],
  ],
  [
    'less, then more',
    [
      [0, { a: 1, list: [{ b: 2 }, 3] }, true],
      [1, {}, false],
      [2, undefined, false],
      [3, { list: [{ b: 2 }] }, false],
      [4, { c: 1 }, true],
    ],
  ],
])('a refresh is skipped only when it adds nothing: %s', (_, calls) => {
  // The window is twice the given seconds, so 60 here. 59 is skipped and 61 runs, though the call
  // at 59 lies only two seconds back: a skipped call does not renew the window. A clock at -61 is
  // 61 seconds away too, and runs.
  const refresh = MaxRefresh(30);
  const start = Date.now();
  for (const [second, key, runs] of calls) {
    vi.setSystemTime(start + second * 1000);
    const operation = vi.fn(() => of('fresh'));
    const values: string[] = [];
    const done = vi.fn();
    refresh(operation, key).subscribe({ next: (value) => values.push(value), complete: done });
    expect({ second, runs: operation.mock.calls.length > 0, values }).toEqual({
      second,
      runs,
      values: runs ? ['fresh'] : [],
    });
    // A skipped refresh has to complete as well, or whoever waits for its end would hang.
    expect(done).toHaveBeenCalled();
  }
});

describe('a poll', () => {
  test('never overlaps itself and stops during its pause', () => {
    const begin = Date.now();
    const starts: number[] = [];
    const poll = pollingOnComplete({
      observableFn: () => {
        starts.push((Date.now() - begin) / 1000);
        return concat(of('value'), timer(20_000), EMPTY);
      },
      interval: 15_000,
    }).subscribe();
    vi.advanceTimersByTime(80_000);
    // 20 seconds of run and 15 of pause make 35 from start to start.
    expect(starts).toEqual([0, 35, 70]);
    // The third run ends at 90, so at 95 the poll is left 5 seconds into its pause, and the start
    // due at 105 must not come.
    vi.advanceTimersByTime(15_000);
    poll.unsubscribe();
    vi.advanceTimersByTime(100_000);
    expect(starts).toHaveLength(3);
    expect(vi.getTimerCount()).toBe(0);
  });

  test.each([true, false])('after a failure goes on only when told to (%s)', (keepPollingOnError) => {
    const run = vi.fn(() => throwError(() => new Error('refused')));
    const seen: unknown[] = [];
    const poll = pollingOnComplete<string>({
      observableFn: run,
      interval: 1000,
      keepPollingOnError,
    }).subscribe({
      next: (value) => seen.push(value),
      error: (error: Error) => seen.push(error.message),
    });
    vi.advanceTimersByTime(1000);
    // Runs fail at 0 and at 1000, which gives two nulls; without the option the first failure ends
    // the stream.
    expect(seen).toEqual(keepPollingOnError ? [null, null] : ['refused']);
    poll.unsubscribe();
  });
});
