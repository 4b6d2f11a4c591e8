import type { Observable } from 'rxjs';
import { now } from '../common/clock';
import { lessonToPlay } from '../lessons/joinedLesson';
import type { ActiveLesson, BattleRecord } from '../progress/records';
import { thenFetchPoints } from '../progress/thunks';
import { isFinished } from '../progress/traits';
import { pollingOnComplete } from '../requests/refresh';
import { type Answer, type RequestThunk, requestThunk } from '../requests/request';
import {
  CREATE_BATTLE,
  FETCH_BATTLE,
  FETCH_BATTLES,
  FINISH_BATTLE_ACTIVE_LESSON,
  SEND_CREATE_BATTLE,
  SEND_UPDATE_BATTLE,
} from '../state/actionTypes';
import type { Thunk } from '../state/store';
import * as endpoints from './endpoints';
import { createBattle, type Opponent } from './factories';

export const fetchBattles = (): RequestThunk<typeof FETCH_BATTLES> =>
  requestThunk(endpoints.fetchBattles(), FETCH_BATTLES);

export const refreshBattles = fetchBattles;

export const fetchBattle = (battleId: string): RequestThunk<typeof FETCH_BATTLE> =>
  requestThunk(endpoints.fetchBattle(battleId), FETCH_BATTLE);

/**
 * Looks every two seconds how the opponent is getting on; a failure ends it. Each look is a request of its own, or the
 * battle would count as older than the learner's moves for as long as they go on.
 */
export const pollOnBattle =
  (battleId: string): Thunk<Observable<Answer<BattleRecord>>> =>
  (dispatch) =>
    pollingOnComplete({ observableFn: () => dispatch(fetchBattle(battleId)), interval: 2000 });

export function sendCreateBattle(battle: BattleRecord): RequestThunk<typeof SEND_CREATE_BATTLE> {
  const { updateTimeStamp: _, ...sent } = battle;
  return requestThunk(endpoints.createBattle(sent), SEND_CREATE_BATTLE, battle);
}

export const sendUpdateBattle =
  (side: ActiveLesson): RequestThunk<typeof SEND_UPDATE_BATTLE> =>
  (dispatch) => {
    const sent = dispatch(requestThunk(endpoints.updateBattle(side), SEND_UPDATE_BATTLE, side));
    return isFinished(side)
      ? dispatch(thenFetchPoints(sent, ({ battles }) => battles.battleActiveLessonUpdates))
      : sent;
  };

/** Challenges a colleague: the battle can be played at once and is sent later. */
export const startBattle =
  (lesson: Parameters<typeof createBattle>[0], opponent: Opponent): Thunk<BattleRecord> =>
  (dispatch, getState) => {
    const battle = createBattle(lessonToPlay(getState(), lesson), getState().userProfile, opponent);
    dispatch({ type: CREATE_BATTLE, battle, timestamp: now() });
    return battle;
  };

/** Queues the learner's side as finished, every time; what credits a run is `finishLesson`. */
export const finishBattle =
  (side: ActiveLesson): Thunk =>
  (dispatch) => {
    dispatch({ type: FINISH_BATTLE_ACTIVE_LESSON, payload: { ...side, achieved: 100 } });
  };
