/*
 * Pins down which items the quality reports hold, with which codes and in which order. Reports are
 * flattened to lines of text, so a valid item shows up as a bare path and can be expected like any
 * other. Some tests compare a whole report and so notice every added, dropped or moved check;
 * others look at a slice or a single line and leave the rest open. The texts are made to a given
 * length, so that the cases sit right at the limits.
 */
import { describe, expect, it } from 'vitest';
import type { ChapterRecord, LessonRecord } from '../../lessons/records';
import type { QuestionRecord, QuizRecord } from '../../quizzes/records';
import { getChapterQualityReport } from './chapterReport';
import { getLessonQualityReport } from './lessonReport';
import { getQuestionQualityReport } from './questionReport';
import type { QualityReport } from './report';

/**
 * Both helpers hit a limit exactly: words(90) has single spaces between its words and so counts as
 * 90, just enough for a page.
 */
const letters = (count: number) => 'a'.repeat(count);
const words = (count: number) => Array(count).fill('word').join(' ');

/** Each item as "path code"; a valid one as its path alone. */
const lines = (report: QualityReport): readonly string[] =>
  report.map((item) => [item.path.join('.'), ...('code' in item ? [item.code] : [])].join(' '));

// The whole list is compared, so a new check anywhere in lesson, chapter, quiz or question has to
// be added here too.
it('lists a lesson field by field, in the order of the editor', () => {
  // The right choice has a name one character over the limit of 60. The question has no id, which
  // its own report doesn't mention but the lesson's does.
  const question: QuestionRecord = {
    type: 'simple',
    title: 'Why?',
    choices: [{ name: 'So' }, { name: letters(61), good: true }],
  };
  // Title and summary each miss their limit by one character, and the list of categories stands in
  // for a single category. The second chapter is empty, so it has no type and is only asked for
  // questions, besides its two quizzes.
  const lesson: LessonRecord = {
    _id: 'l',
    title: letters(61),
    summary: letters(49),
    categories: ['c'],
    chapters: [
      {
        type: 'standard',
        name: 'One',
        content: words(90),
        contentPages: [{ type: 'infographie', name: '' }],
        quizz: { questions: [question] },
      },
      {},
    ],
  };
  // The path of the choices comes twice: first from the count of choices, then from the diagnostic
  // check. The missing id is last of all, since the lesson appends those findings after the
  // reports of all chapters.
  expect(lines(getLessonQualityReport(lesson))).toEqual([
    'title warning.tooLong',
    'summary warning.tooShort',
    'category',
    '_accessingTrackIds error.notEnough',
    'chapters',
    'chapters.0.name',
    'chapters.0.content',
    'chapters.0.contentPages.0.name error.undefined',
    'chapters.0.contentPages.0.icons error.undefined',
    'chapters.0.entryQuizz',
    'chapters.0.quizz',
    'chapters.0.quizz.questions.0.title',
    'chapters.0.quizz.questions.0.explanation',
    'chapters.0.quizz.questions.0.choices',
    'chapters.0.quizz.questions.0.choices.0.name',
    'chapters.0.quizz.questions.0.choices.1.name warning.tooLong',
    'chapters.0.quizz.questions.0.choices',
    'chapters.1.questions error.notEnough',
    'chapters.1.entryQuizz',
    'chapters.1.quizz',
    'chapters.0.quizz.questions.0._id error.undefined',
  ]);
});

// A summary of 50 or 300 characters is still valid, one of 301 is not. The rows that give a
// category skip the list of categories.
it.each<[string, Partial<LessonRecord>, readonly string[]]>([
  ['nothing', {}, ['title error.undefined', 'summary error.undefined', 'category error.undefined']],
  [
    'just enough',
    { title: letters(60), summary: letters(50), category: 'c' },
    ['title', 'summary', 'category'],
  ],
  [
    'just as much as fits',
    { title: 'a', summary: letters(300), category: 'c' },
    ['title', 'summary', 'category'],
  ],
  ['too much', { summary: letters(301) }, ['title error.undefined', 'summary warning.tooLong']],
])('judges a lesson with %s', (_, fields, expected) => {
  const report = getLessonQualityReport({ _id: 'l', ...fields });
  // Only as many lines as the row names are compared, because the items on tracks and chapters
  // follow in each report.
  expect(lines(report).slice(0, expected.length)).toEqual(expected);
});

