import { createHash } from 'node:crypto';
import { packagePagesOf, questionsAsked, resultOf, solutionOf } from '../scoring';
import { daysAgo } from './dates';
import type { Answer, Play, Run } from './runTypes';
import type { Lesson, Person, Question } from './types';

export type Manner = {
  /** How many chapters were done, in a run that is still open. Without it the lesson is finished. */
  readonly chapters?: number;
  /** So many questions, the first ones, were answered wrongly. */
  readonly mistakes?: number;
  /** The time of each answer. */
  readonly seconds?: number;
  /** Which choice, counted from 0, was taken at each question that asks for an opinion; the first unless given. */
  readonly opinions?: readonly number[];
  readonly daysAgo?: number;
};

/** The time ran out. */
const NO_ANSWER = [-1];

function valuesFor(question: Question, isMistake: boolean, opinion: number): readonly unknown[] {
  const { survey, choices } = question;
  if (survey) return [choices[opinion % choices.length].value];
  if (!isMistake) return solutionOf(question);
  // Where no choice is the right one, as in an order, none is the wrong one either.
  const wrong = choices.some(({ good }) => good) && choices.find(({ good }) => !good);
  return wrong ? [wrong.value] : NO_ANSWER;
}

/** Plays a lesson. The answers come from the lesson as it is, so they stay true when it changes. */
export function played(lesson: Lesson, manner: Manner = {}): Play {
  const { mistakes = 0, seconds = 20, opinions = [], daysAgo: days = 3 } = manner;
  const done = lesson.chapters.slice(0, manner.chapters);
  const drawQuestions = lesson.chapters
    .flatMap(({ entryQuizz, quizz }) => [entryQuizz, quizz])
    .flatMap((quiz) => (quiz?.random ? quiz.questions.slice(0, quiz.questionNumber ?? 0) : []))
    .map(({ _id }) => _id);
  const asked = (name: 'entryQuizz' | 'quizz') =>
    done.flatMap((chapter) => questionsAsked(chapter[name], { drawQuestions }));
  const all = [...asked('entryQuizz'), ...asked('quizz')];
  const answer = (question: Question): Answer => {
    const place = all.indexOf(question);
    const startTimeStamp = Date.parse(daysAgo(days)) - (all.length - place) * seconds * 1000;
    return {
      _questionId: question._id,
      values: valuesFor(question, place < mistakes, opinions[place] ?? 0),
      startTimeStamp,
      endTimeStamp: startTimeStamp + seconds * 1000,
    };
  };
  return {
    entryQuizzAnswers: asked('entryQuizz').map(answer),
    answers: asked('quizz').map(answer),
    viewedContent: done.map(({ _id }) => ({ _chapterId: _id, viewd: true })),
    scormTrackings: done.flatMap(packagePagesOf).map(({ _id }) => ({
      _chapterId: _id,
      completion: 'completed',
      success: mistakes > 0 ? 'failed' : 'passed',
    })),
    ...(drawQuestions.length > 0 && { drawQuestions }),
    ...(manner.chapters === undefined && { achieved: 100 }),
  };
}

/** A person's attempts at a lesson, the oldest first: the last one is the current one. */
export function attempts({ profile }: Person, lesson: Lesson, ...manners: readonly Manner[]): Run[] {
  return (manners.length > 0 ? manners : [{}]).map((manner, index, all) => {
    const _id = createHash('sha1').update(`${profile._id} ${lesson._id} ${index}`).digest('hex').slice(0, 24);
    const days = manner.daysAgo ?? 3 * (all.length - index);
    const play = played(lesson, { ...manner, daysAgo: days });
    return {
      ...play,
      ...resultOf(lesson, play),
      _id,
      clientId: `c${_id}`,
      _userId: profile._id,
      _lessonId: lesson._id,
      attemptNumber: index + 1,
      startDate: daysAgo(days + 0.01),
      lastDate: daysAgo(days),
      archived: index < all.length - 1,
    };
  });
}
