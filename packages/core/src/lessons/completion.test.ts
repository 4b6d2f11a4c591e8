/*
 * Checks the rules for chapters, SCORM packages and whole lessons with small records built from
 * short strings. A run is written as marks and question ids, so "+a-b" is a right answer to a and
 * a wrong one to b, and the tables set such runs against the expected completion and success. The
 * chapter rules come first, because the lesson rules add up their results.
 */
import { describe, expect, it } from 'vitest';
import { shaped } from '../common/shape';
import type { ScormTrackingRecord } from '../progress/records';
import { RUN } from '../progress/shapes';
import type { QuestionRecord } from '../quizzes/records';
import type { ChapterProgress } from './chapterCompletion';
import * as chapters from './chapterCompletion';
import * as lessons from './completion';
import {
  getScaledScoreInPercent,
  isScormCompleted,
  isScormSuccess,
  isScormSuccessUnknown,
} from './content/scorm';
import type { ChapterRecord } from './records';

/**
 * Choice 1 is right and choice 2 wrong, which is what the marks "+" and "-" are turned into below.
 */
const ask = (_id: string, more: Partial<QuestionRecord> = {}): QuestionRecord => ({
  _id,
  type: 'simple',
  choices: [{ value: 1, good: true }, { value: 2 }],
  ...more,
});
/**
 * One question for each character, with that character as its id.
 */
const askAll = (ids: string) => ({ questions: [...ids].map((id) => ask(id)) });
/** Answers by question: "+" right, "-" wrong, "?" shown only. */
const answers = (given: string) =>
  (given.match(/../g) ?? []).map(([mark, _questionId]) => ({
    _questionId,
    values: mark === '?' ? [] : [mark === '+' ? 1 : 2],
  }));
/**
 * The viewed list holds ids of chapters, while the two strings hold ids of questions.
 */
const record = (entry: string, end: string, viewed: string[] = []): ChapterProgress => ({
  entryQuizzAnswers: answers(entry),
  answers: answers(end),
  viewedContent: viewed.map((_chapterId) => ({ _chapterId, viewd: true })),
});
/**
 * Has a name and a text, since a standard page lacking either has nothing to read.
 */
const text: ChapterRecord = { _id: 'c', type: 'standard', name: 'Title', content: 'Text' };

describe('a chapter', () => {
  // One entry question and three end questions make four, so each right answer adds 0.25 to the
  // share.
  const quizzes: ChapterRecord = { ...text, entryQuizz: askAll('a'), quizz: askAll('bcd') };
  // An opinion has no wrong answer: even the choice marked wrong succeeds below, while a question
  // merely shown stays open.
  const opinion: ChapterRecord = { quizz: { questions: [ask('a', { survey: true })] } };
  // The two booleans are completion and success. "Half right" is 2 of 4 and reaches the usual 0.5
  // but not 0.75, which takes 3 of 4. An open question or an unread text prevents completion
  // without touching success, and a chapter with nothing in it is completed but not succeeded,
  // because nothing was read.
  it.each<[string, ChapterRecord, ChapterProgress | undefined, boolean, boolean]>([
    ['without anything in it', {}, record('', ''), true, false],
    ['with a title but no text', { ...text, content: '' }, record('', ''), true, false],
    ['not read', text, record('', '', ['other']), false, false],
    ['read', text, record('', '', ['c']), true, true],
    ['without a record', text, undefined, false, false],
    ['half right', quizzes, record('+a', '+b-c-d', ['c']), true, true],
    ['all wrong', quizzes, record('-a', '-b-c-d', ['c']), true, false],
    ['half right, one question open', quizzes, record('+a', '+b-c', ['c']), false, true],
    ['all right, not read', quizzes, record('+a', '+b+c+d'), false, true],
    [
      'half right where more is asked',
      { ...quizzes, validationThreshold: 0.75 },
      record('+a', '+b-c-d', ['c']),
      true,
      false,
    ],
    [
      'enough where more is asked',
      { ...quizzes, validationThreshold: 0.75 },
      record('+a', '+b+c-d', ['c']),
      true,
      true,
    ],
    ['an opinion only asked for', opinion, record('', '?a'), false, false],
    ['an opinion given', opinion, record('', '-a'), true, true],
  ])('%s', (_, chapter, progress, isCompleted, isSuccess) => {
    expect(chapters.isChapterCompleted(chapter, progress)).toBe(isCompleted);
    expect(chapters.isChapterSuccess(chapter, progress)).toBe(isSuccess);
  });

  it('is read once the server has an entry for it, whatever that says', () => {
    // The entry lacks the flag that the helper above sets, so this shows that its presence is
    // enough.
    const received = shaped<ChapterProgress>(RUN, { _lessonId: 'l', viewedContent: [{ _chapterId: 'c' }] });
    expect(chapters.hasReadContent(text, received)).toBe(true);
  });

  it('counts answers by quiz, and as right only in the quiz that asks them', () => {
    const progress = record('+a', '+b-c+a+x');
    // Only b counts: c is wrong, a belongs to the entry quiz and x to neither.
    expect(chapters.nbCorrectAnswersByQuizzName('quizz', quizzes, progress)).toBe(1);
    expect(chapters.nbCorrectAnswers(quizzes, progress)).toBe(2);
    // The answers to a in both quizzes, to b and to c; x is left out.
    expect(chapters.nbAnswers(quizzes, progress)).toBe(4);
    expect(chapters.isChapterEntryQuizzCompleteSuccess(quizzes, progress)).toBe(true);
    // One of three is right, about 0.33, and the chapter's threshold is 0.5.
    expect(chapters.isChapterEndQuizzSuccess(quizzes, progress)).toBe(false);
    expect(chapters.isChapterCompleteSUccess(quizzes, record('+a', '+b+c+d'))).toBe(true);
    // Question d is open, and complete success leaves no room for that.
    expect(chapters.isChapterCompleteSUccess(quizzes, record('+a', '+b+c'))).toBe(false);
  });

  it('that draws its questions is done when those are', () => {
    const quizz = { ...askAll('abcd'), random: true, questionNumber: 2 };
    // Only d and b were drawn and both are answered, so a and c do not matter. One of the two is
    // right, which is enough for 0.5 but not for 0.6.
    const progress = { ...record('', '+b-d'), drawQuestions: ['d', 'b'] };
    expect(chapters.isChapterCompleted({ quizz }, progress)).toBe(true);
    expect(chapters.isChapterSuccess({ quizz }, progress)).toBe(true);
    expect(chapters.isChapterSuccess({ quizz, validationThreshold: 0.6 }, progress)).toBe(false);
  });
});

