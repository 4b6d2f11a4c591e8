import { type Observable, of } from 'rxjs';
import { now } from '../common/clock';
import { answersTo, findAnswer } from '../quizzes/answers';
import {
  type AnswerValue,
  QUIZZ_NAMES,
  type QuestionRecord,
  type QuizAnswer,
  type QuizName,
} from '../quizzes/records';
import {
  CREATE_ACTIVE_LESSON,
  FINISH_ACTIVE_LESSON,
  FINISH_BATTLE_ACTIVE_LESSON,
  UPDATE_ACTIVE_LESSON,
  UPDATE_BATTLE_ACTIVE_LESSON,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import { getArchivedAnswers } from './lives';
import type { ActiveLesson } from './records';
import { getCurrentLessonActive } from './selectors';

/** An optimistic update: the change is queued when a thunk returns; the stream gives one empty object and only says so. */
export type Queued = Observable<object>;

/** Queues a learner's new run through a lesson; a side of a battle is created with its battle. */
export const createActiveLesson =
  (run: ActiveLesson): Thunk<Queued> =>
  (dispatch) => {
    if (run.type !== 'battle') dispatch({ type: CREATE_ACTIVE_LESSON, payload: run, timestamp: now() });
    return of({});
  };

/** Queues a new version of a run, which replaces the queued one whole: change the newest there is. */
export const updateActiveLesson =
  (run: ActiveLesson): Thunk<Queued> =>
  (dispatch) => {
    const type = run.type === 'battle' ? UPDATE_BATTLE_ACTIVE_LESSON : UPDATE_ACTIVE_LESSON;
    dispatch({ type, payload: run, timestamp: now() });
    return of({});
  };

/** Queues a run as finished; a side of a battle has to say so itself, with `achieved` 100. */
export const finishActiveLesson =
  (run: ActiveLesson): Thunk =>
  (dispatch) => {
    const type = run.type === 'battle' ? FINISH_BATTLE_ACTIVE_LESSON : FINISH_ACTIVE_LESSON;
    dispatch({ type, payload: run, timestamp: now() });
  };

export const updateAnswersForQuizz = (
  run: ActiveLesson,
  answers: readonly QuizAnswer[],
  quizzName: QuizName,
): ActiveLesson =>
  quizzName === QUIZZ_NAMES.BEFORE ? { ...run, entryQuizzAnswers: answers } : { ...run, answers };

export const updateArchivedAnswersForQuizz = (
  run: ActiveLesson,
  answers: readonly QuizAnswer[],
  quizzName: QuizName,
): ActiveLesson =>
  quizzName === QUIZZ_NAMES.BEFORE
    ? { ...run, archivedEntryQuizzAnswers: answers }
    : { ...run, archivedAnswers: answers };

/** The answer that the learner's values make; it keeps when the question was first shown. */
export const getQuizzAnswerResult =
  (
    quizzName: QuizName,
    _lessonId: string | null | undefined,
    question: QuestionRecord,
    values: readonly AnswerValue[],
    run: ActiveLesson,
  ): Thunk<QuizAnswer> =>
  () => ({
    ...(findAnswer(answersTo(quizzName, run), question._id) ?? { _questionId: question._id ?? '' }),
    values,
  });

export interface AnswerChange {
  /** The answers of the quiz afterwards. */
  readonly result: readonly QuizAnswer[];
  readonly action: Queued;
  readonly newAnswer: QuizAnswer;
}

/** Keeps an answer, in place of an earlier one to the same question. */
export const addQuizzAnswer =
  (answer: QuizAnswer, run: ActiveLesson, quizzName: QuizName): Thunk<AnswerChange> =>
  (dispatch) => {
    const answers = answersTo(quizzName, run);
    const known = findAnswer(answers, answer._questionId);
    const result = known ? answers.map((other) => (other === known ? answer : other)) : [...answers, answer];
    const action = dispatch(updateActiveLesson(updateAnswersForQuizz(run, result, quizzName)));
    return { result, action, newAnswer: answer };
  };

/** Notes a wrong answer that costs a life; the question stays open. */
export const addQuizzArchivedAnswer =
  (answer: QuizAnswer, run: ActiveLesson, quizzName: QuizName): Thunk<AnswerChange> =>
  (dispatch) => {
    const result = [...getArchivedAnswers(run, quizzName), answer];
    const action = dispatch(updateActiveLesson(updateArchivedAnswersForQuizz(run, result, quizzName)));
    return { result, action, newAnswer: answer };
  };

/** Notes once that the content of a chapter was read. */
export const markContentAsRead =
  (_lesson: unknown, run: ActiveLesson, chapterId: string): Thunk =>
  (dispatch) => {
    // Screens hold the run as it was when they opened: sent back, it would undo the answers given since.
    const current = dispatch(getCurrentLessonActive(run)) ?? run;
    const viewed = current.viewedContent ?? [];
    if (viewed.some(({ _chapterId }) => _chapterId === chapterId)) return;
    const viewedContent = [...viewed, { _chapterId: chapterId, viewd: true }];
    dispatch(updateActiveLesson({ ...current, viewedContent }));
  };
