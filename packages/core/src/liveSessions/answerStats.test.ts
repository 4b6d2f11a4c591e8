/*
 * Checks how answer counts become whole percentages, and how a session's status data decides
 * whether it waits or is paused.
 */
import { expect, it } from 'vitest';
import { getPercentagePerAnswer } from './answerStats';
import { isPaused, isWaiting } from './sessions';

// 29 of 200 comes out just below 14.5 in floating point and rounds down, while 1 of 8 is exactly
// 12.5 and rounds up.
it.each([
  [29, 200, 14],
  [1, 8, 13],
  [2, 3, 67],
  [1, 0, 0],
  [1, undefined, 0],
])('%s answers of %s participants are %s percent', (nb, nbParticipants, percent) => {
  const stats = { _questionId: 'q', nbParticipants, values: [{ val: 0, nb }] };
  expect(getPercentagePerAnswer(stats, 0)).toBe(percent);
  expect(getPercentagePerAnswer(stats, '0')).toBe(0);
});

it.each([
  [undefined, true, false],
  [{ presenterScreen: 'wait' }, true, false],
  [{ presenterScreen: 'question', paused: true }, false, true],
] as const)('a session at %j waits: %s, is paused: %s', (statusData, waits, paused) => {
  const session = { _id: 's', _lessonId: 'l', statusData };
  expect([isWaiting(session), isPaused(session)]).toEqual([waits, paused]);
});
