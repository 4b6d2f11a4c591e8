/*
 * Turns a number and a short sketch into a full lesson. lessonCover derives the metadata from the
 * number, so the same number gives the same result on each run, and shortLesson adds one chapter
 * with one question. Longer lessons spread the cover alone and bring their own chapters.
 */
import { EVERYBODY } from '../groups';
import { sampleId } from '../ids';
import { picture } from '../pictures';
import type { Lesson } from '../types';
import { choices, partsOf } from './make';

export type ShortLesson = {
  /**
   * Also becomes the chapter's name.
   */
  readonly title: string;
  /**
   * Looked up by picture, for the lesson and its chapter.
   */
  readonly drawing: string;
  readonly category: number;
  readonly text: string;
  /** The question, then its choices; the right one begins with an asterisk. */
  readonly question: readonly [title: string, ...choices: string[]];
};

/** All of a lesson for everybody but its chapters. */
export function lessonCover(number: number, sketch: Pick<ShortLesson, 'title' | 'drawing' | 'category'>) {
  const category = sampleId('category', sketch.category);
  // For whole numbers from 0 up, scores stay within 3.2 and 4.5, ratings within 5 and 24, and
  // views within 20 and 89.
  return {
    _id: partsOf(number)._id,
    title: sketch.title,
    lang: 'en',
    summary: 'One thing that customers ask, and what to answer.',
    level: 'beginning',
    type: 'digital-microlearning',
    status: 'online',
    images: picture(sketch.drawing),
    author: { _userId: sampleId('person', 4) },
    category,
    categories: [category],
    _accessingUserGroupIds: [EVERYBODY],
    rank: number,
    lastUpdate: new Date(Date.UTC(2025, 8, 1, 9) + number * 3_600_000).toISOString(),
    creationDate: '2025-08-04T09:00:00.000Z',
    maxRetry: 3,
    points: 10,
    nbNotions: 1,
    private: true,
    metrics: {
      score: (32 + ((number * 7) % 14)) / 10,
      ratings: 5 + (number % 20),
      view: 20 + ((number * 37) % 70),
    },
  } satisfies Partial<Lesson>;
}

/** A lesson of one page and one question, with a date, views and a rating of its own. */
export function shortLesson(number: number, sketch: ShortLesson, more: Partial<Lesson> = {}): Lesson {
  const { chapter, question } = partsOf(number);
  const [title, ...names] = sketch.question;
  // Fields in more win because they are spread last; chapters given there replace the built one
  // entirely.
  return {
    ...lessonCover(number, sketch),
    chapters: [
      {
        _id: chapter(1),
        type: 'standard',
        name: sketch.title,
        content: sketch.text,
        icons: picture(sketch.drawing),
        points: 5,
        quizz: {
          type: 'question-list',
          questions: [{ _id: question(1), type: 'simple', title, choices: choices(...names) }],
        },
      },
    ],
    ...more,
  };
}