describe('a SCORM package', () => {
  const scorm = (_id: string, validationThreshold?: number): ChapterRecord => ({
    _id,
    type: 'scorm-offline',
    scormContent: { validationThreshold },
  });
  // The chapter is marked as viewed in each case, so a missing completion can only come from the
  // package.
  const tracked = (...scormTrackings: ScormTrackingRecord[]): ChapterProgress => ({
    scormTrackings,
    viewedContent: [{ _chapterId: 'c', viewd: true }],
  });
  const scored = (scaled: number | string | null, max: number | null = 100): ScormTrackingRecord => ({
    _chapterId: 'c',
    success: 'unknown',
    score: { min: null, max, scaled, raw: null },
  });
  // The columns after the tracking are the score in percent, success, and whether success is still
  // unknown. Where a threshold is set, enough points win even over a reported failure; without
  // one, a reported failure stands despite 90 points. Points without a greatest value count as 0
  // percent. The fraction 0.55 is there because 0.55 * 100 is slightly more than 55 in floating
  // point, which a plain comparison in percent would get wrong.
  it.each<[string, ChapterRecord, ScormTrackingRecord | undefined, number, boolean, boolean]>([
    ['not started, no threshold', scorm('c'), undefined, 0, true, false],
    ['not started, threshold', scorm('c', 0.8), undefined, 0, false, false],
    ['nothing reported yet', scorm('c', 0.8), scored(null, null), 0, false, true],
    ['enough points', scorm('c', 0.8), scored(80), 80, true, false],
    ['exactly enough for a fraction', scorm('c', 0.55), scored('55'), 55, true, false],
    ['too few points', scorm('c', 0.8), scored(79), 79, false, true],
    ['points without a greatest value', scorm('c', 0.8), scored(90, null), 0, false, true],
    ['passed', scorm('c', 0.8), { _chapterId: 'c', success: 'passed' }, 0, true, false],
    ['failed, no threshold', scorm('c'), { ...scored(90), success: 'failed' }, 90, false, false],
    ['failed, yet enough points', scorm('c', 0.8), { ...scored(90), success: 'failed' }, 90, true, false],
    ['failed in SCORM 1.2', scorm('c'), { _chapterId: 'c', completion: 'failed' }, 0, false, false],
  ])('%s', (_, chapter, tracking, percent, isSuccess, isUnknown) => {
    const progress = tracking ? tracked(tracking) : tracked();
    expect(getScaledScoreInPercent(progress, chapter)).toBe(percent);
    expect(isScormSuccess(chapter, progress)).toBe(isSuccess);
    // These chapters ask no questions, so their success is that of the package.
    expect(chapters.isChapterSuccess(chapter, progress)).toBe(isSuccess);
    expect(isScormSuccessUnknown(chapter, progress)).toBe(isUnknown);
    // None of the trackings reports the status "completed", and neither a pass nor enough points
    // replaces it.
    expect(chapters.isChapterCompleted(chapter, progress)).toBe(false);
  });

  it('completes its chapter from whatever page it stands on', () => {
    // The chapter itself is a text and its package stands on a further page, so the tracking bears
    // the id of that page.
    const later: ChapterRecord = { ...text, contentPages: [scorm('p')] };
    const done = (_chapterId: string) => ({ _chapterId, completion: 'completed', success: 'passed' });
    expect(chapters.isChapterCompleted(later, tracked())).toBe(false);
    expect(chapters.isChapterCompleted(later, tracked(done('p')))).toBe(true);
    expect(isScormCompleted(later.contentPages?.[0], tracked(done('p')))).toBe(true);

    // The score is found under the id of the page as well, though the chapter is what is asked
    // about.
    expect(getScaledScoreInPercent(tracked({ ...scored(80), _chapterId: 'p' }), later)).toBe(80);

    // With two packages both have to be done: the one on the page alone gives neither completion
    // nor success.
    const two: ChapterRecord = { ...scorm('c', 0.5), contentPages: [scorm('p', 0.5)] };
    expect(isScormCompleted(two, tracked(done('p')))).toBe(false);
    expect(isScormSuccess(two, tracked(done('p')))).toBe(false);
    expect(isScormCompleted(two, tracked(done('p'), done('c')))).toBe(true);
    expect(isScormSuccess(two, tracked(done('p'), done('c')))).toBe(true);
  });
});

