/*
 * Checks the question pool, the score and the current session on one hand-built state, with a
 * finished lesson `l` and a lesson `begun` that isn't achieved. The selectors build on one
 * another: the session takes its score from the pool and adds its own order.
 */
import { expect, it } from 'vitest';
import type { QuestionRecord } from '../quizzes/records';
import { initialState, type RootState } from '../state/rootState';
import { availableQuizzes, currentRevisionQuizzes, hasQuizzes } from './pool';

/**
 * Value 0 is the right choice in each question, so an answer with 1 is wrong.
 */
const question = (_id: string, survey = false): QuestionRecord => ({
  _id,
  type: 'simple',
  survey,
  choices: [{ value: 0, good: true }, { value: 1 }],
});
const answer = (_questionId: string, value: number) => ({ _questionId, values: [value], validated: true });

it('asks again what has a right answer, and counts the right answers of those given', () => {
  const chapter = {
    _id: 'c',
    entryQuizz: { questions: [question('opinion', true)] },
    quizz: { questions: ['a', 'b', 'c', 'd'].map((id) => question(id)) },
  };
  const lesson = (_id: string) => ({ _id, chapters: [] });
  const state: RootState = {
    ...initialState,
    lessonsPrivate: {
      ...initialState.lessonsPrivate,
      lessonsPrivate: { l: lesson('l'), begun: lesson('begun') },
    },
    lessonsActive: {
      ...initialState.lessonsActive,
      lessonsActive: { l: { _lessonId: 'l', achieved: 100 }, begun: { _lessonId: 'begun' } },
    },
    lessonsChapters: {
      ...initialState.lessonsChapters,
      chapters: { l: { c: chapter }, begun: { e: { quizz: { questions: [question('e')] } } } },
    },
    revision: {
      ...initialState.revision,
      questionIds: ['b', 'gone', 'a'],
      answers: { a: answer('a', 0), b: answer('b', 0), c: answer('c', 0), d: answer('d', 1) },
    },
  };
  const pool = availableQuizzes(state);
  // "opinion" is left out as a survey, and "e" because its lesson isn't finished.
  expect(Object.keys(pool.questions)).toEqual(['a', 'b', 'c', 'd']);
  const ofBegunLesson = { begun: state.lessonsChapters.chapters.begun };
  // Lesson `l` stays achieved but loses its chapters, so no question is left to find.
  const withoutPool = { ...state, lessonsChapters: { ...state.lessonsChapters, chapters: ofBegunLesson } };
  expect([hasQuizzes(state), hasQuizzes(withoutPool)]).toEqual([true, false]);
  expect(pool.questions.a).toMatchObject({ lesson: { _id: 'l' }, chapter });
  // Four validated answers, of which a, b and c are right: 3 / 4 * 100 = 75.
  expect(pool).toMatchObject({ pointsWon: 3, successRatio: 75 });
  // The order is that of `questionIds`, not of the pool; "gone" is in no chapter and is skipped.
  expect(currentRevisionQuizzes(state).questions.map(({ _id }) => _id)).toEqual(['b', 'a']);
  // With no answers given the ratio is 0, not the NaN of 0 / 0.
  expect(availableQuizzes(initialState)).toMatchObject({ questions: {}, pointsWon: 0, successRatio: 0 });
});
