import { createDefaultQuestion, createDefaultQuizz } from '../../authoring/factories';
import type { LessonRecord } from '../../lessons/records';
import type { QuestionRecord, QuizName, QuizRecord } from '../../quizzes/records';
import { type Change, changeAt, changed, ifMade } from '../editor/changes';
import { storeLesson, withChapter } from '../editor/localLesson';

/** A chapter that lacks the quiz starts from an empty one. */
export const withQuiz = (lesson: LessonRecord, chapter: number, name: QuizName, change: Change<QuizRecord>) =>
  withChapter(lesson, chapter, (quizzes) =>
    ifMade(name, changed(quizzes[name] ?? createDefaultQuizz(), change)),
  );

/** An operation on a quiz: the lesson, the chapter's position and the quiz's name, followed by its own arguments. */
export const quizEdit =
  <Values extends readonly unknown[]>(changeOf: (...values: Values) => Change<QuizRecord>) =>
  (lesson: LessonRecord, chapter: number, name: QuizName, ...values: Values) =>
    storeLesson(withQuiz(lesson, chapter, name, changeOf(...values)));

/** What stands in where no question has the position. */
export type Missing = (quiz: QuizRecord) => QuestionRecord;

export const NEW_QUESTION: Missing = () => createDefaultQuestion();
export const NEW_QUESTION_OF_QUIZ: Missing = createDefaultQuestion;

export type QuestionChange = (
  question: QuestionRecord,
  quiz: QuizRecord,
) => ReturnType<Change<QuestionRecord>>;

export const inQuestion =
  (index: number, change: QuestionChange, missing?: Missing): Change<QuizRecord> =>
  (quiz) =>
    ifMade(
      'questions',
      changeAt(quiz.questions, index, (question) => change(question, quiz), missing && (() => missing(quiz))),
    );

/** An operation on a question that names the quiz before the question's position. */
export const quizFirst = <Values extends readonly unknown[]>(
  changeOf: (...values: Values) => QuestionChange,
  missing?: Missing,
) => quizEdit((index: number, ...values: Values) => inQuestion(index, changeOf(...values), missing));

/** The same with the question's position before the quiz's name. */
export const questionFirst =
  <Values extends readonly unknown[]>(changeOf: (...values: Values) => QuestionChange, missing?: Missing) =>
  (lesson: LessonRecord, chapter: number, index: number, name: QuizName, ...values: Values) =>
    quizFirst(changeOf, missing)(lesson, chapter, name, index, ...values);
