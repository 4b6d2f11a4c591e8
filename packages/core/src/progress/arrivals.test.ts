/*
 * Checks how `takeIn` settles what a device holds of one lesson's runs against runs that arrive
 * from the server. Each row of the table gives the state before, the arrivals and the outcome, and
 * one shared body runs them all. Runs are told apart by `clientId`, so the outcome names just
 * that, plus the questions answered in the run that waits to be sent. The body then feeds the same
 * arrivals in a second time, because the server may repeat itself.
 */
import { expect, it } from 'vitest';
import { type HeldRuns, takeIn } from './arrivals';
import type { ActiveLesson } from './records';

/**
 * The time is the place in the list, not a property of the question: `b` ends at 1 in `given('a',
 * 'b')` but at 0 in `given('b')`.
 */
const given = (...ids: string[]) =>
  ids.map((_questionId, i) => ({ _questionId, values: [1], endTimeStamp: i }));

/** A run that the server has numbered, or one that only this device knows. */
const run = (clientId: string, attemptNumber?: number, more: Partial<ActiveLesson> = {}): ActiveLesson => ({
  _lessonId: 'l',
  clientId,
  answers: [],
  ...(attemptNumber && {
    _id: clientId,
    attemptNumber,
    startDate: `2026-0${attemptNumber}-01`,
    lastDate: `2026-0${attemptNumber}-20`,
  }),
  ...more,
});
const done = { achieved: 100, answers: given('a', 'b') };
const begun = { answers: given('a') };
/**
 * Without values the question counts as shown but not answered, so `unite` leaves it out when it
 * carries a twin's answers over.
 */
const shownAt = (startTimeStamp: number) => ({ answers: [{ _questionId: 'a', values: [], startTimeStamp }] });
const putAside = { archived: true };

/**
 * An outcome that a row leaves out is still checked: without `stored`, `queued` or `rival`, the
 * device must hold no such run afterwards.
 */
interface Case {
  readonly held?: Partial<HeldRuns>;
  readonly arrived: readonly ActiveLesson[];
  readonly isHistory?: boolean;
  readonly stored?: string;
  /** What waits to be sent, with the questions that it answers. */
  readonly queued?: readonly [clientId: string, ...questions: string[]];
  /** The other run, which the history is to tell of. */
  readonly rival?: string;
}

