/*
 * Works out the live status that a press of the presenter leads to and sends it. A step takes the
 * session's status, or the default one, derives a new status from it and stamps that with the time
 * before `send`; the steps that move first find the question they stand on. Nothing here writes to
 * the store, so a second press before the server's echo starts from whatever session the caller
 * passes.
 */
import { now } from '../common/clock';
import { formatDate } from '../i18n/dates';
import * as chapterQuizzes from '../lessons/content/chapterQuizzes';
import { getChapterById, getQuestionById } from '../lessons/content/lessonQuizzes';
import { chaptersOf } from '../lessons/content/pages';
import type { ChapterRecord, LessonRecord } from '../lessons/records';
import type { QuestionRecord } from '../quizzes/records';
import { asksForOpinion } from '../quizzes/validation';
import type { Thunk } from '../state/store';
import { type LessonSessionRecord, LIVE_STATUS, type LiveStatus, type LiveStatusData } from './records';

type Lesson = Pick<LessonRecord, 'chapters'>;

/**
 * Chapter and question travel together, so that the two ids in a sent status belong to each other.
 */
interface Position {
  readonly chapter: ChapterRecord;
  readonly question: QuestionRecord;
}

export type SendStatus = (statusData: LiveStatusData) => void;

/** Sends the status that a press leads to; the store changes with the server's echo. False when nothing was sent. */
export type LiveStep = (lesson: Lesson, liveSession: LessonSessionRecord, send: SendStatus) => Thunk<boolean>;

/**
 * With both ids null, `positionOf` falls through to the first question of the lesson.
 */
export const createDefaultStatusData = (): LiveStatusData => ({
  clientScreen: LIVE_STATUS.WAIT,
  presenterScreen: LIVE_STATUS.WAIT,
  _currentQuestionId: null,
  _currentChapterId: null,
  updateTime: formatDate(now(), 'YYYY-MM-DDTHH:mm:ssZ'),
});

/**
 * The order in which the lesson is played, across chapters; a chapter without questions adds
 * nothing.
 */
const sequenceOf = (lesson: Lesson): readonly Position[] =>
  chaptersOf(lesson).flatMap((chapter) =>
    chapterQuizzes.getQuestions(chapter).map((question) => ({ chapter, question })),
  );

/** The question that the status names, else the first of its chapter, else the first of the lesson. */
function positionOf(lesson: Lesson, status: LiveStatusData): Position | undefined {
  // When the named question is no longer in the lesson, the chapter id still brings the presenter
  // back near the same place.
  const question =
    getQuestionById(lesson, status._currentQuestionId) ??
    chapterQuizzes.getFirstQuizzQuestion(getChapterById(lesson, status._currentChapterId));
  // The chapter is taken from the question found, not from the status, whose chapter id may not
  // match it.
  const chapter = chaptersOf(lesson).find((each) => chapterQuizzes.getQuestionById(each, question?._id));
  return chapter && question ? { chapter, question } : sequenceOf(lesson)[0];
}

function neighbourOf(lesson: Lesson, { _id }: QuestionRecord, by: 1 | -1): Position | undefined {
  const sequence = sequenceOf(lesson);
  // Before the first and after the last question the index falls outside the array and gives
  // undefined: for the first, 0 - 1 reads index -1.
  return sequence[sequence.findIndex(({ question }) => question._id === _id) + by];
}

/**
 * Spreading the old status first keeps `paused`, so a step taken during a pause does not end it.
 */
const showing = (status: LiveStatusData, screen: LiveStatus, at: Position): LiveStatusData => ({
  ...status,
  presenterScreen: screen,
  clientScreen: screen,
  _currentChapterId: at.chapter._id,
  _currentQuestionId: at.question._id,
});

/** Question, results, ranking, next question; an opinion brings no ranking. */
export function getNextStatus(
  statusData: LiveStatusData,
  lesson: Lesson,
  chapter: ChapterRecord,
  question: QuestionRecord,
): LiveStatusData {
  const here = { chapter, question };
  const { presenterScreen: screen } = statusData;
  if (screen === LIVE_STATUS.QUESTION) return showing(statusData, LIVE_STATUS.RESULT, here);
  if (screen === LIVE_STATUS.RESULT && !asksForOpinion(question))
    return showing(statusData, LIVE_STATUS.RANKING, here);
  // `FINISHED` is left out, or a press at the end could open the question after the one named.
  // With two questions, the ranking of the first leads to the second, and that of the second to
  // the end.
  const next = screen !== LIVE_STATUS.FINISHED && neighbourOf(lesson, question, 1);
  return next
    ? showing(statusData, LIVE_STATUS.QUESTION, next)
    : showing(statusData, LIVE_STATUS.FINISHED, here);
}

function getPreviousStatus(status: LiveStatusData, lesson: Lesson, here: Position): LiveStatusData {
  switch (status.presenterScreen) {
    case LIVE_STATUS.QUESTION: {
      const previous = neighbourOf(lesson, here.question, -1);
      return previous
        ? showing(status, LIVE_STATUS.RANKING, previous)
        : showing(status, LIVE_STATUS.WAIT, here);
    }
    case LIVE_STATUS.RESULT:
      return showing(status, LIVE_STATUS.QUESTION, here);
    case LIVE_STATUS.RANKING:
      return showing(status, LIVE_STATUS.RESULT, here);
    case LIVE_STATUS.FINISHED:
      return showing(status, LIVE_STATUS.RANKING, here);
    default:
      // Waiting has nothing before it; the same status is still sent, with a new time.
      return status;
  }
}

/**
 * The fresh time replaces the one in the status. `isRunning` measures the 12 hours of silence from
 * it, so a pause or a step that stays in place renews them too.
 */
export const updateLiveSessionStatus =
  (statusData: LiveStatusData, send: SendStatus): Thunk =>
  () =>
    send({ ...statusData, updateTime: new Date(now()).toISOString() });

const step =
  (change: (status: LiveStatusData, lesson: Lesson) => LiveStatusData | undefined): LiveStep =>
  (lesson, liveSession, send) =>
  (dispatch) => {
    const status = change(liveSession.statusData ?? createDefaultStatusData(), lesson);
    if (status) dispatch(updateLiveSessionStatus(status, send));
    return !!status;
  };

/** A lesson without questions has nowhere to go. */
const move = (change: (status: LiveStatusData, lesson: Lesson, here: Position) => LiveStatusData) =>
  step((status, lesson) => {
    // Undefined when the lesson has no question, which makes `step` send nothing and return false.
    const here = positionOf(lesson, status);
    return here && change(status, lesson, here);
  });

export const startLive = move((status, _, here) => showing(status, LIVE_STATUS.QUESTION, here));
export const nextStep = move((status, lesson, { chapter, question }) =>
  getNextStatus(status, lesson, chapter, question),
);
export const prevStep = move(getPreviousStatus);
/**
 * Pausing and playing need no question, so they go through `step` directly and leave the screens
 * and ids as they are.
 */
export const pauseLive = step((status) => ({ ...status, paused: true }));
export const playLive = step((status) => ({ ...status, paused: false }));
