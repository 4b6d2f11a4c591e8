/*
 * Checks that `joinRuns` merges two copies of a run without losing what was done in either. A
 * table of small pairs fixes the rule for each kind of field. A random test then lets three
 * devices go on from a common run and checks that the order, grouping and repetition of joins
 * don't change the result. It compares lists regardless of order, whereas the table also fixes the
 * order.
 */
import { afterEach, expect, it } from 'vitest';
import { random, randomInteger, setRandom, shuffle } from '../common/random';
import type { QuizAnswer } from '../quizzes/records';
import { joinRuns } from './joinRuns';
import type { ActiveLesson, ScormTrackingRecord } from './records';

/**
 * Without a value the question was only shown, so the time is its start; otherwise it is the time
 * of the answer. A time that is left out remains as an undefined field, which `toEqual` ignores.
 */
const answer = (_questionId: string, value: number | undefined, time?: number): QuizAnswer => ({
  _questionId,
  values: value === undefined ? [] : [value],
  ...(value === undefined ? { startTimeStamp: time } : { endTimeStamp: time }),
});
const read = (...ids: string[]) => ids.map((_chapterId) => ({ _chapterId, viewd: true }));
/**
 * The chapter is the same for each package, so the two copies meet in one entry and their fields
 * have to be merged.
 */
const package_ = (fields: Partial<ScormTrackingRecord>): Partial<ActiveLesson> => ({
  scormTrackings: [{ _chapterId: 'c', ...fields }],
});

interface Case {
  readonly known: Partial<ActiveLesson>;
  readonly later: Partial<ActiveLesson>;
  readonly joined: Partial<ActiveLesson>;
}

// Of two answers the later time wins for each question by itself: `a` keeps the known one, 30
// against 20, while `b` takes the other, 20 against 10. Lost lives are matched by their time as
// well: 10 and 11 joined with 10 and 12 make three. Without times equal lives can't be told apart,
// so one copy with one and another with two make two, not three. In a package, a null from the
// later copy doesn't wipe out a known value, as with the raw score of 4.
it.each<[string, Case]>([
  [
    'answers of both, whatever their places',
    {
      known: { answers: [answer('a', 1, 10)] },
      later: { answers: [answer('b', 2, 20)] },
      joined: { answers: [answer('a', 1, 10), answer('b', 2, 20)] },
    },
  ],
  [
    'an answer over a question that was only shown, though that came later',
    {
      known: { answers: [answer('a', 1, 10)], entryQuizzAnswers: [answer('e', undefined, 5)] },
      later: { answers: [answer('a', undefined, 20)], entryQuizzAnswers: [answer('e', 3, 9)] },
      joined: { answers: [answer('a', 1, 10)], entryQuizzAnswers: [answer('e', 3, 9)] },
    },
  ],
  [
    'an answer over a time that ran out, though it ran out later',
    {
      known: { answers: [answer('a', 1, 10), answer('b', -1, 20)] },
      later: { answers: [answer('a', -1, 20), answer('b', 1, 10)] },
      joined: { answers: [answer('a', 1, 10), answer('b', 1, 10)] },
    },
  ],
  [
    'of two answers the one given later, whichever copy has it',
    {
      known: { answers: [answer('a', 1, 30), answer('b', 1, 10)] },
      later: { answers: [answer('a', 2, 20), answer('b', 2, 20)] },
      joined: { answers: [answer('a', 1, 30), answer('b', 2, 20)] },
    },
  ],
  [
    'every lost life, also several of one question, and each once',
    {
      known: { archivedAnswers: [answer('a', 2, 10), answer('a', 2, 11)] },
      later: { archivedAnswers: [answer('a', 2, 10), answer('a', 2, 12)] },
      joined: { archivedAnswers: [answer('a', 2, 10), answer('a', 2, 11), answer('a', 2, 12)] },
    },
  ],
  [
    'two equal lives that one device lost before answers had a time',
    {
      known: { archivedAnswers: [answer('a', 2)] },
      later: { archivedAnswers: [answer('a', 2), answer('a', 2)] },
      joined: { archivedAnswers: [answer('a', 2), answer('a', 2)] },
    },
  ],
  [
    'finished, and what the server said last of a run that was gone on with',
    {
      known: { achieved: 100, score: 72, lastDate: '2026-03' },
      later: { score: 20, lastDate: '2026-02', updateTimeStamp: 5, viewedContent: read('a') },
      joined: {
        achieved: 100,
        score: 72,
        lastDate: '2026-03',
        updateTimeStamp: 5,
        viewedContent: read('a'),
      },
    },
  ],
  [
    'a package’s bookmark from the later copy, unless the known one is through',
    {
      known: package_({ suspend_data: 'page 3', score: { raw: 4 } }),
      later: package_({ suspend_data: 'page 2', score: { raw: null, max: 9 }, completion: null }),
      joined: package_({ suspend_data: 'page 2', score: { raw: 4, max: 9 } }),
    },
  ],
  [
    'a package that is through',
    {
      known: package_({ suspend_data: 'the end', completion: 'completed' }),
      later: package_({ suspend_data: 'page 2', completion: 'incomplete' }),
      joined: package_({ suspend_data: 'the end', completion: 'completed' }),
    },
  ],
  [
    'the draw that was answered',
    {
      known: { drawQuestions: ['x', 'y'], answers: [answer('x', 1, 10)] },
      later: { drawQuestions: ['a', 'b'], answers: [] },
      joined: { drawQuestions: ['x', 'y'], answers: [answer('x', 1, 10)] },
    },
  ],
])('two copies of a run make %s', (_, { known, later, joined }) => {
  const run = { _lessonId: 'l' };
  expect(joinRuns({ ...run, ...known }, { ...run, ...later })).toEqual({ ...run, ...joined });
});

