/*
 * Checks where a learner is sent when a step of a chapter ends, as tables of small cases. A case
 * names chapters from a fixed set and says what was read and answered; `place` turns it into the
 * lesson, the run and the position that the rules take. The rules are plain functions of that
 * place, so no store or server is needed. Two tables move the learner to another chapter than the
 * last.
 */
import { expect, test } from 'vitest';
import type { ChapterRecord } from '../lessons/records';
import {
  afterContent,
  afterEndQuizz,
  afterEntryQuizz,
  afterOpenOutcome,
  afterQuitting,
  afterSkippedContent,
  type Place,
} from './nextStep';

const quiz = (_id: string, isPositioningQuiz = false) => ({
  isPositioningQuiz,
  questions: [{ _id, type: 'simple' as const, choices: [{ value: 1, good: true }, { value: 2 }] }],
});
const page = { type: 'standard', name: 'A page', content: 'Its text' } as const;

/**
 * The keys equal the ids, so a case can use the same names for its chapters and for what was read.
 * `entry` has a quiz and no pages, `empty` has nothing to show. `entry` and `placed` ask the same
 * question, `first`, so one answer serves whichever of them is in the lesson.
 */
const CHAPTERS = {
  read: { _id: 'read', ...page },
  asked: { _id: 'asked', ...page, quizz: quiz('end') },
  entry: { _id: 'entry', entryQuizz: quiz('first') },
  placed: { _id: 'placed', ...page, entryQuizz: quiz('first', true) },
  empty: { _id: 'empty' },
  scorm: { _id: 'scorm', type: 'scorm-offline' },
  tracked: {
    _id: 'tracked',
    type: 'web-content',
    webContentMetadata: { hasExternalTrackingData: true, source: 'crossknowledge' },
  },
} satisfies Record<string, ChapterRecord>;

interface Case {
  /** The learner is in the last one. */
  readonly chapters: readonly (keyof typeof CHAPTERS)[];
  readonly read?: readonly string[];
  /** The choice in the entry quiz and in the end quiz; 1 is right. */
  readonly first?: number;
  readonly end?: number;
  readonly achieved?: number;
  readonly isLargeScreen?: boolean;
}

/**
 * Without a choice the list stays empty, which leaves the quiz unanswered rather than wrong.
 */
const answer = (_questionId: string, value?: number) => (value ? [{ _questionId, values: [value] }] : []);

const place = ({ chapters, read = [], first, end, achieved, isLargeScreen = false }: Case): Place => ({
  lesson: { chapters: chapters.map((name) => CHAPTERS[name]) },
  lessonActive: {
    _lessonId: 'lesson',
    achieved,
    entryQuizzAnswers: answer('first', first),
    answers: answer('end', end),
    viewedContent: read.map((_chapterId) => ({ _chapterId, viewd: true })),
  },
  chapterIdx: chapters.length - 1,
  isLargeScreen,
});

// The first two cases differ in the other chapter: once `read` was read, a wrong answer in `entry`
// still completes the lesson, but while it is unread the rule falls through to `content`, though
// `entry` has no pages. Skipping is offered for a positioning quiz answered rightly, and no longer
// once the run is finished.
test.each<[string, Case]>([
  ['finish', { chapters: ['read', 'entry'], read: ['read'], first: 2 }],
  ['content', { chapters: ['read', 'entry'], first: 1 }],
  ['intermediary', { chapters: ['placed'], first: 1 }],
  ['content', { chapters: ['placed'], first: 2 }],
  ['content', { chapters: ['placed'], first: 1, achieved: 100 }],
])('after the entry quiz comes %s: %j', (kind, given) => {
  expect(afterEntryQuizz(place(given))).toEqual({ kind });
});

