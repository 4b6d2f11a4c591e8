/*
 * Checks how lessons are read as pages, pictures, durations and stored parts. The chapter itself
 * counts as page 0 and its content pages follow from 1, which most expectations on pages rest on.
 * Several cases tell null from undefined, or an empty list from a missing one, because the
 * functions give these different meanings. The records are built by hand and hold just the fields
 * that a case needs.
 */
import { describe, expect, it } from 'vitest';
import { getLessonActivity } from '../activity';
import type { ChapterRecord, ContentPageRecord, FlashCard } from '../records';
import * as duration from './duration';
import * as content from './pages';
import * as pictures from './pictures';
import { orderChapters, splitLesson } from './storedForm';

/**
 * Lists the mobile size first, so slice(1) leaves a picture that has the original size alone.
 */
const picture = (name: string) => [
  { type: 'mobile' as const, url: `${name}-mobile` },
  { type: 'original' as const, url: `${name}-original` },
];
/**
 * Joins with single blanks: 30 words hold 29 blanks, which the word count turns back into 30.
 */
const words = (count: number) => Array(count).fill('word').join(' ');

describe('pages', () => {
  // Three pages in all: the chapter itself, one with a name and a video, and an empty one.
  const chapter: ChapterRecord = {
    name: 'zero',
    mainTitle: 'Chapter',
    contentPages: [{ name: 'one', video: [{ type: 'youtube', value: 'y' }] }, {}],
  };
  const lesson = { chapters: [chapter] };

  // A missing page number means the chapter itself, like 0. Page 2 has no name and page 3 does not
  // exist, yet both give an empty string and not undefined.
  it('count from the chapter itself', () => {
    expect([undefined, 0, 1, 2, 3].map((page) => content.chapterName(chapter, page))).toEqual([
      'zero',
      'zero',
      'one',
      '',
      '',
    ]);
    expect(content.getChapterNotions(chapter)).toHaveLength(3);
    // Even an empty chapter is one page, since the chapter itself counts.
    expect(content.getChapterNotions({})).toHaveLength(1);
    expect(content.getCurrentChapter(lesson, 0, 1)?.name).toBe('one');
    // Without a page number the title is the chapter's mainTitle; with page 0 it is that page's
    // name.
    expect(content.getNotionTitle(lesson, 0)).toBe('Chapter');
    expect(content.getNotionTitle(lesson, 0, 0)).toBe('zero');
  });

  // Undefined means that the page has videos but none of this type; null means that there is no
  // video list or no chapter at all.
  it('give their video by type', () => {
    expect(content.selectYoutubeVideoId(chapter, 1)).toBe('y');
    expect(content.selectVimeoVideoId(chapter, 1)).toBeUndefined();
    expect(content.selectYoutubeVideoId(chapter, 2)).toBeNull();
    expect(content.selectYoutubeVideoId(undefined, 2)).toBeNull();
  });

  // A picture makes content for an infographic alone: the same picture on a standard page does not
  // count, and an infographic with an empty list has nothing to show.
  it.each<[string, ChapterRecord, boolean]>([
    ['text', { content: 'a' }, true],
    ['cards', { flashCards: [{}] }, true],
    ['package', { type: 'scorm-offline' }, true],
    ['infographic', { type: 'infographie', icons: picture('a') }, true],
    ['infographic without picture', { type: 'infographie', icons: [] }, false],
    ['picture alone', { type: 'standard', icons: picture('a') }, false],
  ])('have content: %s', (_, page, expected) => expect(content.chapterHasContent(page)).toBe(expected));

  it('describe themselves by their text without pictures and emphasis', () => {
    // The picture at the start goes together with the blank after it, while the one at the end
    // stays as written.
    const text = '![rose](https://a/b.png) A **red** __and__ ~~blue~~ _rose_ ![end](c.png)';
    expect(content.getChapterDescription({ content: text })).toBe('A red and blue rose ![end](c.png)');
    // A description of its own wins over the text.
    expect(content.getChapterDescription({ content: text, description: 'Roses' })).toBe('Roses');
    expect(content.getChapterDescription({})).toBe('');
  });
});

describe('a page’s preview', () => {
  // The empty list on the front must not count as a picture, or the search would stop before the
  // back.
  const backOnly: FlashCard = { frontContent: { images: [] }, backContent: { images: picture('back') } };
  const bothSides: FlashCard = {
    frontContent: { images: picture('front') },
    backContent: { images: picture('other') },
  };
  // An empty iconsPreview falls through to the page's own picture. In the row with three cards the
  // empty card is skipped and backOnly wins over bothSides, because cards are tried in order and
  // both sides of one card come before the next card.
  it.each<[string, ContentPageRecord | undefined, string | null]>([
    ['its own preview first', { icons: picture('icon'), iconsPreview: picture('own') }, 'own-mobile'],
    ['its picture', { icons: picture('icon'), iconsPreview: [] }, 'icon-mobile'],
    ['the original size', { icons: picture('icon').slice(1) }, 'icon-original'],
    [
      'the first card with a picture',
      { type: 'flashCards', flashCards: [{}, backOnly, bothSides] },
      'back-mobile',
    ],
    ['a card’s front', { type: 'scratch-card', flashCards: [bothSides] }, 'front-mobile'],
    ['the first slide', { type: 'slideshow', slideshow: [{ icons: picture('slide') }] }, 'slide-mobile'],
    ['none', { type: 'standard' }, null],
    ['no page', undefined, null],
  ])('%s', (_, page, expected) => expect(pictures.getChapterPreview(page)).toBe(expected));

  it('falls back on other sizes for chapters and lessons', () => {
    // The lesson has no mobile size, so a result for it can come from the original alone.
    const lesson = { images: picture('lesson').slice(1), chapters: [{ icons: picture('chapter') }] };
    expect(pictures.getChapterIcon(lesson, 0, 'small', 'original')).toBe('chapter-original');
    // A chapter without the wanted size gives undefined, but a chapter that does not exist gives
    // null.
    expect(pictures.getChapterIcon(lesson, 0, 'small')).toBeUndefined();
    expect(pictures.getChapterIcon({ chapters: [] }, 0)).toBeNull();
    expect(pictures.getLessonImage(lesson, 'mobile')).toBe('lesson-original');
    expect(pictures.getLessonImage({})).toBeNull();
  });
});

