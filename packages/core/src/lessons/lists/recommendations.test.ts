/*
 * Checks where recommendations come from and which of the available lessons they pick.
 */
import { expect, it } from 'vitest';
import { getLessonRecommandations, getLessonsFromRecommandations } from './recommendations';

it('recommends what was fetched, else what the lesson says itself', () => {
  const [a, b, c] = ['a', 'b', 'c'].map((_id) => ({ _id }));
  const lesson = { _id: 'l', relatedContent: { lessons: [a] } };
  expect(getLessonRecommandations({ l: { lessons: [b] } }, lesson)).toEqual([b]);
  expect(getLessonRecommandations({ l: { lessons: [] } }, lesson)).toEqual([a]);
  expect(getLessonRecommandations({}, { _id: 'l' })).toEqual([]);
  // The result follows the order of the available lessons, not that of the recommendations, and
  // leaves out 'a', which is not recommended.
  expect(getLessonsFromRecommandations([c, b], { b, c, a })).toEqual([b, c]);
  expect(getLessonsFromRecommandations([], { a })).toEqual([]);
});
