/*
 * Keeps the battles, those whose creation waits for an answer, and the queue of the learner's
 * moves. Moves are queued under their battle with a stamp, and the answer to a send clears them
 * only if the queue has not changed since. Fetched battles go into `battles`, while what is queued
 * is laid over their sides. `confirmedMeanwhile` ties this together: a fetch is noted with its
 * `opId` when it starts, so that its answer can be told from confirmations that came later.
 */
import { nextStamp, now } from '@meridane/core/common/clock';
import { keyBy, withEntries, without } from '@meridane/core/common/collection';
import { replaceWith } from '@meridane/core/common/merge';
import { layOver } from '@meridane/core/progress/arrivals';
import type { ActiveLesson, BattleRecord, BattleUser } from '@meridane/core/progress/records';
import { sideIn } from '@meridane/core/progress/selectors';
import {
  CREATE_BATTLE,
  FETCH_BATTLE,
  FETCH_BATTLES,
  FINISH_BATTLE_ACTIVE_LESSON,
  SEND_CREATE_BATTLE,
  SEND_UPDATE_BATTLE,
  UPDATE_BATTLE_ACTIVE_LESSON,
} from '@meridane/core/state/actionTypes';
import { reject, resolve } from '@meridane/core/state/lifecycle';
import { type BattlesState, initialBattles } from '@meridane/core/state/slices/battles';
import { change, resetWithOrganisation, restoreSlice } from '../conventions';
import {
  completeWith,
  isConfirmedSince,
  isOtherCopy,
  keepConfirmed,
  noteArrival,
  noteConfirmed,
  noteList,
  requeued,
} from '../queue';
import { sliceReducer } from '../sliceReducer';

/**
 * Queues a side under its battle, so a later move replaces the one still waiting there. The stamp
 * is worked out from the time and the stamp already queued, because the answer to a send is
 * matched to the queue by stamp.
 */
function queueSide(state: BattlesState, side: ActiveLesson, time: number): BattlesState {
  const { battleId } = side;
  // Without a battle there is no key to queue the side under.
  if (battleId === undefined) return state;
  const queue = state.battleActiveLessonUpdates;
  const updateTimeStamp = nextStamp(time, queue[battleId]?.updateTimeStamp);
  return { ...state, battleActiveLessonUpdates: { ...queue, [battleId]: { ...side, updateTimeStamp } } };
}

/** What waits of the learner's moves lies over those that another device has made. */
function withMoves(state: BattlesState, received: readonly BattleRecord[]): BattlesState {
  const queue = state.battleActiveLessonUpdates;
  // A battle with nothing queued, or without a side that fits the queued one, adds no entry, and
  // the queue keeps what it had for it.
  const joined = received.flatMap((battle) => {
    const queued = queue[battle.clientId];
    const side = sideIn(battle, queued?.clientId);
    return queued && side ? [[battle.clientId, requeued(queued, layOver(side, queued))] as const] : [];
  });
  return change(state, { battleActiveLessonUpdates: withEntries(queue, Object.fromEntries(joined)) });
}

/**
 * Files a battle under its `clientId` and notes the confirmation, so that an answer requested
 * earlier does not bring back an older copy.
 */
const withConfirmed = (state: BattlesState, battle: BattleRecord): BattlesState => ({
  ...state,
  battles: { ...state.battles, [battle.clientId]: battle },
  confirmedMeanwhile: noteConfirmed(state.confirmedMeanwhile, battle.clientId),
});

/** The server's copy of a battle; what it leaves out of the battle or of a player's side is as it was here. */
function completeBattle(known: BattleRecord, stored: BattleRecord): BattleRecord {
  // Each battle has two players.
  const players = stored.users?.length > 0 ? stored.users : known.users;
  // Players are matched by `_userId`. One that is unknown here is taken as the server sent it. For
  // a known one the side is completed before the player, since the side of the answer may itself
  // lack fields.
  const users = players.map((user) => {
    const before = known.users.find(({ _userId }) => _userId === user._userId);
    if (!before) return user;
    const side =
      user.lessonActive && completeWith(before.lessonActive ?? user.lessonActive, user.lessonActive);
    return completeWith(before, { ...user, lessonActive: side });
  });
  return completeWith(known, { ...stored, users });
}

/** The battle as it is with the moves that were sent. */
function withSide(battle: BattleRecord, { updateTimeStamp: _, ...side }: ActiveLesson): BattleRecord {
  // The learner's side is found by the `clientId` of the lesson, not by the user. The stamp is
  // taken off above because it belongs to the queue, not to the battle.
  const isOwn = ({ lessonActive }: BattleUser) => lessonActive?.clientId === side.clientId;
  return {
    ...battle,
    users: battle.users.map((user) => (isOwn(user) ? { ...user, lessonActive: side } : user)),
  };
}

