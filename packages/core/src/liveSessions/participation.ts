import { concat, defer, EMPTY, type Observable, takeUntil, timer } from 'rxjs';
import { memo } from '../common/memo';
import { getQuestionById, getQuizzName } from '../lessons/content/chapterQuizzes';
import { getChapterById } from '../lessons/content/lessonQuizzes';
import type { LessonWithCategory } from '../lessons/joinedLesson';
import type { ChapterRecord, LessonRecord } from '../lessons/records';
import { getLessonFromId } from '../lessons/selectors';
import { replyQuizz, updateQuestionStartTimeStamp } from '../progress/replies';
import { retryLesson, startLesson } from '../progress/run';
import { refreshActiveLessons, unlessFailed } from '../progress/thunks';
import { hasQuestionBeenAnswered } from '../quizzes/answers';
import type { AnswerValue, QuestionRecord, QuizName } from '../quizzes/records';
import { asksForOpinion } from '../quizzes/validation';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import type { LiveStatusData } from './records';
import { isPresenterOf } from './selectors';

const withoutRun = memo(
  ({ lessonActive: _, lessonAchieved: __, ...lesson }: LessonWithCategory): LessonWithCategory => lesson,
);

/** A lesson as the room shows it: what a participant has done outside the session tells nothing there. */
export function getLessonInRoom(
  state: RootState,
  lessonId: string | undefined,
  sessionId: string,
): LessonWithCategory | undefined {
  const lesson = getLessonFromId(state, lessonId);
  if (!lesson || isPresenterOf(state, sessionId)) return lesson;
  return lesson.lessonActive?._lessonSessionId === sessionId ? lesson : withoutRun(lesson);
}

/** Gives the participant a run that belongs to the session. Any other run of the lesson is put aside. */
export const bindRunToSession =
  (lessonId: string, sessionId: string): Thunk =>
  (dispatch, getState) => {
    const lesson = getLessonFromId(getState(), lessonId);
    if (!lesson) return;
    if (!lesson.lessonActive) dispatch(startLesson(getState().userProfile, lesson, null, sessionId));
    else if (lesson.lessonActive._lessonSessionId !== sessionId)
      dispatch(retryLesson(lesson, lesson.lessonActive, sessionId));
  };

export interface LiveQuestion {
  readonly chapter: ChapterRecord;
  readonly question: QuestionRecord;
  readonly quizzName: QuizName;
}

/** Nothing when the lesson on this device does not hold what the status names. */
export function getCurrentQuestion(
  lesson: Pick<LessonRecord, 'chapters'> | null | undefined,
  status: LiveStatusData | null | undefined,
): LiveQuestion | undefined {
  const chapter = getChapterById(lesson, status?._currentChapterId);
  const question = getQuestionById(chapter, status?._currentQuestionId);
  const quizzName = getQuizzName(chapter, status?._currentQuestionId);
  return chapter && question && quizzName ? { chapter, question, quizzName } : undefined;
}

interface LiveReply {
  readonly sessionId: string;
  readonly lessonId: string;
  readonly asked: LiveQuestion;
  /** When the question was shown, in milliseconds. */
  readonly shownAt: number;
  /** None when the time is over. */
  readonly values?: readonly AnswerValue[];
}

/**
 * Records a reply on the run as the store holds it. An answer is final, for a step back asks again what the room has
 * seen solved. Only an opinion may be changed.
 */
export const replyLive =
  ({ sessionId, lessonId, asked, shownAt, values }: LiveReply): Thunk =>
  (dispatch, getState) => {
    const { chapter, question, quizzName } = asked;
    const getRecord = () => getLessonInRoom(getState(), lessonId, sessionId)?.lessonActive;
    const isOpinion = !!values && asksForOpinion(question);
    if (!isOpinion && hasQuestionBeenAnswered(getRecord(), question._id)) return;
    // Who has only looked in goes back to the run that they were in: the session's own begins with an answer.
    if (values && !isPresenterOf(getState(), sessionId)) dispatch(bindRunToSession(lessonId, sessionId));
    const record = getRecord();
    if (!record) return;
    dispatch(updateQuestionStartTimeStamp(record, question._id ?? '', quizzName, shownAt));
    dispatch(replyQuizz(null, record, question, chapter, values, quizzName));
  };

/** A lost life brings the question back, which must not wait for a bad network. In milliseconds. */
const LONGEST_WAIT = 2000;

/** Records that the time is over, once the device has heard of what the learner has answered on another one. */
export const missLive =
  (missed: LiveReply, record: Thunk = replyLive(missed)): Thunk<Observable<never>> =>
  (dispatch, getState) => {
    const { sessionId, lessonId, asked } = missed;
    const lesson = getLessonInRoom(getState(), lessonId, sessionId);
    if (hasQuestionBeenAnswered(lesson?.lessonActive, asked.question._id)) return EMPTY;
    const conclude = defer(() => {
      dispatch(record);
      return EMPTY;
    });
    const hear = unlessFailed(dispatch(refreshActiveLessons())).pipe(takeUntil(timer(LONGEST_WAIT)));
    return concat(hear, conclude);
  };
