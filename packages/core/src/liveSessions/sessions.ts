import { type Collection, valuesOf } from '../common/collection';
import { memo } from '../common/memo';
import { compareText } from '../common/order';
import { collate } from '../i18n/collation';
import { formatDate, getDateLocale } from '../i18n/dates';
import type { ById } from '../state/status';
import { getStatsForQuestion } from './answerStats';
import { type LessonSessionRecord, LIVE_STATUS, type LiveStatus } from './records';

type Sessions = Collection<LessonSessionRecord> | null | undefined;
type MaybeSession = LessonSessionRecord | null | undefined;

/** The user's id when the user leads the session. */
export const isCurrentUserPresenterOnSession = (
  session: MaybeSession,
  userId: string | null | undefined,
): string | undefined => session?.presenters?.find((id) => id === userId);

/** Those that lists show; the others are opened by their code. */
export const filterProtectedLiveSessions = memo((sessions: Sessions): readonly LessonSessionRecord[] =>
  valuesOf(sessions).filter((session) => !session.protected),
);

const groupByDay = memo((sessions: Sessions, _locale: string): ById<readonly LessonSessionRecord[]> => {
  const days: Record<string, LessonSessionRecord[]> = {};
  for (const session of [...valuesOf(sessions)].sort((a, b) => compareText(a.startDate, b.startDate))) {
    const day = session.startDate ? formatDate(session.startDate, 'LL') : '';
    days[day] ??= [];
    days[day].push(session);
  }
  for (const day of Object.values(days)) day.sort((a, b) => collate(a.room, b.room));
  return days;
});

/** The sessions under the written day on which they start, day by day; those of a day by room, then by time. */
export const groupSessionsByDay = (sessions: Sessions): ById<readonly LessonSessionRecord[]> =>
  groupByDay(sessions, getDateLocale());

/** The session of a scanned code, as it stands. */
export const searchLiveSessionByCode = memo(
  (sessions: Sessions, code: string | null | undefined): LessonSessionRecord | undefined =>
    code ? valuesOf(sessions).find(({ codes }) => codes?.some(({ value }) => value === code)) : undefined,
);

/** The session of a typed code, which comes in lower case. */
export const getSessionByAccessCode = (
  sessions: Sessions,
  accessCode: string | null | undefined,
): LessonSessionRecord | undefined =>
  accessCode
    ? valuesOf(sessions).find(
        ({ code, codes }) =>
          code === accessCode ||
          codes?.some(({ type, value }) => type === 'access' && value?.toLowerCase() === accessCode),
      )
    : undefined;

// For the presenter

export const isPaused = (session: MaybeSession): boolean => session?.statusData?.paused === true;

/** The presenter has not begun. */
export const isWaiting = (session: MaybeSession): boolean =>
  !session?.statusData || session.statusData.presenterScreen === LIVE_STATUS.WAIT;

export const isSessionOver = (session: MaybeSession): boolean =>
  session?.statusData?.presenterScreen === LIVE_STATUS.FINISHED;

/** What its presenter has not ended is over by then, in milliseconds after the last step. */
const LONGEST_SILENCE = 12 * 3_600_000;

/** From the presenter's first step to the end. */
export const isRunning = (session: MaybeSession, time: number): boolean =>
  !isSessionOver(session) && time - Date.parse(session?.statusData?.updateTime ?? '') <= LONGEST_SILENCE;

/** The step that the presenter has reached, paused or not. */
export const getPresenterScreen = (session: MaybeSession): LiveStatus =>
  session?.statusData?.presenterScreen || LIVE_STATUS.WAIT;

/** What every device in the room shows. */
export const getParticipantScreen = (session: MaybeSession): LiveStatus =>
  isPaused(session) ? LIVE_STATUS.PAUSE : getPresenterScreen(session);

/** From 0; -1 for a question that is not in the list. */
export const getQuestionIndex = (
  questions: readonly { readonly _id?: string }[] | null | undefined,
  questionId: string | null | undefined,
): number => questions?.findIndex(({ _id }) => _id === questionId) ?? 0;

/** How many participants have answered what is being asked; null until the server has counted. */
export function getCurrentQuestionIdNumberOfAnswers(session: MaybeSession): number | null {
  const questionId = session?.statusData?._currentQuestionId;
  const stats = getStatsForQuestion(session?.resultData?.answerStats, questionId);
  return stats?.nbParticipants ?? null;
}