// The end quiz comes after the pages until it is answered, rightly or not; in a finished run it
// comes again despite its answer. A lone package that has reported nothing closes, even though its
// chapter is listed as viewed.
test.each<[string, Case]>([
  ['endQuizz', { chapters: ['asked'], read: ['asked'] }],
  ['finish', { chapters: ['asked'], read: ['asked'], end: 2 }],
  ['summary', { chapters: ['read', 'asked'], read: ['asked'], end: 1 }],
  ['close', { chapters: ['scorm'], read: ['scorm'] }],
  ['endQuizz', { chapters: ['asked'], read: ['asked'], end: 1, achieved: 100 }],
  ['summary', { chapters: ['asked', 'read'], achieved: 100 }],
  ['finish', { chapters: ['tracked'], achieved: 100 }],
])('after the content comes %s: %j', (kind, given) => {
  expect(afterContent(place(given))).toEqual({ kind });
});

// Both start from index 1 of two chapters: (1 + 1) % 2 gives 0. In the second lesson the last
// chapter has no end quiz, so its content leads straight on.
test('on a large screen a review goes from the last chapter to the first', () => {
  const review = { achieved: 100, isLargeScreen: true };
  const first = { kind: 'chapter', index: 0 };
  expect(afterEndQuizz(place({ chapters: ['read', 'asked'], end: 1, ...review }))).toEqual(first);
  expect(afterContent(place({ chapters: ['asked', 'read'], ...review }))).toEqual(first);
});

// The search begins after the current chapter, wraps round and passes over chapters with nothing
// to show. From chapter 2 of three it tries 0, which is `empty`, and stops at 1.
test.each<[Place['chapterIdx'], readonly (keyof typeof CHAPTERS)[], ReturnType<typeof afterEntryQuizz>]>([
  [0, ['entry', 'read', 'asked'], { kind: 'chapter', index: 1 }],
  [0, ['entry', 'empty', 'asked'], { kind: 'chapter', index: 2 }],
  [2, ['empty', 'read', 'entry'], { kind: 'chapter', index: 1 }],
  // Nothing else is there to be looked at again.
  [0, ['entry', 'empty'], { kind: 'close' }],
])('a review goes on from the entry quiz that is all of chapter %i in %j', (chapterIdx, chapters, next) => {
  // `place` puts the learner in the last chapter, so the index is replaced afterwards.
  const given = place({ chapters, first: 1, achieved: 100, isLargeScreen: true });
  expect(afterEntryQuizz({ ...given, chapterIdx })).toEqual(next);
});

// In the third case the pages of `placed` are still unread in the run, so the lesson doesn't count
// as complete yet; it finishes because the chapters before it are done.
test.each<[string, number, Case]>([
  ['endQuizz', 0, { chapters: ['asked', 'placed'] }],
  ['finish', 0, { chapters: ['asked'], read: ['asked'], end: 1 }],
  ['finish', 1, { chapters: ['read', 'placed'], first: 1, read: ['read'] }],
  // The last chapter was taken first.
  ['summary', 1, { chapters: ['read', 'placed'], first: 1 }],
  ['summary', 0, { chapters: ['placed', 'read'], first: 1 }],
  ['chapter', 0, { chapters: ['placed', 'read'], first: 1, isLargeScreen: true }],
])('skipping the pages leads to %s from chapter %i: %j', (kind, chapterIdx, given) => {
  expect(afterSkippedContent({ ...place(given), chapterIdx }).kind).toBe(kind);
});

// The first two would finish after ordinary content; quitting turns that into the summary, or into
// closing on a large screen. The third closes anyway and is passed on unchanged.
test.each<[string, Case]>([
  ['summary', { chapters: ['read'], read: ['read'] }],
  ['close', { chapters: ['read'], read: ['read'], isLargeScreen: true }],
  ['close', { chapters: ['scorm'] }],
])('after a package was quit comes %s: %j', (kind, given) => {
  expect(afterQuitting(place(given))).toEqual({ kind });
});

// The package's own chapter is neither read nor tracked here, so the other chapter alone decides.
test.each<[string, Case]>([
  ['finish', { chapters: ['read', 'scorm'], read: ['read'] }],
  ['summary', { chapters: ['read', 'scorm'] }],
])('after a package that tells no outcome comes %s: %j', (kind, given) => {
  expect(afterOpenOutcome(place(given))).toEqual({ kind });
});