// Each name completes the title at the end of the table. Where two devices began the lesson, `x`
// arrives with an answer to `a` while the unsent `y` has one to `b`: `x` becomes the stored run,
// and `unite` adds `a` to `y`, which keeps its own `clientId` and waits with both. Where an empty
// `y` arrives beside a finished `x`, the first rank in `inOrder` decides, 1 against 0, before the
// higher attempt number of `y` is looked at; `y` is then kept as the rival, since this was not the
// history.
it.each<[string, Case]>([
  ['a run that is new here', { arrived: [run('x', 1)], stored: 'x' }],
  [
    'the answers of both devices, which go out',
    {
      held: { stored: run('x', 1), queued: run('x', undefined, { answers: given('b') }) },
      arrived: [run('x', 1, done)],
      stored: 'x',
      queued: ['x', 'a', 'b'],
    },
  ],
  [
    'a finished run in place of one that was just opened',
    { held: { queued: run('y') }, arrived: [run('x', 1, done)], stored: 'x' },
  ],
  [
    'one run where two devices began the lesson',
    {
      held: { queued: run('y', undefined, { answers: given('b') }) },
      arrived: [run('x', 1, begun)],
      stored: 'x',
      queued: ['y', 'a', 'b'],
    },
  ],
  [
    'a finished run beside one that still has to reach the server',
    {
      held: { queued: run('y', undefined, begun) },
      arrived: [run('x', 1, done)],
      stored: 'x',
      queued: ['y', 'a'],
    },
  ],
  [
    'no empty run in place of a finished one, until the history has told of a retry',
    { held: { stored: run('x', 1, done) }, arrived: [run('y', 2)], stored: 'x', rival: 'y' },
  ],
  [
    'the only run that was not put aside, though the server heard of it before it heard of that',
    {
      held: { stored: run('x', 1) },
      arrived: [run('x', 1, { ...done, ...putAside }), run('y', 1)],
      isHistory: true,
      stored: 'y',
    },
  ],
  [
    'the run that the learner is in, until the history has told of the other',
    {
      held: { stored: run('x', 1, { answers: given('b') }), shown: run('y') },
      arrived: [run('y', 2, begun)],
      stored: 'y',
      rival: 'x',
    },
  ],
  [
    'the retry that another device has made',
    {
      held: { stored: run('x', 1, done), rival: run('y', 2) },
      arrived: [run('x', 1, { ...done, ...putAside }), run('y', 2)],
      isHistory: true,
      stored: 'y',
    },
  ],
  [
    'the finished run for good, where nobody has put it aside',
    {
      held: { stored: run('x', 1, done), rival: run('y', 2) },
      arrived: [run('x', 1, done), run('y', 2)],
      isHistory: true,
      stored: 'x',
    },
  ],
  [
    'the retry made here, whatever an old list says',
    {
      held: { stored: run('y'), queued: run('y'), archived: [run('x', 2, done)] },
      arrived: [run('x', 2, done), run('w', 1, done)],
      stored: 'y',
      queued: ['y'],
    },
  ],
  [
    'the retry made here, beside what another device has finished since',
    {
      held: { stored: run('y'), queued: run('y'), archived: [run('x', 1, done)] },
      arrived: [run('z', 2, done)],
      stored: 'z',
      queued: ['y'],
    },
  ],
  [
    'the retry also when the old run is confirmed late',
    {
      held: { queued: run('y'), archived: [run('x', undefined, done)] },
      arrived: [run('x', 1, done)],
      queued: ['y'],
    },
  ],
  [
    'the retry made here, with nothing of a run that was left, though a change of organisation has taken all but the queues',
    {
      held: { queued: run('z', undefined, begun), archived: [run('y', 1, done)] },
      arrived: [run('x', 1, { answers: given('b') }), run('y', 1, done)],
      queued: ['z', 'a'],
    },
  ],
  [
    'two begun runs that both reached the server, as one',
    {
      held: { stored: run('y', 2, begun), rival: run('x', 1) },
      arrived: [run('x', 1, { answers: given('b') }), run('y', 2, begun)],
      isHistory: true,
      stored: 'y',
      queued: ['y', 'a', 'b'],
    },
  ],
  [
    'nothing new where a question was only shown in the other one, too',
    {
      held: { stored: run('y', 2, shownAt(2)), rival: run('x', 1) },
      arrived: [run('x', 1, shownAt(1)), run('y', 2, shownAt(2))],
      isHistory: true,
      stored: 'y',
    },
  ],
  [
    'nothing of an earlier run in one that was begun on purpose',
    {
      held: { stored: run('z', 2, begun), rival: run('y', 1) },
      arrived: [
        run('x', 1, { ...done, ...putAside }),
        run('y', 1, { answers: given('b') }),
        run('z', 2, begun),
      ],
      isHistory: true,
      stored: 'z',
    },
  ],
  [
    'the last answers of a run that was put aside elsewhere, which still go out',
    {
      held: { stored: run('x', 1, begun), queued: run('x', 1, { answers: given('a', 'b') }) },
      arrived: [run('x', 1, { ...begun, ...putAside }), run('y', 2)],
      isHistory: true,
      stored: 'y',
      queued: ['x', 'a', 'b'],
    },
  ],
  [
    'no answers of the new run in one that was put aside elsewhere, and whose number has yet to arrive',
    {
      held: { queued: run('x', undefined, begun) },
      arrived: [run('x', 1, { ...begun, ...putAside }), run('y', 2, { answers: given('c') })],
      isHistory: true,
      stored: 'y',
      queued: ['x', 'a'],
    },
  ],
  [
    'the run of a live session as it is',
    {
      held: { queued: run('y', undefined, { ...begun, _lessonSessionId: 's' }) },
      arrived: [run('x', 1, { answers: given('b') })],
      stored: 'x',
      queued: ['y', 'a'],
    },
  ],
])('the device holds %s', (_, { held, arrived, isHistory, stored, queued, rival }) => {
  // The learner is taken to be in the unsent run, or else in the stored one. This matters because
  // `inOrder` prefers the shown run when the ranks before it are equal, unless the history has
  // arrived.
  const shown = held?.queued ?? held?.stored;
  // `held` is spread last, so a row can name another shown run or its own list of archived ones.
  const before: HeldRuns = { shown, archived: [], ...held };
  const after = takeIn(before, arrived, isHistory);
  expect(after.stored?.clientId).toBe(stored);
  const waiting = after.queued;
  // Gives undefined when nothing waits, which matches a row without `queued`. Only the question
  // ids are sorted, since a join may put the answers in another order; the `clientId` stays in
  // front.
  expect(
    waiting && [waiting.clientId, ...(waiting.answers ?? []).map((each) => each._questionId).sort()],
  ).toEqual(queued);
  expect(after.rival?.clientId).toBe(rival);
  // Hearing the same again changes nothing.
  const again = takeIn(after, arrived, isHistory);
  // `after` already contains the arrivals, so runs must be matched with the copies held, not added
  // again, and a rival or a joined queue must come out as before.
  expect(again).toEqual(after);
  // `toEqual` would accept a fresh copy with the same content. Here the very same object has to
  // stay in the queue, so that a repeated answer from the server doesn't look like a new change.
  expect(again.queued).toBe(after.queued);
});