export const battles = sliceReducer(initialBattles, (on) => {
  on(FETCH_BATTLES, (state, { opId }) => ({
    ...state,
    status: 'loading',
    confirmedMeanwhile: noteList(state.confirmedMeanwhile, opId),
  }));
  on(reject(FETCH_BATTLES), (state) => ({ ...state, status: 'loading-error' }));
  // `withMoves` changes only the queue, so the battles below can still be worked out from the
  // state before it. Battles confirmed after this request began are kept over the listed copies,
  // and the arrival is noted last.
  on(resolve(FETCH_BATTLES), (state, { payload, opId }) => {
    const listed = keyBy(payload.results, 'clientId');
    return {
      ...withMoves(state, Object.values(listed)),
      battles: replaceWith(
        state.battles,
        keepConfirmed(listed, state.battles, state.confirmedMeanwhile, opId),
      ),
      status: 'loading-success',
      confirmedMeanwhile: noteArrival(state.confirmedMeanwhile, opId),
    };
  });
  on(FETCH_BATTLE, (state, { opId }) => ({
    ...state,
    confirmedMeanwhile: noteList(state.confirmedMeanwhile, opId),
  }));
  on(resolve(FETCH_BATTLE), (state, { payload, opId }) => {
    if (!payload?.clientId) return state;
    // The server confirmed this battle after the request went out, so the answer may be older than
    // what is held.
    if (isConfirmedSince(state.confirmedMeanwhile, payload.clientId, opId)) return state;
    const battle = replaceWith(state.battles[payload.clientId], payload);
    return {
      ...withMoves(state, [payload]),
      battles: withEntries(state.battles, { [payload.clientId]: battle }),
    };
  });

  // The battle waits under its own `clientId`, apart from `battles`, until the server has
  // answered.
  on(CREATE_BATTLE, (state, { battle }) => ({
    ...state,
    tempBattles: { ...state.tempBattles, [battle.clientId]: battle },
  }));
  on(resolve(SEND_CREATE_BATTLE), (state, { payload, originalData }) => {
    // One that no longer waits was confirmed with the learner's moves, which have overtaken this answer.
    if (!state.tempBattles[payload.clientId]) return state;
    // A copy already in `battles` is preferred to this answer. Otherwise the answer is completed
    // with what was sent.
    return {
      ...withConfirmed(state, state.battles[payload.clientId] ?? completeBattle(originalData, payload)),
      tempBattles: without(state.tempBattles, [originalData.clientId]),
    };
  });

  on(UPDATE_BATTLE_ACTIVE_LESSON, (state, { payload, timestamp }) => queueSide(state, payload, timestamp));
  on(FINISH_BATTLE_ACTIVE_LESSON, (state, { payload, timestamp }) =>
    queueSide(state, payload, timestamp ?? now()),
  );
  on(resolve(SEND_UPDATE_BATTLE), (state, { payload, originalData }) => {
    const { clientId } = payload;
    // Say a side went out with stamp 5 and a move made meanwhile left stamp 8 in the queue: the
    // answer then belongs to another copy, and the newer side must stay queued.
    const queued = state.battleActiveLessonUpdates[clientId];
    // The battle may so far be known only as one in creation, or not at all. The last fallback has
    // no players, so those of the answer are taken as they come.
    const known = state.battles[clientId] ??
      state.tempBattles[clientId] ?? { clientId, _lessonId: originalData._lessonId, users: [] };
    // The moves that were sent go on first, so that whatever the answer leaves out of the side is
    // filled from them and not from an older side.
    const battle = completeBattle(withSide(known, originalData), payload);
    // The battle stays as it was, too: it would show the learner's side as it was before the change.
    if (queued && isOtherCopy(queued.updateTimeStamp, originalData.updateTimeStamp))
      return withMoves(state, [battle]);
    return {
      ...withConfirmed(state, battle),
      // The server has the battle, whatever became of the answer to its creation; that copy lacks the moves.
      tempBattles: without(state.tempBattles, [clientId]),
      battleActiveLessonUpdates: without(state.battleActiveLessonUpdates, [clientId]),
    };
  });

  // The notes on confirmations concern requests under way, and those do not outlive a restart.
  restoreSlice(on, 'battles', initialBattles, { confirmedMeanwhile: undefined });
  resetWithOrganisation(on, initialBattles);
});
