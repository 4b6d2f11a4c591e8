import type { Answer, Run } from '../content/runTypes';
import type { LiveSession, Question } from '../content/types';
import { runsOf } from '../routes/activeLessons';
import { isRight, resultOf } from '../scoring';
import type { LearningState } from '../state';

/** A session that its presenter has not ended is over by then. */
const LONGEST_SILENCE = 12 * 3_600_000;

const endOf = ({ endTime, statusData }: LiveSession): number =>
  Date.parse(endTime ?? '') ||
  (Date.parse(statusData?.updateTime ?? '') || Number.POSITIVE_INFINITY) + LONGEST_SILENCE;

/** The first end counts: a presenter may go back to show a ranking again. From "wait" on, the session begins anew. */
export function takeStep(
  session: LiveSession,
  statusData: NonNullable<LiveSession['statusData']>,
): LiveSession {
  const { presenterScreen, updateTime } = statusData;
  const end = session.endTime ?? (presenterScreen === 'finished' ? updateTime : undefined);
  return { ...session, statusData, endTime: presenterScreen === 'wait' ? undefined : end };
}

/** What was done in the room, which asks everybody every question. Afterwards the learner may go on alone. */
function inRoom({ entryQuizzAnswers, answers, ...run }: Run, end: number): Run {
  const given = (all: readonly Answer[] = []) => all.filter(({ endTimeStamp = 0 }) => endTimeStamp <= end);
  const alone = { achieved: 0, viewedContent: [], scormTrackings: [], drawQuestions: [] };
  return { ...run, ...alone, entryQuizzAnswers: given(entryQuizzAnswers), answers: given(answers) };
}

/** Who has left the session for another run and has come back has several: the last one counts. */
function runsIn(state: LearningState, session: LiveSession): readonly Run[] {
  const bound = [...runsOf(state).values()].filter(({ _lessonSessionId: id }) => id === session._id);
  const latest = [...new Map(bound.map((run) => [run._userId, run])).values()];
  return latest.map((run) => inRoom(run, endOf(session)));
}

function statsOf(question: Question, runs: readonly Run[]) {
  const answers = runs
    .flatMap(({ entryQuizzAnswers = [], answers = [] }) => [...entryQuizzAnswers, ...answers])
    // Without values the question has only been shown.
    .filter(({ _questionId, values }) => _questionId === question._id && values.length > 0);
  const counts = new Map<unknown, number>();
  for (const { values } of answers)
    for (const val of new Set(values)) counts.set(val, (counts.get(val) ?? 0) + 1);
  const nbCorrectAnswers = answers.filter(({ values }) => isRight(question, values)).length;
  return {
    _questionId: question._id,
    nbParticipants: answers.length,
    values: Array.from(counts, ([val, nb]) => ({ val, nb })),
    nbCorrectAnswers,
    nbIncorrectAnswers: answers.length - nbCorrectAnswers,
  };
}

/** What the room has answered, and who leads. Equal scores share their rank. */
export function resultsOf(state: LearningState, session: LiveSession) {
  const lesson = state.content.lessons.find(({ _id }) => _id === session._lessonId);
  const runs = runsIn(state, session);
  const questions = (lesson?.chapters ?? []).flatMap(({ entryQuizz, quizz }) => [
    ...(entryQuizz?.questions ?? []),
    ...(quizz?.questions ?? []),
  ]);
  const lines = runs
    .map((run) => {
      const profile = state.accounts.get(run._userId)?.profile;
      return {
        userId: run._userId,
        userName: profile?.alias,
        score: resultOf(lesson, run).score,
        userGlobalPoints: profile?.points,
      };
    })
    .sort((a, b) => b.score - a.score);
  return {
    answerStats: questions
      .map((question) => statsOf(question, runs))
      .filter((stats) => stats.nbParticipants > 0),
    rankings: lines.map((line) => ({
      ...line,
      rank: lines.findIndex(({ score }) => score === line.score) + 1,
    })),
  };
}
