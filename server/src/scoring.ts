import type { Lesson, Question, Quiz } from './content/types';

type Answer = { readonly _questionId: string; readonly values?: readonly unknown[] };

/** What a run through a lesson says about its quizzes. */
export type Run = {
  readonly entryQuizzAnswers?: readonly Answer[];
  readonly answers?: readonly Answer[];
  readonly achieved?: number;
};

const isOpinion = ({ survey, choices }: Question) =>
  survey || choices.some(({ diagnosticInfos }) => diagnosticInfos);

const inOrder = (wanted: readonly unknown[], values: readonly unknown[]) =>
  wanted.filter((value, index) => String(value) === String(values[index])).length;

function isRight(question: Question, values: readonly unknown[]): boolean {
  const { choices, swipeCards, gapFill, type } = question;
  const good = choices.filter((choice) => choice.good).map(({ value }) => String(value));
  const given = values.map(String);
  switch (type) {
    case 'swipecards': {
      const cards = swipeCards?.cards ?? [];
      return (
        inOrder(
          cards.map(({ choice }) => choice),
          values,
        ) >
        0.7 * cards.length
      );
    }
    case 'order':
      return (
        inOrder(
          choices.map(({ value }) => value),
          values,
        ) === choices.length
      );
    case 'gap-fill': {
      const words = gapFill?.gaps.map((gap) => gap.choices.find((word) => word.good)?.value) ?? [];
      return inOrder(words, values) === words.length;
    }
    case 'simple':
      return given.some((value) => good.includes(value));
    case 'image-map':
      return good.every((value) => given.includes(value));
    default:
      return given.length === good.length && good.every((value) => given.includes(value));
  }
}

function quizScore(quiz: Quiz | undefined, answers: readonly Answer[] | undefined, usual: number): number {
  let score = 0;
  for (const question of quiz?.questions ?? []) {
    const values = answers?.find(({ _questionId }) => _questionId === question._id)?.values;
    if (!values?.length || isOpinion(question) || !isRight(question, values)) continue;
    score += question.points && question.points > 1 ? question.points : usual;
  }
  return score;
}

/** The points of a run: its right answers, and the end of the lesson. */
export function scoreOf(lesson: Lesson | undefined, { entryQuizzAnswers, answers, achieved }: Run): number {
  const quizzes = (lesson?.chapters ?? []).map(
    ({ entryQuizz, quizz }) => quizScore(entryQuizz, entryQuizzAnswers, 5) + quizScore(quizz, answers, 10),
  );
  return quizzes.reduce((sum, score) => sum + score, achieved === 100 ? 10 : 0);
}
