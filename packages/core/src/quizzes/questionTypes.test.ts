/*
 * Holds the app's rules for each question type against the server's, with the sample content as
 * the common ground. Every sample question is judged by both sides on its solution, on each single
 * choice and on many near misses. The same questions then go through the checks for playing,
 * quality, lesson preparation and offline download. A type without sample questions fails, so a
 * new type needs a sample too.
 */
import { sampleContent } from '@meridane/server/content/sample';
import type { Question } from '@meridane/server/content/types';
import { isRight, solutionOf } from '@meridane/server/scoring';
import { expect, it } from 'vitest';
import { getQuestionQualityReport } from '../authoring/quality/questionReport';
import { prepareLesson } from '../console/editor/preparation';
import { getFilesToDownloadInSingleLesson } from '../offline/media';
import { NO_REPLY } from './answers';
import { ALLOWED_SURVEY_QUESTIONS, rulesOf } from './questionTypes';
import { QUESTION_TYPES, type QuestionRecord } from './records';
import { isAnswerValid } from './validation';

/** As the network brings it: the app and the server have types of their own. */
const received = (question: Question): QuestionRecord =>
  JSON.parse(JSON.stringify(question).replaceAll('{media}', 'https://example.org'));

/**
 * Either quiz of a chapter may be absent; an empty list in its place disappears when flattened.
 */
const quizzes = sampleContent()
  .lessons.flatMap(({ chapters }) => chapters)
  .flatMap(({ entryQuizz, quizz }) => [entryQuizz ?? [], quizz ?? []].flat());
const questions = quizzes.flatMap((quiz) => quiz.questions);

/** Near enough for a tolerance, and for a text that is written in another way. */
const valuesBeside = (value: unknown): readonly unknown[] =>
  typeof value === 'number'
    ? Array.from({ length: 41 }, (_, i) => value + i - 20)
    : [`${value}`.toUpperCase(), ` ${value} `, ''];

/** With values changed, left out, added or in another order. */
const repliesBeside = (solution: readonly unknown[]): readonly (readonly unknown[])[] => [
  [...solution].reverse(),
  ...solution.flatMap((value, place) => {
    const [before, after] = [solution.slice(0, place), solution.slice(place + 1)];
    // For a value of 10 these are 41 lists, with 10 replaced by each number from -10 to 30, the
    // unchanged one among them.
    const changed = valuesBeside(value).map((other) => [...before, other, ...after]);
    // Leaving out the value of a solution with one value gives an empty list, which the test below
    // skips.
    return [[...before, ...after], ...changed, ...changed.map((values) => [...values, value])];
  }),
];

it.each(Object.values(QUESTION_TYPES))(
  'the sample firm asks questions of the type %s, and the server judges them as the app does',
  (type) => {
    const asked = questions.filter((question) => question.type === type);
    // Without this, a type that the sample lacks would pass, as the loop would have nothing to
    // check.
    expect(asked.length, `number of sample questions of the type ${type}`).toBeGreaterThan(0);
    // The survey mark is taken off before either side judges, and serves only to excuse the
    // solution from having to be right.
    for (const { survey, ...question } of asked) {
      const isRightInApp = (values: readonly unknown[]) =>
        isAnswerValid(received(question), JSON.parse(JSON.stringify({ values })));
      const solution = solutionOf(question);
      if (!survey) expect(isRightInApp(solution), `${question.title}: the server's solution`).toBe(true);
      const choices = question.choices.map(({ value }) => [value]);
      for (const values of [solution, ...choices, NO_REPLY, ...repliesBeside(solution)]) {
        // No choice can be taken twice.
        const isPossible = !rulesOf(question).takesSeveral || new Set(values).size === values.length;
        if (values.length === 0 || !isPossible) continue;
        // The two verdicts are compared with each other, so a reply may be right or wrong as long
        // as both sides agree.
        expect(isRightInApp(values), `${question.title}: ${values}`).toBe(isRight(question, values));
      }
    }
  },
);

it.each([
  ['a self-evaluation', 'patience', [true, true]],
  ['one that has lost its theme', '', [false, true]],
])('app and server judge %s alike', (_, _themeId, expected) => {
  // Only the second choice is marked good. With a theme both choices are expected to be right, and
  // with an empty theme only the good one.
  const choices = [1, 2].map((value) => ({
    value,
    name: `${value}`,
    good: value === 2,
    diagnosticInfos: [{ _id: 'i', _themeId, points: value }],
  }));
  const question: Question = { _id: 'q', type: 'evaluation', title: 'How patient are you?', choices };
  const judged = [[1], [2]].map((values) => [
    isAnswerValid(received(question), { values }),
    isRight(question, values),
  ]);
  // Each expected verdict is doubled, once for the app and once for the server: false, true
  // becomes [false, false], [true, true].
  expect(judged).toEqual(expected.map((right) => [right, right]));
});

it.each(Object.values(QUESTION_TYPES))('a question of the type %s is whole as the sample has it', (type) => {
  const { canBePlayed, needsTitle } = rulesOf({ type });
  // The type alone is not enough to play a question.
  expect(canBePlayed({ type })).toBe(false);
  for (const asked of questions.filter((question) => question.type === type)) {
    // Where the rules ask for no title, it is emptied to show that the question is whole without
    // one.
    const question = { ...received(asked), ...(!needsTitle && { title: '' }) };
    expect(canBePlayed(question)).toBe(true);
    expect(getQuestionQualityReport(question).filter(({ status }) => status === 'ERROR')).toEqual([]);
    const lesson = {
      _id: 'lesson',
      status: 'online',
      chapters: [{ quizz: { questions: [question] } }],
    } as const;
    // Preparing the lesson must neither drop the question nor alter it.
    expect(prepareLesson(lesson).chapters?.[0].quizz?.questions).toEqual([question]);
    // Collects the picture addresses by their place in the JSON text; a question without pictures
    // gives an empty list.
    const shown = JSON.stringify(question).match(/(?<="(site|mobile)","url":")[^"]+/g) ?? [];
    const downloaded = getFilesToDownloadInSingleLesson(lesson).map(({ fileUrl }) => fileUrl);
    // The download may hold further files, but none of the pictures found may be absent.
    expect(downloaded).toEqual(expect.arrayContaining(shown));
  }
});

it('a type that this version doesn’t know counts as none', () => {
  // Plain objects inherit a property called constructor, so a bare lookup by type name would find
  // something that is no set of rules.
  const question: QuestionRecord = JSON.parse('{ "type": "constructor" }');
  expect(rulesOf(question)).toBe(rulesOf({}));
});

it('the sample has no survey that the editor would not let through', () => {
  const asked = quizzes.filter(({ type }) => type === 'survey').flatMap((quiz) => quiz.questions);
  // Comparing the list of refused types with an empty one makes a failure name them.
  expect(asked.map(({ type }) => type).filter((type) => !ALLOWED_SURVEY_QUESTIONS.includes(type))).toEqual(
    [],
  );
});
