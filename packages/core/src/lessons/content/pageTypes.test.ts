import { sampleContent } from '@meridane/server/content/sample';
import { expect, test } from 'vitest';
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

test('the sample has a page of each type', () => {
  const chapters = sampleContent().lessons.flatMap((lesson) => lesson.chapters);
  const pages = chapters.flatMap((chapter) => [chapter, ...(chapter.contentPages ?? [])]);
  const shown: readonly string[] = pages.map(({ type }) => type);
  expect(Object.values(NOTION_TYPES).filter((type) => !shown.includes(type))).toEqual(DRAWN_AS_TEXT);
});

test('a page of a type that this version doesn’t know is a page to read', () => {
  const page: ContentPageRecord = JSON.parse('{ "type": "constructor" }');
  expect(pageTypeOf(page)).toBe(pageTypeOf({ type: 'news' }));
});
