import { lookUp } from '../common/collection';
import { memo } from '../common/memo';
import type { RootState } from '../state/rootState';
import type { LessonsActiveState } from '../state/slices/lessonsActive';
import type { ById } from '../state/status';
import type { Thunk } from '../state/store';
import type { ActiveLesson, BattleRecord } from './records';
import { isOtherRun } from './traits';

type Runs = Pick<LessonsActiveState, 'lessonsActive' | 'lessonsActiveTemp'>;

const overlay = memo(
  (stored: ById<ActiveLesson>, queued: ById<ActiveLesson>): ById<ActiveLesson> => ({ ...stored, ...queued }),
);

/** The learner's runs by lesson, as they are now: a queued version is newer than the server's. */
export const allActiveLessons = ({ lessonsActive, lessonsActiveTemp }: Runs): ById<ActiveLesson> =>
  overlay(lessonsActive, lessonsActiveTemp);

export const selectAllActiveLessons = ({ lessonsActive }: RootState): ById<ActiveLesson> =>
  allActiveLessons(lessonsActive);

/** One learner's run, without looking at the others. */
export const selectActiveLesson = (
  { lessonsActive: { lessonsActive, lessonsActiveTemp } }: RootState,
  lessonId: string,
): ActiveLesson | undefined => lookUp(lessonsActiveTemp, lessonId) ?? lookUp(lessonsActive, lessonId);

export const sideIn = (
  battle: BattleRecord | undefined,
  clientId: string | undefined,
): ActiveLesson | undefined =>
  battle?.users?.find(({ lessonActive }) => lessonActive && lessonActive.clientId === clientId)?.lessonActive;

/** The learner's own side of a battle as it is now, also of a battle that the server does not know yet. */
export function findLessonActive(
  { battles: { battles, tempBattles, battleActiveLessonUpdates } }: RootState,
  clientId: string | undefined,
  battleId: string | undefined,
): ActiveLesson | undefined {
  if (battleId !== undefined) {
    const known =
      lookUp(battleActiveLessonUpdates, battleId) ??
      sideIn(lookUp(battles, battleId), clientId) ??
      sideIn(lookUp(tempBattles, battleId), clientId);
    if (known) return known;
  }
  for (const battle of [...Object.values(battles), ...Object.values(tempBattles)]) {
    const side = sideIn(battle, clientId);
    if (side) return side;
  }
  return undefined;
}

/** The newest version of a run that a screen holds: what is changed must be this one. */
export const getCurrentLessonActive =
  ({ type, clientId, battleId, _lessonId }: ActiveLesson): Thunk<ActiveLesson | undefined> =>
  (_dispatch, getState) =>
    type === 'battle'
      ? findLessonActive(getState(), clientId, battleId)
      : selectActiveLesson(getState(), _lessonId);

/** Latest first; a run that was never sent has no date and is the latest. */
export const sortLessonsActiveByLastDate = memo((runs: readonly ActiveLesson[]): readonly ActiveLesson[] => {
  const dateOf = ({ lastDate }: ActiveLesson) => (lastDate ? Date.parse(lastDate) : Number.POSITIVE_INFINITY);
  return [...runs].sort((a, b) => (dateOf(a) === dateOf(b) ? 0 : dateOf(b) - dateOf(a)));
});

const NO_RECORDS: ById<ActiveLesson> = {};

const historyWith = memo(
  (
    earlier: ById<ActiveLesson>,
    current: ActiveLesson | undefined,
    limit: number | undefined,
  ): readonly ActiveLesson[] => {
    const fetched = Object.values(earlier);
    // The server's history has the present run, too, perhaps as it was before the latest changes.
    const runs = current ? [...fetched.filter((run) => isOtherRun(run, current)), current] : fetched;
    return sortLessonsActiveByLastDate(runs).slice(0, limit);
  },
);

/** The learner's runs through a lesson, the present one included, latest first. */
export const getLessonsActiveHistory = (
  state: RootState,
  lessonId: string,
  limit?: number,
): readonly ActiveLesson[] =>
  historyWith(
    lookUp(state.lessonsActive.lessonsActiveHistory, lessonId) ?? NO_RECORDS,
    selectActiveLesson(state, lessonId),
    limit,
  );
