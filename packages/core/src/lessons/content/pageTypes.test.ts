/*
 * Runs the sample content through the handling of page types. It checks that the sample covers the
 * types, that the pictures of a page are among the downloads for offline use, and that an unknown
 * type is handled like a page of text.
 */
import { sampleContent } from '@meridane/server/content/sample';
import { expect, test } from 'vitest';
import { getFilesToDownloadInLessonChapters } from '../../offline/media';
import { type ContentPageRecord, NOTION_TYPES } from '../records';
import { pageTypeOf } from './pageTypes';

/** They have no view of their own. */
const DRAWN_AS_TEXT = [
  'external-wbt',
  'video-tip',
  'scorm',
  'scorm-multi-sco-chapter',
  'external-crossknowledge',
  'news',
];

const chapters = sampleContent().lessons.flatMap((lesson) => lesson.chapters);
/**
 * Splits each chapter into its pages: the chapter without its quizzes and content pages is the
 * first, and the content pages follow.
 */
const pages = chapters.flatMap(({ contentPages = [], entryQuizz, quizz, ...first }) => [
  first,
  ...contentPages,
]);

test('the sample has a page of each type', () => {
  const shown: readonly string[] = pages.map(({ type }) => type);
  expect(Object.values(NOTION_TYPES).filter((type) => !shown.includes(type))).toEqual(DRAWN_AS_TEXT);
});

// The set gives one case per type, however many pages share it.
test.each([...new Set(pages.map(({ type }) => type))])(
  'pages of the type %s bring their pictures',
  (type) => {
    // A sound is played under the picture of its page, not under its own.
    for (const { audio, ...page } of pages.filter((page) => page.type === type)) {
      // Puts a real host in place of the {media} mark, so that the pictures have complete
      // addresses.
      const chapter = JSON.stringify(page).replaceAll('{media}', 'https://example.org');
      // Collects the addresses of site and mobile pictures and of pictures within texts. match
      // gives null when there are none, hence the empty list.
      const shown = chapter.match(/(?<="(site|mobile)","url":"|!\[[^\]]*\]\()[^")]+/g) ?? [];
      const downloads = getFilesToDownloadInLessonChapters({
        lessonId: 'a',
        chapters: [JSON.parse(chapter)],
      });
      // Further downloads are allowed; only a missing picture fails.
      expect(downloads.map(({ fileUrl }) => fileUrl)).toEqual(expect.arrayContaining(shown));
    }
  },
);

test('a page of a type that this version doesn’t know is a page to read', () => {
  // Plain objects inherit a property called constructor, so a careless lookup by type would find
  // that instead of nothing. Parsing JSON gets the unknown type past the type check.
  const page: ContentPageRecord = JSON.parse('{ "type": "constructor" }');
  expect(pageTypeOf(page)).toBe(pageTypeOf({ type: 'news' }));
});
