/*
 * Times the edit of one chapter's text in lessons of 2 and of 50 chapters with 2,000 characters
 * each, to show what the untouched chapters cost.
 */
import { bench, describe } from 'vitest';
import type { LessonRecord } from '../../lessons/records';
import { updateNotionContent } from './pages';
import { outcomeOf } from './testing';

describe('an edit of one page', () => {
  for (const count of [2, 50]) {
    const lesson: LessonRecord = {
      _id: 'lesson',
      chapters: Array.from({ length: count }, (_, i) => ({ _id: `c${i}`, content: 'Text '.repeat(400) })),
    };
    bench(`among ${count} chapters`, () => {
      outcomeOf(updateNotionContent(lesson, 1, 0, 'New text'));
    });
  }
});