it('takes what the server leaves empty as missing', () => {
  // Parsing JSON brings in null where the records may leave a field out, and its untyped result
  // needs no cast.
  const lesson = JSON.parse(
    '{"chapters":[{"contentPages":null,"quizz":{"questions":[{"choices":null},{"type":"order","choices":null}]}}]}',
  );
  // The two errors come from different places: the first from the count of choices in the
  // question's report, the second from the lesson's own look at questions that have nothing to put
  // in order.
  expect(lines(getLessonQualityReport(lesson))).toEqual(
    expect.arrayContaining([
      'chapters.0.quizz.questions.0.choices error.notEnough',
      'chapters.0.quizz.questions.1.choices error.undefined',
    ]),
  );
});

it('asks no lesson from outside for tracks', () => {
  // The key alone decides, even with undefined as its value. Tracks are the fourth check, after
  // title, summary and category, hence index 3.
  expect(lines(getLessonQualityReport({ _id: 'l', _externalId: undefined }))[3]).toBe('_accessingTrackIds');
});

describe('a page', () => {
  // Both sides have the same 251 characters. Only the front has a picture, so it is over its 250
  // while the back may hold 700.
  const card = {
    frontContent: { text: letters(251), images: [{ url: 'a' }] },
    backContent: { text: letters(251) },
  };
  it.each<[string, ChapterRecord, readonly string[]]>([
    ['long', { type: 'standard', content: words(120) }, ['content']],
    ['too long', { type: 'video', video: [{}], content: words(121) }, ['video', 'content warning.tooLong']],
    ['too short', { type: 'standard', content: words(89) }, ['content warning.tooShort']],
    ['without slides', { type: 'slideshow' }, ['slideshow error.notEnough']],
    [
      'with an empty slide',
      { type: 'slideshow', slideshow: [{}] },
      ['slideshow', 'slideshow.0.icons error.undefined'],
    ],
    ['of sound', { type: 'podcast' }, ['icons error.undefined', 'audio error.undefined']],
    ['of a package', { type: 'scorm', scormContent: { url: 'a' } }, ['scormContent error.undefined']],
    [
      'of cards',
      { type: 'flashCards', flashCards: [card] },
      ['flashCards', 'flashCards.0.frontContent warning.tooLong', 'flashCards.0.backContent'],
    ],
  ])('%s', (_, page, expected) => {
    // The name comes first in the spread, so each page has a valid one unless its row says
    // otherwise; that line is then filtered out. The last argument marks a page, which keeps quiz
    // items out of the list.
    const report = lines(getChapterQualityReport({ name: 'a', ...page }, undefined, [], true));
    expect(report.filter((line) => line !== 'name')).toEqual(expected);
  });

  // Letters beyond ASCII are allowed in an address, a space is not, and a scheme without a host
  // isn't enough.
  it.each([
    ['https://fr.example.org/wiki/École?a=b#c', 'webContentUrl'],
    ['www.example.org', 'webContentUrl error.isNotURL'],
    ['https://', 'webContentUrl error.isNotURL'],
    ['https://example.org/a b', 'webContentUrl error.isNotURL'],
    ['', 'webContentUrl error.undefined'],
  ])('with the address "%s"', (webContentUrl, expected) => {
    // One of the two flags is left out, so the report shows a valid item and a warning side by
    // side.
    const webContentMetadata = { isSecure: true };
    const page: ChapterRecord = { type: 'web-content', name: 'a', webContentUrl, webContentMetadata };
    expect(lines(getChapterQualityReport(page, 2, ['chapters'], true))).toEqual(
      [
        'name',
        expected,
        'webContentMetadata.isSecured',
        'webContentMetadata.xframeOptionsAllowed warning.lesson.notion.webContent.willOpenInPopup',
      ].map((line) => `chapters.2.${line}`),
    );
  });
});