// Runs after a failed test too, so that the seeded generator from the random test doesn't outlive
// it.
afterEach(() => setRandom());

/** What a learner does in a run, on any device. */
type Deed = (run: ActiveLesson, time: number) => ActiveLesson;

/**
 * Takes out the former entry before it appends the new one, so a question has at most one answer
 * here, as a join expects. The changed answer moves to the end of the list.
 */
const withAnswer = (run: ActiveLesson, given: QuizAnswer): ActiveLesson => ({
  ...run,
  answers: [...(run.answers ?? []).filter(({ _questionId }) => _questionId !== given._questionId), given],
});

/**
 * The second deed leaves a question alone that already has an entry, so showing it never replaces
 * an answer. The third one always appends, so one question can lose several lives, each with its
 * own time.
 */
const DEEDS: readonly ((place: string) => Deed)[] = [
  (id) => (run, time) => withAnswer(run, answer(id, randomInteger(1, 3), time)),
  (id) => (run, time) =>
    run.answers?.some(({ _questionId }) => _questionId === id)
      ? run
      : withAnswer(run, answer(id, undefined, time)),
  (id) => (run, time) => ({
    ...run,
    archivedAnswers: [...(run.archivedAnswers ?? []), answer(id, 2, time)],
  }),
  (id) => (run) =>
    run.viewedContent?.some(({ _chapterId }) => _chapterId === id)
      ? run
      : { ...run, viewedContent: [...(run.viewedContent ?? []), ...read(id)] },
  () => (run) => (random() < 0.2 ? { ...run, achieved: 100 } : run),
];

/**
 * Lists are compared as sorted texts, so their order is ignored but a doubled entry still shows.
 * The other fields are compared as they are.
 */
const inOrder = ({ answers, archivedAnswers, viewedContent, ...run }: ActiveLesson) => ({
  ...run,
  lists: [answers, archivedAnswers, viewedContent].map((list) =>
    list?.map((entry) => JSON.stringify(entry)).sort(),
  ),
});

it('it makes no difference which device hears first of the other, nor how often', () => {
  let seed = 7;
  // The fixed seed makes a failing round come back on the next run. The product stays far below
  // the largest exact integer of a number, so no digits are lost, and the seed never becomes 0,
  // which would stop the sequence.
  setRandom(() => {
    seed = (seed * 48271) % 2147483647;
    return seed / 2147483647;
  });
  for (let i = 0; i < 500; i++) {
    // All devices of a round share this clock, and it moves on with each deed. No two deeds have
    // the same time, so the later answer is never in doubt.
    let time = 0;
    const goOn = (run: ActiveLesson) =>
      Array.from({ length: randomInteger(0, 6) }).reduce<ActiveLesson>(
        (before) => shuffle(DEEDS)[0](`q${randomInteger(1, 4)}`)(before, ++time),
        run,
      );
    const common = goOn({ _lessonId: 'l', answers: [] });
    const [phone, tablet, watch] = [goOn(common), goOn(common), goOn(common)];
    const joined = joinRuns(phone, tablet);
    // In turn: swapping the two copies changes nothing, joining a copy that is already contained
    // adds nothing, and with three devices it doesn't matter which two are joined first.
    expect(inOrder(joinRuns(tablet, phone))).toEqual(inOrder(joined));
    expect(inOrder(joinRuns(joined, tablet))).toEqual(inOrder(joined));
    expect(inOrder(joinRuns(phone, joinRuns(tablet, watch)))).toEqual(inOrder(joinRuns(joined, watch)));
    // Lives lost before the devices parted are in both copies and must count once: with 2 in
    // common, 3 on the phone and 4 on the tablet, the join has 3 + 4 - 2 = 5.
    const lives = [phone, tablet].map(({ archivedAnswers }) => archivedAnswers?.length ?? 0);
    const before = common.archivedAnswers?.length ?? 0;
    expect(joined.archivedAnswers?.length ?? 0).toBe(lives[0] + lives[1] - before);
  }
});
