import { getQuestionById, getQuizzName } from '../lessons/content/chapterQuizzes';
import { getChapterById } from '../lessons/content/lessonQuizzes';
import type { LessonWithCategory } from '../lessons/joinedLesson';
import type { ChapterRecord, LessonRecord } from '../lessons/records';
import { getLessonFromId } from '../lessons/selectors';
import { replyQuizz } from '../progress/replies';
import { retryLesson, startLesson } from '../progress/run';
import { hasQuestionBeenAnswered } from '../quizzes/answers';
import type { AnswerValue, QuestionRecord, QuizName } from '../quizzes/records';
import { asksForOpinion } from '../quizzes/validation';
import type { Thunk } from '../state/store';
import type { LiveStatusData } from './records';

/** Gives the participant a run that belongs to the session. Any other run of the lesson is put aside. */
export const bindRunToSession =
  (lesson: LessonWithCategory, sessionId: string): Thunk =>
  (dispatch, getState) => {
    const { lessonActive } = lesson;
    if (!lessonActive) {
      dispatch(startLesson(getState().userProfile, lesson, null, sessionId)).subscribe({
        error: (error) => console.warn('The run of a live session was not started', error),
      });
    } else if (lessonActive._lessonSessionId !== sessionId) {
      dispatch(retryLesson(lesson, lessonActive, sessionId));
    }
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

/**
 * Records a reply on the run as the store holds it; without values, that the time is over. An answer is final, for a
 * step back asks again what the room has seen solved. Only an opinion may be changed.
 */
export const replyLive =
  (
    lessonId: string,
    { chapter, question, quizzName }: LiveQuestion,
    values?: readonly AnswerValue[],
  ): Thunk =>
  (dispatch, getState) => {
    const lesson = getLessonFromId(getState(), lessonId);
    const record = lesson?.lessonActive;
    if (!record) return;
    const isOpinion = !!values && asksForOpinion(question);
    if (isOpinion || !hasQuestionBeenAnswered(record, question._id))
      dispatch(replyQuizz(lesson, record, question, chapter, values, quizzName));
  };