describe('a question by itself', () => {
  const good = { name: 'a', good: true };
  // Called without an argument it leaves the choices unset, which is reported differently from an
  // empty list.
  const gapFill = (
    choices?: readonly { readonly label: string; readonly good?: boolean }[],
  ): QuestionRecord => ({
    type: 'gap-fill',
    gapFill: { text: 'a', gaps: [{ choices }] },
  });
  const word = { label: 'a' };
  const goodWord = { label: 'a', good: true };

  // The gap rows also fix the order of the checks: an empty gap lacks a right word before it lacks
  // words, and a full one has 7 words where 6 are allowed.
  it.each<[string, QuestionRecord, string]>([
    ['one choice', { choices: [good] }, 'choices error.notEnough'],
    [
      'no right choice',
      { choices: [{ name: 'a' }, { name: 'b' }] },
      'choices error.question.notEnoughGoodChoice',
    ],
    ['a survey', { choices: [{ name: 'a' }, { name: 'b' }], survey: true }, 'choices'],
    ['an explanation that must be', { explanationIsCompulsory: true }, 'explanation error.undefined'],
    ['an explanation that may be', {}, 'explanation'],
    ['a short explanation', { explanation: 'a' }, 'explanation warning.tooShort'],
    ['a picture to choose', { contentType: 'image', choices: [good] }, 'choices.0.icons error.undefined'],
    ['no zones', { type: 'image-map' }, 'choices error.notEnough'],
    [
      'a card without a name',
      { type: 'swipecards', swipeCards: { cards: [{}] } },
      'swipeCards.cards.0.name error.undefined',
    ],
    ['no gaps', { type: 'gap-fill', gapFill: { text: 'a', gaps: [] } }, 'gapFill.gaps error.notEnough'],
    ['unset gaps', { type: 'gap-fill' }, 'gapFill.gaps error.undefined'],
    ['a gap with unset choices', gapFill(), 'gapFill.gaps.0.choices error.undefined'],
    ['an empty gap', gapFill([]), 'gapFill.gaps.0.choices error.question.notEnoughGoodChoice'],
    ['a gap with one choice', gapFill([goodWord]), 'gapFill.gaps.0.choices error.notEnough'],
    ['a full gap', gapFill([goodWord, ...Array(6).fill(word)]), 'gapFill.gaps.0.choices error.tooMuch'],
  ])('with %s', (_, question, expected) => {
    // Other findings, such as a title that isn't there, don't matter to these rows.
    expect(lines(getQuestionQualityReport(question))).toContain(expected);
  });

  it('has no title when its cards or its text ask', () => {
    const reports = [gapFill([]), { type: 'swipecards' as const }].map((question) =>
      getQuestionQualityReport(question),
    );
    // Not even a valid title item may appear, so the check must be left out for these types and
    // not merely pass.
    expect(reports.flatMap(lines).filter((line) => line.startsWith('title'))).toEqual([]);
  });
});

it('wants themes in a self-evaluation, beside what is valid', () => {
  const choice = (_themeId?: string, points?: number) => ({
    name: 'a',
    diagnosticInfos: [{ _themeId, points }],
  });
  // The intersection with {} takes null and undefined out of the type, which a rest parameter
  // needs.
  const choices = (...all: QuestionRecord['choices'] & {}) =>
    ({ type: 'truefalse', title: 'a', choices: all }) as const;
  // In the first question 0 points are complete, so the second choice is the one found to lack a
  // theme. In the second question the first choice has a theme but no points; it is found first,
  // and no theme error follows.
  const quizz: QuizRecord = {
    type: 'diagnostic',
    diagnostic: { themes: [{}, {}] },
    questions: [choices(choice('t', 0), choice()), choices(choice('t'), choice())],
  };
  const report = lines(getChapterQualityReport({ quizz }, undefined, ['c']));
  expect(report.filter((line) => !/title|explanation/.test(line))).toEqual([
    'c.questions',
    'c.entryQuizz',
    'c.quizz error.notEnoughThemesForDiagnosticquizz',
    'c.quizz',
    'c.quizz.questions.0.choices',
    'c.quizz.questions.0.choices error.question.noThemeForDiagnostic',
    'c.quizz.questions.0.choices',
    'c.quizz.questions.1.choices',
    'c.quizz.questions.1.choices',
  ]);
});
