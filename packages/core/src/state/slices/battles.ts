import type { ActiveLesson, BattleRecord } from '../../progress/records';
import type { ById, ConfirmedMeanwhile, LoadStatus } from '../status';

export interface BattlesState {
  /** Battles as the server gave them, by their `clientId`. */
  readonly battles: ById<BattleRecord>;
  /** Queue of battles made on this device, by their `clientId`. */
  readonly tempBattles: ById<BattleRecord>;
  /** Queue of the learner's own sides, by battle: a side here is newer than the one in the battle. */
  readonly battleActiveLessonUpdates: ById<ActiveLesson>;
  readonly status: LoadStatus;
  readonly confirmedMeanwhile?: ConfirmedMeanwhile;
}

export const initialBattles: BattlesState = {
  battles: {},
  tempBattles: {},
  battleActiveLessonUpdates: {},
  status: null,
};
