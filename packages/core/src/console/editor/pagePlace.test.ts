/*
 * Checks that each page of a chapter is found again after pages were removed or moved, by running
 * a real edit and asking `findPageAgain` about every old position.
 */
import { expect, test } from 'vitest';
import type { LessonRecord } from '../../lessons/records';
import type { Edit } from './localLesson';
import { moveContentPage, removeContentPage } from './pageOrder';
import { findPageAgain } from './pagePlace';
import { outcomeOf } from './testing';

const lessonOf = (hasPageIds: boolean): LessonRecord => {
  // Without page ids a page that moved into the chapter can be known only by its texts, so each
  // page needs a name of its own.
  const page = (name: string) => ({ _id: name, name, ...(hasPageIds && { _pid: `page ${name}` }) });
  return { _id: 'lesson', chapters: [{ ...page('a'), contentPages: [page('b'), page('c')] }] };
};

// Each list gives the new position of the old pages 0, 1 and 2, with undefined for a removed one.
// After the first is removed, page 1 stands at 0 and page 2 at 1.
test.each<[string, (lesson: LessonRecord) => Edit, readonly (number | undefined)[]]>([
  ['the first is removed', (lesson) => removeContentPage(lesson, 0, 0), [undefined, 0, 1]],
  ['the second is removed', (lesson) => removeContentPage(lesson, 0, 1), [0, undefined, 1]],
  ['the first and the last change places', (lesson) => moveContentPage(lesson, 0, 0, 2), [2, 1, 0]],
  ['the later ones change places', (lesson) => moveContentPage(lesson, 0, 1, 2), [0, 2, 1]],
])('each of three pages is found again when %s', (_, edit, places) => {
  for (const before of [lessonOf(true), lessonOf(false)]) {
    // An edit that stored nothing fails the test here, instead of comparing the lesson with
    // nothing.
    const after = outcomeOf(edit(before)) ?? expect.fail();
    expect([0, 1, 2].map((page) => findPageAgain(before, 0, page, after)?.[1])).toEqual(places);
  }
});