describe('duration in seconds', () => {
  const question = { _id: 'q', type: 'simple' as const, choices: [{ value: 1 }] };
  const ten = { questions: Array(10).fill(question) };
  // A timeline with at least one part is what makes the duration of 9000 count as milliseconds.
  const part = { cid: 'a', assetId: 'one', startPos: 0, endPos: 9000, duration: 9000 };
  // The first row adds 30 words at 0.5 (15), three questions at 20 (60), a video of 90 and one of
  // unknown length at 60: 225. The six cards on two pages take 20 each, as do the three
  // infographics. The text with line breaks holds six words, since \r\n counts as one break. A
  // random quiz counts the 4 questions that it draws, otherwise all 10 count. An overrideDuration
  // of 0 is treated as not set.
  it.each<[string, ChapterRecord, number]>([
    [
      'text, quiz and videos',
      {
        content: words(30),
        entryQuizz: { questions: [question, question, question] },
        video: [{ videoMetaData: { duration: 90 } }, {}],
      },
      225,
    ],
    [
      'a video made of parts, which counts in milliseconds',
      { video: [{ videoMetaData: { duration: 9000, timeline: [part] } }] },
      9,
    ],
    [
      'cards on two pages',
      {
        type: 'flashCards',
        flashCards: [{}, {}, {}, {}],
        contentPages: [{ type: 'flashCards', flashCards: [{}, {}] }],
      },
      120,
    ],
    [
      'infographics',
      { type: 'infographie', contentPages: [{ type: 'infographie' }, { type: 'infographie' }] },
      60,
    ],
    ['lines', { content: 'a b\nc d\r\ne f' }, 3],
    ['text on content pages', { content: 'a b', contentPages: [{ content: 'c d' }, {}] }, 2],
    ['text on content pages alone', { content: '', contentPages: [{ content: words(10) }] }, 0],
    ['a quiz that draws', { quizz: { ...ten, random: true, questionNumber: 4 } }, 80],
    ['a quiz that does not draw', { quizz: { ...ten, questionNumber: 4 }, overrideDuration: 0 }, 200],
    ['a fixed one', { quizz: ten, overrideDuration: 7 }, 7],
  ])('%s', (_, chapter, expected) => expect(duration.getChapterDuration(chapter)).toBe(expected));

  // A stored duration of 0 counts as missing, so the chapters are summed: 60 + 240 = 300. In the
  // readable form 90 seconds become 2 minutes, so half a minute is rounded up.
  it('of a lesson is its own or that of its chapters', () => {
    const chapters = [{ overrideDuration: 60 }, { overrideDuration: 240 }];
    expect(duration.getDuration({ duration: 0, chapters })).toBe(300);
    expect(duration.getDuration({ duration: 9, chapters })).toBe(9);
    expect(duration.getDuration(undefined)).toBe(0);
    expect(duration.getReadableDuration({ chapters })).toBe('5 min');
    expect(duration.getReadableChapterDuration({ overrideDuration: 90 })).toBe('2 min');
  });
});

it('stores a lesson apart from its chapters and brings these back in order', () => {
  const chapters = [{ _id: 'b', overrideDuration: 60 }, { _id: 'a' }];
  const split = splitLesson({ _id: 'l', title: 'Roses', chapters });
  // The duration is worked out before the chapters are taken out: 60 for the first and 0 for the
  // empty second.
  expect(split.shell).toEqual({ _id: 'l', title: 'Roses', duration: 60, chapters: [] });
  const { a, b } = split.chapters;
  // The keys are given as a, b, so the expected b, a can come only from an order kept in the
  // chapters themselves.
  expect(orderChapters({ a, b }).map(({ _id }) => _id)).toEqual(['b', 'a']);
  // A plain list of chapters that was never split is accepted too.
  expect(orderChapters(chapters)).toEqual([b, a]);
  expect(orderChapters(undefined)).toEqual([]);
});

// An empty collection gives null, for nothing is known yet. Once it holds an activity, a lesson
// missing from it gives undefined.
it('tells a lesson without activity from activities not yet known', () => {
  const activity = { _id: 'a', views: 3 };
  expect(getLessonActivity({ a: activity }, 'a')).toBe(activity);
  expect(getLessonActivity({ a: activity }, 'b')).toBeUndefined();
  expect(getLessonActivity({}, 'a')).toBeNull();
});
