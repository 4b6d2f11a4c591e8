import { nextStamp, now } from '../common/clock';
import { isAnswerValid } from '../lessons/content/chapterQuizzes';
import { getChapter } from '../lessons/content/lessonQuizzes';
import type { ChapterRecord, LessonRecord } from '../lessons/records';
import { findAnswer, NO_REPLY } from '../quizzes/answers';
import { hasManyLife } from '../quizzes/quiz';
import {
  type AnswerValue,
  QUIZZ_NAMES,
  type QuestionRecord,
  type QuizAnswer,
  type QuizName,
} from '../quizzes/records';
import { isQuestionNeutral } from '../quizzes/validation';
import type { Thunk } from '../state/store';
import { addEndQuizzPoints, addEntryQuizzPoints } from '../users/creditPoints';
import { type AnswerChange, addQuizzAnswer, addQuizzArchivedAnswer, getQuizzAnswerResult } from './actions';
import { hasLifeLeft } from './lives';
import type { ActiveLesson } from './records';
import { getCurrentLessonActive } from './selectors';

type MaybeLesson = Pick<LessonRecord, 'chapters'> | null | undefined;

interface Reply {
  readonly lesson: MaybeLesson;
  readonly chapter: ChapterRecord | undefined;
  readonly quizzName: QuizName;
  readonly question: QuestionRecord;
  readonly values: readonly AnswerValue[];
  /** The newest version of the learner's run. */
  readonly run: ActiveLesson;
  /** When the reply came, in milliseconds. */
  readonly endTimeStamp?: number;
}

interface KeptReply extends AnswerChange {
  readonly kind: 'answered' | 'life lost';
}

/** A wrong reply costs a life while there are lives, and leaves the question open; any other is its answer. */
const keepReply =
  ({ lesson, chapter, quizzName, question, values, run, endTimeStamp }: Reply): Thunk<KeptReply> =>
  (dispatch) => {
    const given = dispatch(getQuizzAnswerResult(quizzName, run._lessonId, question, values, run));
    // Its time tells an answer from those that another device has kept, also where each cost a life.
    const answer =
      endTimeStamp === undefined
        ? given
        : { ...given, endTimeStamp: nextStamp(endTimeStamp, given.endTimeStamp) };
    if (
      hasManyLife(chapter?.[quizzName]) &&
      hasLifeLeft(lesson, chapter, quizzName, run) &&
      !isAnswerValid(chapter, answer)
    ) {
      return { kind: 'life lost', ...dispatch(addQuizzArchivedAnswer(answer, run, quizzName)) };
    }
    return { kind: 'answered', ...dispatch(addQuizzAnswer(answer, run, quizzName)) };
  };

/** Keeps an answer on the learner's run as it is now, without its time and without points. */
export const computeAndAddNewAnswer =
  (
    lesson: MaybeLesson,
    chapterIndex: number,
    quizzName: QuizName,
    lessonId: string,
    question: QuestionRecord,
    values: readonly AnswerValue[],
    currentRun: ActiveLesson,
  ): Thunk<AnswerChange> =>
  (dispatch) => {
    const held = { ...currentRun, _lessonId: lessonId };
    const run = dispatch(getCurrentLessonActive(held)) ?? currentRun;
    const chapter = getChapter(lesson, chapterIndex);
    return dispatch(keepReply({ lesson, chapter, quizzName, question, values, run }));
  };

/** Notes when a question is first shown: the answer's time counts from there. */
export const updateQuestionStartTimeStamp =
  (lessonActive: ActiveLesson, questionId: string, quizzName: QuizName, shownAt = now()): Thunk =>
  (dispatch) => {
    const run = dispatch(getCurrentLessonActive(lessonActive));
    if (!run) return;
    const lists = [run.answers, run.entryQuizzAnswers];
    if (lists.some((answers) => findAnswer(answers, questionId))) return;
    const placeholder = { _questionId: questionId, values: [], startTimeStamp: shownAt };
    dispatch(addQuizzAnswer(placeholder, run, quizzName));
  };

/**
 * Keeps what the learner replied, or that the time ran out, and credits a right answer. Nothing comes back for a reply
 * that cost a life.
 */
export const replyQuizz =
  (
    lesson: MaybeLesson,
    lessonActive: ActiveLesson,
    question: QuestionRecord,
    chapter: ChapterRecord | number,
    values: readonly AnswerValue[] | null | undefined,
    quizzName: QuizName,
  ): Thunk<QuizAnswer | undefined> =>
  (dispatch) => {
    const run = dispatch(getCurrentLessonActive(lessonActive));
    // A screen may still reply while it goes away at a logout: its run must not enter the emptied queue.
    if (!run) return undefined;
    const place = typeof chapter === 'number' ? getChapter(lesson, chapter) : chapter;
    const reply = dispatch(
      keepReply({
        lesson,
        chapter: place,
        quizzName,
        question,
        values: values ?? NO_REPLY,
        run,
        endTimeStamp: now(),
      }),
    );
    if (reply.kind === 'life lost') return undefined;
    if (!isQuestionNeutral(question) && isAnswerValid(place, reply.newAnswer)) {
      dispatch(quizzName === QUIZZ_NAMES.BEFORE ? addEntryQuizzPoints() : addEndQuizzPoints());
    }
    return reply.newAnswer;
  };
