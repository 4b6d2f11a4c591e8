import { sampleContent } from '@meridane/server/content/sample';
import type { Question } from '@meridane/server/content/types';
import { isRight, solutionOf } from '@meridane/server/scoring';
import { expect, it } from 'vitest';
import { getQuestionQualityReport } from '../authoring/quality/questionReport';
import { getFilesToDownloadInSingleLesson } from '../offline/media';
import { NO_REPLY } from './answers';
import { ALLOWED_SURVEY_QUESTIONS, rulesOf } from './questionTypes';
import { QUESTION_TYPES, type QuestionRecord } from './records';
import { isAnswerValid } from './validation';

/** As the network brings it: the app and the server have types of their own. */
const received = (question: Question): QuestionRecord =>
  JSON.parse(JSON.stringify(question).replaceAll('{media}', 'https://example.org'));

const quizzes = sampleContent()
  .lessons.flatMap(({ chapters }) => chapters)
  .flatMap(({ entryQuizz, quizz }) => [entryQuizz ?? [], quizz ?? []].flat());
const questions = quizzes.flatMap((quiz) => quiz.questions);

it.each(Object.values(QUESTION_TYPES))(
  'the sample firm asks questions of the type %s, and the server judges them as the app does',
  (type) => {
    const asked = questions.filter((question) => question.type === type);
    expect(asked, `sample questions of the type ${type}`).not.toEqual([]);
    for (const { survey, ...question } of asked) {
      const { choices } = question;
      const answers = [solutionOf(question), ...choices.map(({ value }) => [value]), NO_REPLY];
      for (const values of answers.filter(({ length }) => length > 0)) {
        const answer = JSON.parse(JSON.stringify({ values }));
        expect(isAnswerValid(received(question), answer), `${question.title} ${values}`).toBe(
          isRight(question, values),
        );
      }
    }
  },
);

it.each(Object.values(QUESTION_TYPES))(
  'a question of the type %s is complete as the sample has it',
  (type) => {
    for (const asked of questions.filter((question) => question.type === type)) {
      const question = received(asked);
      expect(rulesOf(question).canBePlayed(question)).toBe(true);
      expect(rulesOf(question).canBePlayed({ type })).toBe(false);
      const faults = getQuestionQualityReport(question).filter(({ status }) => status === 'ERROR');
      expect(faults).toEqual([]);
      const shown = JSON.stringify(question).match(/(?<="(site|mobile)","url":")[^"]+/g) ?? [];
      const downloaded = getFilesToDownloadInSingleLesson({
        _id: 'lesson',
        chapters: [{ quizz: { questions: [question] } }],
      });
      expect(downloaded.map(({ fileUrl }) => fileUrl)).toEqual(expect.arrayContaining(shown));
    }
  },
);

it('a type that this version doesn’t know counts as none', () => {
  const question: QuestionRecord = JSON.parse('{ "type": "constructor" }');
  expect(rulesOf(question)).toBe(rulesOf({}));
});

it('the sample has no survey that the editor would not let through', () => {
  const asked = quizzes.filter(({ type }) => type === 'survey').flatMap((quiz) => quiz.questions);
  expect(asked.map(({ type }) => type).filter((type) => !ALLOWED_SURVEY_QUESTIONS.includes(type))).toEqual(
    [],
  );
});
