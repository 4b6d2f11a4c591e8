/*
 * Measures a write after one answer and the opening of a stored log, each beside plain JSON work
 * on a state of the same size. The disk is a map in memory, so no real storage time is included.
 * The steps at the top level depend on their order: the full state is written and copied first,
 * then the counter is reset and one more answer is written to learn its size.
 */
import type { Plain } from '@meridane/core/common/merge';
import { bench, describe } from 'vitest';
import { type Disk, openStateLog } from './stateLog';

/**
 * Pads to 20 digits: idOf('l', 7) is an l, 19 zeros and a 7.
 */
const idOf = (kind: string, i: number) => `${kind}${String(i).padStart(20, '0')}`;

/**
 * Question ids stay unique while a record has at most 20 answers: answer 3 of record 7 gets number
 * 143.
 */
const answerOf = (i: number, n: number) => ({
  _questionId: idOf('q', i * 20 + n),
  values: ['b', 'c'],
  startTimeStamp: 1_780_000_000_000 + i * 1000 + n,
  endTimeStamp: 1_780_000_009_000 + i * 1000 + n,
});

const recordOf = (i: number, answers: number) => ({
  _lessonId: idOf('l', i),
  completion: 100,
  answers: Array.from({ length: answers }, (_, n) => answerOf(i, n)),
});

const lessonOf = (i: number) => ({
  _id: idOf('l', i),
  title: `Welcome customers at the counter, step ${i}`,
  description: 'What to say first, what to listen for, and when to call for help. '.repeat(20),
  images: ['original', 'site', 'mobile'].map((type) => ({ type, url: `https://files.example/${i}/${type}` })),
  chapters: Array.from({ length: 10 }, (_, n) => idOf('h', i * 10 + n)),
});

/**
 * The keys are the ids that recordOf and lessonOf put into their records, so both collections
 * agree.
 */
const collection = <T>(make: (i: number) => T): Record<string, T> =>
  Object.fromEntries(Array.from({ length: 2000 }, (_, i) => [idOf('l', i), make(i)]));

/** A learner with 2,000 lessons and as many records of 20 answers. */
const lessonsActive = collection((i) => recordOf(i, 20));
const state: Plain = {
  lessonsPrivate: { lessons: collection(lessonOf), since: '2026-01-01' },
  lessonsActive: { lessonsActive, lessonsActiveTemp: {}, status: 'loading-success' },
  userProfile: { _id: 'u', points: 1200 },
};

let points = 0;
/** The state after one more answer. */
function answer(): Plain {
  // The first call gives 20 answers, the second 19, and so on, so successive states differ in this
  // record. All other records stay the same objects.
  const record = recordOf(7, 19 + (++points % 2));
  return {
    ...state,
    lessonsActive: {
      lessonsActive: { ...lessonsActive, [record._lessonId]: record },
      lessonsActiveTemp: { [record._lessonId]: record },
      status: 'loading-success',
    },
    userProfile: { _id: 'u', points },
  };
}

const contents = new Map<string, string>();
let written = 0;
const disk: Disk = {
  exists: async (path) => contents.has(path),
  readText: async (path) => contents.get(path) ?? '',
  writeText: async (path, text) => void contents.set(path, text),
  appendText: async (path, text) => {
    // Counts appended text only; what writeText stores is left out.
    written += text.length;
    contents.set(path, (contents.get(path) ?? '') + text);
  },
  moveFile: async () => {},
  remove: async () => {},
};

const log = await openStateLog('/state', null, disk);
await log.write(state);
// Flat in memory, as it comes from a disk.
const stored = Buffer.from(contents.get('/state') ?? '').toString();
written = 0;
await log.write(answer());
/**
 * Characters stand for bytes, as the log is plain ASCII; 1,234 of them would show as 2 kB.
 */
const perAnswer = `${Math.ceil(written / 1000)} kB`;
const text = JSON.stringify(state);
const size = `${(text.length / 1e6).toFixed(1)} MB`;
const storedDisk: Disk = { ...disk, exists: async (path) => path === '/state', readText: async () => stored };
// No growth of the log: what is measured is a single write.
const quiet = await openStateLog('/state', null, { ...storedDisk, appendText: async () => {} });

describe(`after one answer in a state of ${size}`, () => {
  // Building the answer is part of both timings, so it doesn't tilt the comparison.
  bench(`write what changed (${perAnswer})`, () => quiet.write(answer()));
  bench('turn the whole state into text', () => void JSON.stringify(answer()));
});

// The app keeps what it restores; much of the time goes into making room for it.
let kept: unknown;

describe(`at the start, with a state of ${size}`, () => {
  bench('restore it', async () => {
    kept = await openStateLog('/state', null, storedDisk);
  });
  bench('parse its text', () => {
    kept = JSON.parse(text);
  });
});

/**
 * The export gives the variable a use beyond being assigned.
 */
export { kept };