describe('a lesson', () => {
  // Two chapters with one question each and a third that only has to be read.
  const lesson = {
    chapters: [
      { _id: '1', quizz: askAll('a') },
      { _id: '2', quizz: askAll('b') },
      { ...text, _id: '3' },
    ],
  };

  it('tells how far the learner is and where to go on', () => {
    // The first chapter is answered wrongly and the third read. That completes 2 of 3, or 66.67
    // percent, but only the third is succeeded, and the second is where to go on.
    const progress = record('', '-a', ['3']);
    expect(lessons.getNbChapterCompleted(lesson, progress)).toBe(2);
    expect(lessons.lessonProgress(lesson, progress)).toBeCloseTo(66.67, 2);
    expect(lessons.getFirstUncompleteChapter(lesson, progress)).toBe(lesson.chapters[1]);
    expect(lessons.allChaptersCompleted(lesson, progress)).toBe(false);
    expect(lessons.getNbChapterSucceeded(lesson, progress)).toBe(1);
    const done = record('', '-a+b', ['3']);
    // Answering b completes the last open chapter, so there is no index left to give.
    expect(lessons.getFirstUncompleteChapterIndex(lesson, done)).toBe(-1);
    expect(lessons.allChaptersCompleted(lesson, done)).toBe(true);
  });

  it('leaves the progress of an external page to its provider', () => {
    const webContentMetadata = { hasExternalTrackingData: true, source: 'crossknowledge' };
    expect(lessons.getLessonProgression([{ webContentMetadata }], { achieved: 40 })).toBe(40);
    // Without the provider's data the reported 40 is ignored. The empty chapter counts as
    // completed, so 1 of 1 gives 100.
    expect(lessons.getLessonProgression([{}], { achieved: 40 })).toBe(100);
  });

  // maxRetry is the number of attempts in all, so the third of 3 is the last. A run without a
  // number counts as the first attempt, and a lesson without maxRetry cannot be repeated.
  it.each([
    [3, 1, true],
    [3, 2, true],
    [3, 3, false],
    [1, undefined, false],
    [2, undefined, true],
    [undefined, 1, false],
  ])('of %s attempts can be tried again after attempt %s: %s', (maxRetry, attemptNumber, expected) => {
    expect(lessons.canRetryLesson({ maxRetry }, { attemptNumber })).toBe(expected);
  });

  it('knows its last chapter', () => {
    // Indexes start at 0, so 2 is the last of three. The first function also takes it as a text,
    // the second does not.
    expect(lessons.isLastChapter(lesson, '2')).toBe(true);
    expect(lessons.isLastLessonChapter(lesson, '2')).toBe(false);
    expect(lessons.isLastLessonChapter(lesson, 2)).toBe(true);
    // For an empty lesson -1 equals the length less one, so this would be true without the check
    // for chapters.
    expect(lessons.isLastLessonChapter({ chapters: [] }, -1)).toBe(false);
  });

  it('counts nothing where chapters or record are missing', () => {
    expect(lessons.lessonProgress({ chapters: [] }, record('', ''))).toBe(0);
    expect(lessons.lessonProgress(lesson, undefined)).toBe(0);
    // All of no chapters are completed, whereas a lesson without a chapter list, as on the next
    // line, is not.
    expect(lessons.allChaptersCompleted({ chapters: [] }, record('', ''))).toBe(true);
    expect(lessons.allChaptersCompleted({}, record('', ''))).toBe(false);
    expect(lessons.getFirstUncompleteChapterIndex(undefined, undefined)).toBe(-1);
  });

  it('adds up chapters of a list and of a collection by id', () => {
    // The run answers only a, so it completes the first chapter and leaves the other two open.
    const joined = { ...lesson, nbNotions: 3, lessonActive: { _lessonId: 'l', ...record('', '+a') } };
    expect(lessons.nbNotionsInLessons([joined, {}])).toBe(3);
    // Lesson m has no run and adds nothing, though its empty chapter would count as completed with
    // one.
    expect(lessons.nbNotionsCompleted({ l: joined, m: { chapters: [{}] } })).toBe(1);
  });
});
