/*
 * Checks when an idle task comes, by moving two kinds of time. Advancing the fake timers moves the
 * app's clock along with the timers, while `sleep` moves that clock alone, as when a phone sleeps.
 * The activity module keeps its state from one test to the next, so each test starts with a fresh
 * activity and ends by removing its watch.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { setClock } from '../common/clock';
import { catchUpOnIdleTime, markActivity, markMediaInUse, whenIdle } from './activity';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
let slept = 0;
let stop = () => {};
const task = vi.fn();

/** Time goes by, but the phone's timers stand still. */
const sleep = (duration: number) => {
  slept += duration;
};

beforeEach(() => {
  vi.useFakeTimers();
  slept = 0;
  setClock(() => Date.now() + slept);
  // This also marks an activity, so it has to follow `setClock`: the moment is then taken by this
  // test's clock.
  markMediaInUse(false);
  task.mockClear();
});

afterEach(() => {
  // Goes before the return to real timers, because the watch's timeout belongs to the fake ones.
  stop();
  setClock();
  vi.useRealTimers();
});

it('comes once when the time since the last touch is over, and again after the next touch', () => {
  stop = whenIdle(10 * MINUTE, task);
  vi.advanceTimersByTime(9 * MINUTE);
  markActivity();
  vi.advanceTimersByTime(10 * MINUTE - 1);
  expect(task).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  vi.advanceTimersByTime(30 * MINUTE);
  expect(task).toHaveBeenCalledTimes(1);
  markActivity();
  vi.advanceTimersByTime(10 * MINUTE);
  expect(task).toHaveBeenCalledTimes(2);
});

it('counts the time that the phone slept, also when a touch wakes it', () => {
  stop = whenIdle(10 * MINUTE, task);
  sleep(11 * MINUTE);
  // Catches up first: 11 idle minutes exceed 10, so the task runs before the touch starts a new
  // period.
  markActivity();
  expect(task).toHaveBeenCalledTimes(1);
  sleep(11 * MINUTE);
  catchUpOnIdleTime();
  expect(task).toHaveBeenCalledTimes(2);
  markActivity();
  expect(task).toHaveBeenCalledTimes(2);
});

it.each([
  ['by a day while the phone sleeps', DAY, 0],
  ['by some minutes', 5 * MINUTE, 5 * MINUTE],
])('comes in time when the clock is set back %s', (_name, back, rest) => {
  stop = whenIdle(10 * MINUTE, task);
  vi.advanceTimersByTime(5 * MINUTE);
  // A day back makes the difference 1435 minutes, which is overdue at once. Five minutes back
  // makes it 0, and only the steady clock still reaches 10 after the remaining five.
  sleep(-back);
  vi.advanceTimersByTime(rest);
  catchUpOnIdleTime();
  expect(task).toHaveBeenCalledTimes(1);
});

it('never comes while a video plays, and counts from its end', () => {
  stop = whenIdle(10 * MINUTE, task);
  markMediaInUse(true);
  vi.advanceTimersByTime(60 * MINUTE);
  markMediaInUse(false);
  vi.advanceTimersByTime(10 * MINUTE - 1);
  expect(task).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(task).toHaveBeenCalledTimes(1);
});

it('waits for longer than a timer can count', () => {
  stop = whenIdle(30 * DAY, task);
  // A single timeout of 30 days would overflow and fire at once; the wait is made of steps of a
  // minute at most.
  vi.advanceTimersByTime(30 * DAY - 1);
  expect(task).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(task).toHaveBeenCalledTimes(1);
});
